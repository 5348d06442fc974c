/*
 * Declares a list item that shows one club task in one of four states, with separate nodes and
 * buttons for starting it and for collecting from it. InitData takes the server's task. The config
 * row, the seconds left and the timer stay in the item between calls.
 */
#pragma once

#include "config/rows/fans.h"
#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/names.h"

namespace CUI::View {

// A task of the club: not begun, under way, due or rewarded.
class FansManagerOperationUIItem final : public Component {
public:
    void InitData(const Velmark::ClubActivity& task, int index);

private:
    enum class State { NotStarted, UnderWay, Due, Rewarded };

    Widget<Text> m_TxtTitle{this, "TxtTitle"};
    Widget<Text> m_TxtAddFans{this, "TxtAddFans"};
    Widget<Image> m_ImgType{this, "ImgType"};
    Widget<Text> m_TxtNeedFans{this, "txtNeedFans"};
    Widget<Text> m_TxtNeedTime{this, "txtNeedTime"};
    Widget<Node> m_BeginHire{this, "BeginHire"};
    Widget<CustomButton> m_BtnBeginHire{this, "BtnBeginHire"};
    Widget<Node> m_Complete{this, "Complete"};
    Widget<Node> m_DoingHire{this, "DoingHire"};
    Widget<Image> m_Bar{this, "Bar"};
    Widget<Text> m_TxtTimes{this, "txtTimes"};
    Widget<Node> m_DoneHire{this, "DoneHire"};
    Widget<CustomButton> m_BtnDoneHire{this, "BtnDoneHire"};

    void OnCreate() override;

    void ShowState(State state);
    void SecondsTickHandler();
    void Begin();
    void Claim();

    // Null until a row has been stored, so whatever can run before InitData has to check it.
    const Velmark::Core::Model::FansClubActivityCfg* m_Row = nullptr;
    // Unsigned: taking 1 from 0 would wrap to a huge count, so compare with 0 before subtracting.
    uint64_t stampTime = 0;  // seconds left
    Timer m_Timer;
};

}  // namespace CUI::View
