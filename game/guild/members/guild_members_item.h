// The rows of members and of applicants.
#pragma once

#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/social/friends/player_inter_act_tgl_info.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// Defines the two rows that GuildMembersUI fills through SetUI, one for a member and one for an
// applicant. The member row serves both the pooled list and the player's own line, and isSelf
// tells the two uses apart. The applicant row is given a callback, and through it the decision and
// the applicant's id get back to the screen.
class GuildMembersItem final : public UIBaseBehaviour, public PointerClickHandler {
public:
    void SetUI(const Velmark::GuildMemberInfo* info, bool isSelf);

private:
    Widget<Image> m_Bg{this, "Bg"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Job{this, "Job"};
    Widget<TextBase> m_Rank{this, "Rank"};
    Widget<Image> m_RankBg{this, "RankBg"};
    Widget<TextBase> m_Contribute{this, "Contribute"};
    Widget<TextBase> m_TotalContribute{this, "TotalContribute"};
    Widget<TextBase> m_State{this, "State"};

    void OnPointerClick(PointerEvent& event) override;

    void ListActions(int position);

    uint64_t m_uid = 0;
    std::vector<PlayerInterActTglInfo> m_interactList;
    bool m_IsInit = false;
};

class GuildApprovalItem final : public UIBaseBehaviour {
public:
    // GuildMembersUI passes the callback's first argument to SendApprovalReq unchanged. Its
    // buttons for all applicants send their btnIndex down the same path, so those must carry the
    // same two values.
    static constexpr int ADMIT_BTN_ID = 1, REFUSE_BTN_ID = 2;  // the decisions, too

    // The callback gets the decision and the applicant, once.
    void SetUI(const Velmark::GuildApplyInfo& info, Callback<int, uint64_t> clickCall);

private:
    Widget<Image> m_Bg{this, "Bg"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Level{this, "Level"};
    Widget<TextBase> m_Rank{this, "Rank"};
    Widget<Image> m_RankBg{this, "RankBg"};
    Widget<TextBase> m_State{this, "State"};
    Widget<CustomButton> m_AdmitBtn{this, "AdmitBtn"};
    Widget<CustomButton> m_RefuseBtn{this, "RefuseBtn"};

    void OnCreate() override;

    void Decide(CustomButton* btn);

    uint64_t m_uid = 0;
    Callback<int, uint64_t> m_ClickCall;
};

}  // namespace CUI::View
