#include "res/sprites/sprite_tool.h"

#include "config/config_service.h"
#include "core/log.h"
#include "engine/assets/assets.h"

std::shared_ptr<eng::Sprite> SpriteTool::GetSpriteByCfg(int cfgid) {
    const auto* row = ConfigService::Instance().IconsCfgList.GetOne(cfgid);
    if (!row) {
        Log::Error("图标配置不存在失败：{0}", cfgid);
        return nullptr;
    }
    const auto atlas = eng::Assets::Load<eng::Atlas>("Atlas/" + row->Atlas + "_Atlas");
    return atlas ? atlas->Find(row->Sprite) : nullptr;
}

std::shared_ptr<eng::Sprite> SpriteTool::GetItemMiniIcon(int id) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(id);
    return row ? GetSpriteByCfg(row->MiniIcon) : nullptr;
}
