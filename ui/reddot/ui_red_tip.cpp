/*
 * Ties a node to one red dot type and key. Registering with RedTipManager brings the current state
 * at once, and later notices arrive through SetActiveTip.
 */
#include "ui/reddot/ui_red_tip.h"

#include "engine/scene/node.h"
#include "ui/reddot/red_tip_manager.h"

template <>
struct eng::EnumNames<TipType> {
    static const std::vector<const char*>& List() {
        static const std::vector<const char*> names = [] {
            std::vector<const char*> all{"None"};
            const auto add = [&](size_t number, const char* name) {
                // Names are found by their number, so gaps are filled with empty ones: a 5 right
                // after None leaves 1 to 4 empty.
                if (number >= all.size()) all.resize(number + 1, "");
                all[number] = name;
            };
#define TIP(name, number, parent) add(number, #name);
#include "ui/reddot/tip_types.inc"
#undef TIP
            return all;
        }();
        return names;
    }
};
ENG_CLASS(UI_RedTip, eng::Component, FIELD(tipType), FIELD(key), FIELD(AutoInit))

void UI_RedTip::OnStart() {
    if (AutoInit) Init();
}

void UI_RedTip::Show(TipType type, int32_t id) {
    Reset();
    tipType = type;
    key = id;
    Init();
}

void UI_RedTip::Init() {
    RedTipManager::Instance().AddTipUI(this);
}

void UI_RedTip::Reset() {
    if (tipType == TipType::None) return;
    // Has to come before tipType is cleared, since the manager finds the dot's list by it.
    RedTipManager::Instance().DeleteTipUI(this);
    SetActiveTip(false);
    tipType = TipType::None;
}

void UI_RedTip::SetActiveTip(bool value) {
    node->SetActive(value);
    IsActive = value;
}

void UI_RedTip::FlushState() {
    SetActiveTip(RedTipManager::Instance().IsActiveTip(tipType, key));
}
