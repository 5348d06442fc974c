// Where the packaged data lies.
#pragma once

#include <string>

struct PathManager {
    static constexpr const char* AB_BattleScene = "battlescene/";
    static constexpr const char* AB_Spine = "spine/";      // figures of battles
    static constexpr const char* AB_UISpine = "uispine/";  // figures on forms
    static constexpr const char* AB_Effect = "effect/prefab/skill/";
    static constexpr const char* AB_SpineBuff = "spinebuff/";
    static constexpr const char* AB_PlottexTurebg = "plottexturebg/";
    static constexpr const char* AB_UI_Effect = "effect/prefab/ui/";
    static constexpr const char* AB_PlotCG = "plotcg/prefabs/";
    static constexpr const char* AB_PlotRole = "plotrole/prefabs/";  // live figures

    static std::string FileBasePath() { return "file:"; }
    static std::string StreamingAssets() { return FileBasePath(); }
    static std::string ABFilePath() { return StreamingAssets() + "Android/"; }
    // The path of the bundle `name` in one of the folders above.
    static std::string BundlePath(const char* folder, const std::string& name) {
        return ABFilePath().append(folder).append(name).append(".assetbundle");
    }
    static inline const std::string AudioFilePath = "file:Audio/GeneratedSoundBanks/Android/";
};
