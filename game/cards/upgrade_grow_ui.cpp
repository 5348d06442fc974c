/*
 * Shows the level-up popup: title, new level, attribute gains and an effect, with a sound.
 * OpenQueued unpacks the event and hands its values to SetUI, which locks the form for two
 * seconds. Closing it after a level-up of the player also sends E_OnUpgradeUIClose.
 */
#include "game/cards/upgrade_grow_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/loop/calls.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(UpgradeGrowUI, BaseEventPop)

namespace CUI::View {

constexpr int kLevelUpSound = 16;
constexpr int kLevelUpEffectOrder = 12001;
constexpr float kLevelUpLockSeconds = 2;

void UpgradeGrowUI::OpenQueued(const GEvent& event) {
    auto* form = UIManager::Instance().OpenUI<UpgradeGrowUI>();
    if (!form) return;
    // Places 0, 2 and 4 of the event hold the new level, the level before and whether it is the
    // player.
    form->SetUI(event.GetData<int>(0), event.GetData<int>(2), event.GetData<bool>(4));
    ToolKit::PlayUISound(kLevelUpSound);
}

void UpgradeGrowUI::SetUI(int curlevel, int bfLv, bool isPlayer) {
    // Lock and hint change together, so the hint appears just when the lock ends.
    UILock = true;
    m_TapHint->SetActive(false);
    After(kLevelUpLockSeconds, Callback<>(this, [this] {
              UILock = false;
              m_TapHint->SetActive(true);
          }));
    m_isPlayer = isPlayer;
    SpriteTool::SetPopSprite(isPlayer ? "Pop_Title6" : "Pop_Title3", m_Title.Get());
    // Has to follow the sprite, since the size is taken from the picture now set.
    m_Title->TakeNaturalSize();
    UiExt::SetSpriteNum(m_Lv.Get(), curlevel);
    if (const RoleBase* card = DataAccess::rolesModel->Player())
        m_AttrList->Create(card->LevelGains(bfLv, curlevel).GetNonNegativeList());
    UIEffectManager::Instance().PlayEffect("ui_feizhujue_shengji_3", m_EffectNode.Get(), {}, 1, kLevelUpEffectOrder);
}

void UpgradeGrowUI::ReleaseSelf() {
    if (Destroyed()) return;
    // The flag is cleared as it is read, so a repeated release doesn't send the event twice.
    if (std::exchange(m_isPlayer, false)) EventManager::Send(EventConstants::E_OnUpgradeUIClose);
    BaseEventPop::ReleaseSelf();
}

}  // namespace CUI::View
