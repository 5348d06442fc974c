#pragma once

#include "config/rows/tasks.h"
#include "engine/text/text.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// The main-line task: how far it is, what it brings, and the way to where it is done.
class HookMission final : public BaseEventListener {
    Widget<Text> m_TitleTxt{this, "titleTxt"};
    Widget<Text> m_DescTxt{this, "descTxt"};
    Widget<ItemList> m_TaskItemList{this, "taskItemList"};
    Widget<CustomButton> m_BtnTaskOver{this, "BtnTaskOver"};
    Widget<CustomButton> m_BtnTaskGo{this, "BtnTaskGo"};
    Widget<Node> m_TaskClaimed{this, "TaskClaimed"};  // stays behind the last task
    Widget<Node> m_RefreashUIEffect{this, "RefreashUIEffect"};

    void AddListeners() override;
    void OnStart() override;

    void AskForTask();
    void OnOpenTaskOver();
    void OnOpenTaskGo();

    void MainTaskChangeHandler();
    void ShowStatus(int status);
    void ShowHint();
    void ShowHintAgain();
    bool PlayClickTask() const;

    const Velmark::Core::Model::TaskCfg* m_TaskCfg = nullptr;
};

}  // namespace CUI::View
