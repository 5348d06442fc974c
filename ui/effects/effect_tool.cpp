/*
 * Clears a node at once, or waits a moment and then puts an effect on it if it is empty.
 */
#include "ui/effects/effect_tool.h"

#include "core/tool_kit.h"
#include "ui/effects/ui_effect_manager.h"

eng::Routine EffectTool::ShowEffect(bool isShow, eng::Ref<eng::Node> parent, std::string effectName, eng::Vec3 pos,
                                    float scale, int sortNum, eng::Callback<eng::Node*> action) {
    if (!isShow) ToolKit::RemoveAllChild(parent.Get());
    co_await eng::Seconds(0.01f);
    // Tested after the wait, since the parent may have gone or got a child meanwhile.
    if (isShow && parent && !parent->ChildCount())
        UIEffectManager::Instance().PlayEffect(effectName, parent.Get(), pos, scale, sortNum, action);
}
