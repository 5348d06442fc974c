/*
 * Lists the systems of the engine, each with the step of the frame it runs in. The factories are
 * declared here without a header, so a new system takes a declaration and an entry in the table; a
 * definition with other parameters would be a separate overload and show only at linking.
 */
#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeAnimation(const AppOptions& options);  // clips, animators, timelines, figures
std::unique_ptr<System> MakeAssets(const AppOptions& options);
std::unique_ptr<System> MakeDebug(const AppOptions& options);
std::unique_ptr<System> MakeDevice(const AppOptions& options);
std::unique_ptr<System> MakeDrawing(const AppOptions& options);
std::unique_ptr<System> MakeInput(const AppOptions& options);
std::unique_ptr<System> MakeLayout(const AppOptions& options);
std::unique_ptr<System> MakeParticles(const AppOptions& options);
std::unique_ptr<System> MakeScenes(const AppOptions& options);
std::unique_ptr<System> MakeSound(const AppOptions& options);
std::unique_ptr<System> MakeTweens(const AppOptions& options);
std::unique_ptr<System> MakeWeb(const AppOptions& options);
std::unique_ptr<System> MakeWindow(const AppOptions& options);

const std::vector<SystemEntry>& AllSystems() {
    // The place within a step counts too: assets stand before scenes, so that a template which
    // arrives becomes a scene in the same step. Moving an entry also changes when its system is
    // made and ended.
    static const std::vector<SystemEntry> systems{
        {SystemStep::Events, MakeWindow},       {SystemStep::Results, MakeDevice},
        {SystemStep::Results, MakeWeb},         {SystemStep::Results, MakeSound},
        {SystemStep::Results, MakeAssets},      {SystemStep::Results, MakeScenes},
        {SystemStep::Input, MakeInput},         {SystemStep::Animation, MakeAnimation},
        {SystemStep::Animation, MakeParticles}, {SystemStep::Tweens, MakeTweens},
        {SystemStep::Layout, MakeDebug},        {SystemStep::Layout, MakeLayout},
        {SystemStep::Drawing, MakeDrawing},
    };
    return systems;
}

}  // namespace eng
