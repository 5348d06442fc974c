// The list of a platform's guilds, its rows, and the card of a chairman.
#pragma once

#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/common_types.pb.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/common_scroll_list.h"

namespace CUI::View {

// A row may be filled with one guild after another, so UpdateContent sets each of its widgets
// afresh.
class GuildApplyItem final : public VirtualCell<Velmark::GuildInfo, CellContext>, public PointerClickHandler {
    Widget<Image> m_RankIcon{this, "RankIcon"};
    Widget<TextBase> m_Rank{this, "Rank"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Fame{this, "Fame"};
    Widget<TextBase> m_Level{this, "Level"};
    Widget<TextBase> m_Members{this, "Members"};
    Widget<CustomButton> m_ApplyBtn{this, "ApplyBtn"};
    Widget<Node> m_Mark{this, "Mark"};

    void Initialize() override;
    void UpdateContent(const Velmark::GuildInfo& info) override;
    void OnPointerClick(PointerEvent& event) override;

    // Called after a fill and after a tap, so the toggle follows the context's index in both
    // cases.
    void ShowSelection();
    void OnTap(bool isOn);
    void Apply();

    // Kept from the last UpdateContent for Apply, which has no record at hand; 0 before the first.
    uint64_t m_GuildId = 0;
    // True while the player has an application open with this guild.
    bool m_IsApply = false;
};

// Rows look for this type among their parents when they scroll themselves to the middle.
class GuildScrollView final : public CommonScrollList<Velmark::GuildInfo> {};

// SetUI fills the whole card, SetSex just the icon for the sex.
class GuildRoleInfo final : public UIBaseBehaviour {
public:
    void SetUI(const std::string& name, int lv, int sex, int headid);
    void SetSex(int sex);

private:
    Widget<Image> m_Icon{this, "RoleIcon"};
    Widget<Image> m_Sex{this, "Sex"};
    Widget<TextBase> m_RoleLv{this, "RoleLv"};
    Widget<TextBase> m_RoleName{this, "RoleName"};
};

}  // namespace CUI::View
