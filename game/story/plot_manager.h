// Plays stories over everything else; see docs/stories.md.
//
//     PlotManager::Instance().PlayGuidePlot(row->PlotID, Bind<&TowerUI::ShowBoard>(this));
//
// The callback runs once, when the story is over or was skipped and its form has gone. It may start the next story.
#pragma once

#include <memory>
#include <string>

#include "core/parallel_call.h"
#include "core/singleton_class.h"
#include "engine/base/callback.h"

namespace eng {
class Texture;
}
namespace NS_Datalite {
class ResLoadInfo;
}

class PlotManager final : public SingletonClass<PlotManager> {
public:
    static constexpr int kOpeningForMen = 10001, kOpeningForWomen = 20001;  // each begins with a CG

    static inline bool Isplaying = false;
    bool AutoPlay = false;

    void Init();
    void Release();  // the player leaves: whatever plays or loads ends, and nobody is told

    // A start is dropped while another story is on its way.
    bool IsStarting() const;
    void PlayPlotChapter(int plotID, const eng::Callback<>& endCb, bool isShowSkip);
    void PlayGuidePlot(int plotID, const eng::Callback<>& endCb);  // neither skipping nor auto-play
    void Play(int plotID, const eng::Callback<>& endCb, bool isShowSkip, bool isShowSetting);

    // Backgrounds that were loaded with the story.
    static std::string BgPath(const std::string& resid);
    bool HasBgRes(const std::string& resid) const;
    std::shared_ptr<eng::Texture> LoadBgRes(const std::string& resid) const;
    void UnloadResInfo();

private:
    void ResPreLoad(int plotId, eng::Callback<> callback);
    void PreLoadBgRes(const std::vector<std::string>& names);
    void PreLoadRoleRes(const std::vector<std::string>& roles);
    void OnPreLoadEnd();

    std::shared_ptr<NS_Datalite::ResLoadInfo> m_ResLoadInfo;
    bool m_IsLoading = false;
    eng::Callback<> m_PreloadEnd;
    ParallelCall<> m_Preload;
    eng::Lifetime m_Session;
};
