// The stage on which the figures of stories act, and whose picture the story form shows.
#pragma once

#include <memory>
#include <string>

class Live2dRTMgr;
class PlotL2dRoleCtrler;
namespace eng {
class Texture;
}

struct PlotNodeManager {
    static void InitRoot();  // unless it stands already
    static Live2dRTMgr* RTMgr();

    // It is drawn only in between.
    static std::shared_ptr<eng::Texture> OpenStage();
    static void CloseStage();  // all figures go

    static PlotL2dRoleCtrler* FindRole(const std::string& resId);  // among those that are loaded
    static PlotL2dRoleCtrler* LoadRole(const std::string& resId);  // new ones wait out of view; a missing one is logged
};
