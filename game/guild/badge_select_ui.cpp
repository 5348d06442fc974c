/*
 * Lets the player pick a badge and hands its id to whoever opened the pop. OpenUI passes the
 * callback to SetUI, which builds one toggle for each icon name; OnSelectItem remembers the
 * choice, and the confirm button reports it and closes the pop.
 */
#include "game/guild/badge_select_ui.h"

#include "core/data_access.h"
#include "engine/ui/image.h"
#include "game/guild/guild_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(BadgeSelectUI, BasePop)

namespace CUI::View {

void BadgeSelectUI::OpenUI(Callback<int> callback) {
    if (auto* pop = UIManager::Instance().OpenUI<BadgeSelectUI>()) pop->SetUI(std::move(callback));
}

void BadgeSelectUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&BadgeSelectUI::OnClickConfirmBtn>(this);
    m_ItemsGroup->E_OnNotifyToggleOn = Bind<&BadgeSelectUI::OnSelectItem>(this);
}

void BadgeSelectUI::SetUI(Callback<int> action) {
    m_CallBack = std::move(action);
    // The lambda holds its own copy of the names, so it doesn't depend on the model's list, which
    // Clear empties.
    const auto show = [names = DataAccess::guildModel->IconsNameList](CustomToggle* toggle) {
        SpriteTool::SetAllianceLogo(names.at(static_cast<size_t>(toggle->ToggleId())),
                                    UiExt::GetChildComp<Image>(toggle->node, "Icon"));
    };
    m_ItemsGroup->Create(static_cast<int>(DataAccess::guildModel->IconsNameList.size()), show, {}, UIConst::BadgeItem);
}

void BadgeSelectUI::OnClickConfirmBtn() {
    // The callback runs before the release, while the pop's members are still there to be read.
    m_CallBack(m_SelectId);
    ReleaseSelf();
}

}  // namespace CUI::View
