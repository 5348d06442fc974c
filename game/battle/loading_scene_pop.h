// Covers the screen while the stage of a battle comes and goes.
#pragma once

#include "engine/loop/scenes.h"
#include "res/load/res_load_info.h"
#include "ui/controls/custom_progress.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class LoadingScenePop final : public BasePop {
public:
    // Calls when the scene stands, and stays until it is hidden. A scene that doesn't load ends the battle.
    void StartLoadScene(const std::string& loadName, const Callback<>& func);
    void StartUnloadScene();

private:
    Widget<RawImage> m_Picture{this, "rawImage"};
    Widget<TextBase> m_Text{this, "text"};
    Widget<CustomProgress> m_Bar{this, "slider"};

    void OnFrame() override;
    void OnDestroy() override;

    void LoadBackground();
    void LoadSceneBundle();
    Routine LoadScene(std::shared_ptr<NS_Datalite::ResLoadInfo> bundle);
    Routine UnloadScene();
    void GiveUp();
    void ShowProgress();

    std::shared_ptr<SceneOperation> m_Async;
    int m_Percent = 0;
    std::string_view m_LoadingTips;
    std::string m_LoadName;
    Callback<> m_Func;
};

}  // namespace CUI::View
