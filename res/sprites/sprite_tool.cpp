/*
 * Turns numbers and table rows into names of pictures. Small ones end in GetSprite, which asks
 * DrawImageManager for the atlas and the picture; a number of IconsCfg takes one step more,
 * through GetSpriteByCfg. Large ones go past the atlases to ShowTexture, which loads a texture by
 * its path.
 */
#include "res/sprites/sprite_tool.h"

#include "config/config_service.h"
#include "core/log.h"
#include "engine/assets/assets.h"
#include "res/sprites/draw_image_manager.h"

using Velmark::Core::XProto::ConfigService;

SpriteTool::Sprite SpriteTool::GetSprite(Name atlas, Name icon) {
    return DrawImageManager::Instance().LoadAtlasSprite(atlas, icon);
}

void SpriteTool::SetSprite(Name atlas, Name icon, Image image) {
    // An empty icon ends here, before the lookup that would write an error line.
    if (icon.empty() || !image) return;
    if (auto sprite = GetSprite(atlas, icon)) image->SetSprite(std::move(sprite));
}

SpriteTool::Sprite SpriteTool::GetSpriteByCfg(int cfgid) {
    const auto* row = ConfigService::Instance().IconsCfgList.GetOne(cfgid);
    // The table holds the atlas without its ending: "ui_common" becomes "ui_common_Atlas".
    if (row) return GetSprite(row->Atlas + "_Atlas", row->Sprite);
    Log::Error("图标配置不存在失败：{0}", cfgid);
    return nullptr;
}

void SpriteTool::SetSpriteByCfg(int cfgid, Image image) {
    if (!image) return;
    if (auto sprite = GetSpriteByCfg(cfgid)) image->SetSprite(std::move(sprite));
}

void SpriteTool::SetPlayerHeadIcon(int headId, Image image) {
    constexpr int kDefaultHead = 999;
    // 0 is looked up as 999. A head without a row leaves the image as it was, with no error line.
    const auto* row = ConfigService::Instance().HeadIconCfgList.GetOne(headId == 0 ? kDefaultHead : headId);
    if (row) SetSpriteByCfg(row->Icon, image);
}

SpriteTool::Sprite SpriteTool::GetItemIcon(int id) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(id);
    // The row holds a number of IconsCfg. An unknown item gives null silently, while a missing
    // icon row is logged by GetSpriteByCfg.
    return row ? GetSpriteByCfg(row->Icon) : nullptr;
}

SpriteTool::Sprite SpriteTool::GetItemMiniIcon(int id) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(id);
    return row ? GetSpriteByCfg(row->MiniIcon) : nullptr;
}

void SpriteTool::SetTutorPic(int cid, Image image) {
    if (const auto* row = ConfigService::Instance().FactionShowAdvisorCfgList.GetOne(cid))
        SetSpriteByCfg(row->Icon, image);
}

void SpriteTool::SetAllianceMiniLogo(int id, Image image) {
    // Icon is here the name of a picture in the common atlas, not a number of IconsCfg as in
    // SetTutorPic.
    if (const auto* row = ConfigService::Instance().AllianceCfgList.GetOne(id)) SetCommonSprite(row->Icon, image);
}

void SpriteTool::SetGradeBg(int cid, Image image) {
    if (const auto* row = ConfigService::Instance().GradeCfgList.GetOne(cid)) SetCommonSprite(row->RankLabel, image);
}

void SpriteTool::SetNumSprite(int count, Image image) {
    // One digit for one image: 7 is "Countdown7", while 10 and -1 change nothing.
    if (count >= 0 && count <= 9 && image) image->SetSprite(GetSprite("qte_Atlas", With("Countdown{0}", count)));
}

void SpriteTool::SetItemQualityFrame(int quality, Image image) {
    // Goes past SetSprite and its check, so that null reaches the image when the quality has no
    // frame.
    if (image) image->SetSprite(GetItemQualityBg(quality));
}

void SpriteTool::SetRoleQualityFrame(int quality, Image image) {
    if (quality == 0) return SetSprite(kGrades, "Role_Empty", image);
    if (quality == -1) return SetSprite(kGrades, "Role_Lock", image);
    // Quality 3 is "Role_Grade3_BgA"; the two cases above have names without a number and must be
    // sorted out first.
    SetSprite(kGrades, With("Role_Grade{0}_BgA", quality), image);
}

void SpriteTool::SetLiveState(int state, Image image) {
    static constexpr const char* kLabels[] = {"LabelPrepare", "LabelLive", "LabelFinish"};
    // States count from 1 and the array from 0: state 2 takes kLabels[1], "LabelLive". Other
    // states leave the image alone.
    if (state >= 1 && state <= 3) SetSprite(kMatch, kLabels[state - 1], image);
}

void SpriteTool::SetCurrencyIconByType(int type, Image image) {
    static constexpr const char* kIcons[] = {"Resource_Card", "Resource_Gem", "Resource_SilverCoin"};
    // Type 3 takes kIcons[2], "Resource_SilverCoin"; a type outside 1 to 3 changes nothing.
    if (type >= 1 && type <= 3) SetCommonSprite(kIcons[type - 1], image);
}

// Whether there is such a picture. None leaves the image as it was.
static bool ShowTexture(const std::string& path, eng::RawImage* image) {
    auto texture = eng::Assets::Load<eng::Texture>("Textures/" + path);
    // The answer tells of the texture alone, so a missing image causes no error line in the
    // callers.
    if (texture && image) image->SetTexture(texture);
    return texture != nullptr;
}

void SpriteTool::SetTexture(Name name, eng::RawImage* image) {
    if (!ShowTexture(name, image)) Log::Error("未找到Texture:{0}", name);
}

void SpriteTool::SetRoleTexture(Name name, eng::RawImage* image) {
    // "1001" is loaded from "Textures/RoleCard_1001", while the error line shows the bare 1001.
    if (!ShowTexture("RoleCard_" + name, image)) Log::Error("未找到角色立绘:{0}", name);
}

void SpriteTool::SetRoleTextureByCid(int cid, eng::RawImage* image) {
    // A card without a row changes nothing and writes no line.
    if (const auto* row = ConfigService::Instance().CardCfgList.GetOne(cid)) SetRoleTexture(row->BodyPic, image);
}

void SpriteTool::SetRecruitTexture(Name name, eng::RawImage* image) {
    if (!ShowTexture(name, image)) Log::Error("未找到抽卡背景:{0}", name);
}

void SpriteTool::SetWholeRoleTexture(Name name, eng::RawImage* image) {
    if (!ShowTexture("RoleWhole_" + name, image)) Log::Error("未找到角色立绘:{0}", name);
}

void SpriteTool::SetChangeShowTexture(Name name, eng::RawImage* image) {
    ShowTexture("Transitions_" + name, image);
}

void SpriteTool::SetPromotionTexture(int id, eng::RawImage* image) {
    ShowTexture(With("PromotionBg{0}", id), image);
}

void SpriteTool::SetCupTexture(Name name, eng::RawImage* image) {
    if (!ShowTexture(name, image)) Log::Error("未找到咖位奖杯立绘:{0}", name);
}
