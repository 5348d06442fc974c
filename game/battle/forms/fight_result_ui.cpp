// The end of a battle.
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/scene/widget.h"
#include "game/battle/fight_model.h"
#include "ui/controls/custom_button.h"

class FightResultUI final : public eng::Component {
public:
    void OnEnable() override {
        std::exchange(DataAccess::fightModel->FightShowEndAction, nullptr)();
        m_Close->onClickCustom = [] {
            DataAccess::fightModel->IsFightingStatus = false;
            EventManager::Send(EventConstants::Fight_Unload_Scene);
        };
    }

private:
    eng::Widget<CustomButton> m_Close{this, "CloseBtn"};
};

ENG_CLASS(FightResultUI, eng::Component)
