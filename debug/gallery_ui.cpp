#include "debug/gallery_ui.h"

#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_stack_mgr.h"

ENG_CLASS(GalleryUI, BaseFullScreen)

namespace CUI::View {

void GalleryUI::InitUI() {
    m_Back->onClickCustom = [] { UIStackMgr::Instance().PopUIPrevious(UIType::FullScreen); };
    m_OpenBtn->onClickCustom = [] { UIManager::Instance().OpenUI("GalleryPop"); };
}

}  // namespace CUI::View
