/*
 * Turns a small picture's icon id into the address of its large version and loads that into the
 * popup.
 */
#include "game/phone/large_size_pic_ui.h"

#include "config/config_service.h"
#include "core/core_plugins.h"
#include "core/game_set.h"
#include "core/log.h"
#include "res/async_image_download.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(LargeSizePicUI, BasePop)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

void LargeSizePicUI::OpenUI(int iconId) {
    if (auto* pop = UIManager::Instance().OpenUI<LargeSizePicUI>()) pop->ShowPicture(iconId);
}

void LargeSizePicUI::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    // Lets go of the large picture on closing.
    m_Pic->SetSprite(nullptr);
}

void LargeSizePicUI::ShowPicture(int iconId) {
    const auto& icons = ConfigService::Instance().IconsCfgList;
    // Two lookups: if icon 10 has LargeSizeID 20, the Sprite of row 20 names the file. If either
    // row is missing, nothing is loaded.
    const auto* small = icons.GetOne(iconId);
    const auto* large = small ? icons.GetOne(small->LargeSizeID) : nullptr;
    if (!large) return Log::Error("图标配置不存在失败：{0}", iconId);
    const std::string address = GameSet::HotConfigPath + "ArtUI/ui/MyPhone/" + large->Sprite + ".jpg";
    CorePlugins::Instance().asyncImageDownload->SetAsyncImage(address, m_Pic.Get());
}

}  // namespace CUI::View
