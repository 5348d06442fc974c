/*
 * Small helpers that turn table texts and group numbers into what the fan screens show.
 */
#include "game/fans/fans_texts.h"

#include "config/config_service.h"
#include "engine/base/format.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

namespace CUI::View {

std::string DecodedText(std::string text) {
    // Works in place on the by-value copy, so the table's own text stays unchanged.
    UiExt::DecodeText(text);
    return text;
}

std::string GroupNameOf(int type) {
    const auto* row = ConfigService::Instance().FansClassCfgList.GetOne(type);
    // An unknown group has an empty name.
    return row ? row->Desc : "";
}

void ShowGroupIcon(int type, eng::Image* image) {
    SpriteTool::SetFansManagerIcon(eng::Format("Group{0}Icon1", type), image);
}

}  // namespace CUI::View
