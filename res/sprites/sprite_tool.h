// Every icon, frame, badge and portrait of the game by the name, number or table row that the caller has:
//
//     SpriteTool::SetItemQualityFrame(item.Quality, m_Frame.Get());
//
// An empty name and a missing image do nothing. A missing picture leaves the image as it was, and an error line says
// which it is.
#pragma once

#include <memory>
#include <string>

#include "engine/base/format.h"
#include "engine/ui/image.h"

// Builds the name of a picture from a prefix, a number or both, and pairs it with the atlas it
// lies in. The Set methods written out here pass that pair to SetSprite, and the Get methods pass
// it to GetSprite, whose null for a missing picture the caller has to expect. Large pictures take
// a RawImage and are textures outside the atlases. The class has no state of its own, so its calls
// need no order; the atlases stay loaded in DrawImageManager.
class SpriteTool {
public:
    using Name = const std::string&;
    using Image = eng::Image*;
    using Sprite = std::shared_ptr<eng::Sprite>;

    static void SetSprite(Name atlas, Name icon, Image image);
    static Sprite GetSprite(Name atlas, Name icon);

    // Rows of tables
    static Sprite GetSpriteByCfg(int cfgid);  // IconsCfg
    static void SetSpriteByCfg(int cfgid, Image image);
    // Goes through two tables: the row of the head gives a number of IconsCfg. The overload
    // further down takes a picture's name instead, so an id held as a string would not be looked
    // up here.
    static void SetPlayerHeadIcon(int headId, Image image);  // HeadIconCfg; 0 is the default head
    static Sprite GetItemIcon(int id);                       // ItemsCfg, currencies too
    // The same row as for GetItemIcon, but by its column MiniIcon.
    static Sprite GetItemMiniIcon(int id);
    static void SetTutorPic(int cid, Image image);         // FactionShowAdvisorCfg
    static void SetAllianceMiniLogo(int id, Image image);  // AllianceCfg
    static void SetGradeBg(int cid, Image image);          // GradeCfg

    // Large pictures
    static void SetTexture(Name name, eng::RawImage* image);
    // Takes the name without "RoleCard_", which is put before it.
    static void SetRoleTexture(Name name, eng::RawImage* image);
    // The card's BodyPic goes through SetRoleTexture, so the table has to leave out that prefix,
    // too.
    static void SetRoleTextureByCid(int cid, eng::RawImage* image);  // CardCfg
    static void SetRecruitTexture(Name name, eng::RawImage* image);
    // Adds "RoleWhole_" where SetRoleTexture adds "RoleCard_", so one name can serve both.
    static void SetWholeRoleTexture(Name name, eng::RawImage* image);
    // Takes the name without "Transitions_".
    static void SetChangeShowTexture(Name name, eng::RawImage* image);
    // Id 2 is the texture "PromotionBg2".
    static void SetPromotionTexture(int id, eng::RawImage* image);
    static void SetCupTexture(Name name, eng::RawImage* image);

    // Pictures for numbers and states
    static void SetNumSprite(int count, Image image);  // 0 to 9
    static void SetFightHeadIcon(Name head, Image image) { SetRoleHeadIcon(head, image); }
    // Head "1001" is "headicon1_1001". SetPlayerHeadIcon with a name reads the same atlas but
    // wants the name in full.
    static void SetRoleHeadIcon(Name head, Image image) { SetSprite(kHeads, "headicon1_" + head, image); }
    static Sprite GetRoleHeadIcon(Name head) { return GetSprite(kHeads, "headicon1_" + head); }
    static void SetRoleHalf2Icon(Name name, Image image) {
        SetSprite("ui_rolehalf2_Atlas", "RoleCard2_" + name, image);
    }
    // The atlases are easy to mix up: "ui_rolecard2_Atlas" is for the "Screen_" pictures, while
    // those with "RoleCard2_" are looked for in "ui_rolehalf2_Atlas".
    static void SetRoleScreenIcon(Name name, Image image) { SetSprite("ui_rolecard2_Atlas", "Screen_" + name, image); }
    // Quality 4 is "Item_Grade4_Bg".
    static Sprite GetItemQualityBg(int quality) { return GetSprite(kGrades, With("Item_Grade{0}_Bg", quality)); }
    static void SetItemQualityFrame(int quality, Image image);  // none when the quality has none
    static Sprite GetItemQualityNumBg(int quality) { return GetSprite(kGrades, With("Item_Grade{0}_Amount", quality)); }
    // isFilled goes into the name as a number: place 2 with 1 is "RolecardEq_2_1".
    static void SetEquipSlotIcon(int pos, int isFilled, Image image) {
        SetSprite("ui_rolecard3_Atlas", With("RolecardEq_{0}_{1}", pos, isFilled), image);
    }
    // The type comes first in the name though it is the second argument: number 3 of type 1 is
    // "Icon1_Profession3".
    static void SetRoleProfession(int number, int type, Image image) {
        SetSprite("ui_common2_Atlas", With("Icon{0}_Profession{1}", type, number), image);
    }
    static void SetRoleQualityFrame(int quality, Image image);  // 0 is an empty place, -1 a locked one
    // Has no cases for 0 and -1 as SetRoleQualityFrame has; the number goes into the name as it
    // is, 3 giving "Role_Grade3".
    static void SetRoleQualityIcon(int quality, Image image) {
        SetSprite(kGrades, With("Role_Grade{0}", quality), image);
    }
    static Sprite GetRoleQualityIcon(int quality) { return GetSprite(kGrades, With("Role_Grade{0}", quality)); }
    static void SetRoleQualityFrame2(int quality, Image image) {
        SetSprite(kGrades, With("Map_grade{0}", quality), image);
    }
    // Just type 2 adds the ending: attribute 5 is "AbilityIcon5_2" with it and "AbilityIcon5" with
    // every other type.
    static void SetAttrMiniIcon(int attr, Image image, int type = 1) {
        SetSprite("ui_common2_Atlas", With(type == 2 ? "AbilityIcon{0}_2" : "AbilityIcon{0}", attr), image);
    }
    static Sprite GetRoleAttrIcon(int attr) { return GetSprite("ui_common2_Atlas", With("AbilityIcon{0}", attr)); }
    // The 0 belongs to the pattern and isn't padding: 3 gives "Badge03", 12 gives "Badge012".
    static void SetGuildBadgeIcon(int badge, Image image) {
        SetSprite("ui_alliance_Atlas", With("Badge0{0}", badge), image);
    }
    // The spelling is what the lookup goes by; it can change only together with the name in the
    // atlas.
    static void SetGuildStageSign(int number, Image image) {
        SetSprite("ui_alliance2_Atlas", With("AlianceActive_Lable{0}", number), image);
    }
    static void SetBubbleIcon(int bubble, Image image) {
        SetSprite("ui_mainl2d_Atlas", With("L2dBubble_{0}", bubble), image);
    }
    static void SetChatLineBg(int id, Image image) { SetSprite("ui_phone_Atlas", With("ChatLabelBg_{0}", id), image); }
    static void SetChatSign(int id, Image image) { SetSprite("ui_phone_Atlas", With("AdminIcon{0}", id), image); }
    // Adds "biaoqing_" to the name, whereas SetFaceContentIcon2 wants the full name and reads
    // another atlas.
    static void SetFaceContentIcon1(Name face, Image image) { SetSprite("ui_chat_Atlas", "biaoqing_" + face, image); }
    // Type 2 is "comp_yyzp_zlbq2", in the atlas that SetStarVideoIcon reads by full names.
    static void SetStarVideoTypeIcon(int type, Image image) {
        SetSprite("ui_video_new_1_Atlas", With("comp_yyzp_zlbq{0}", type), image);
    }
    static void SetMatchTitle(int phase, Image image) { SetSprite(kMatch, With("ShowTitle{0}", phase), image); }
    // Here every type but 0 adds the ending, other than in SetAttrMiniIcon: grade 3 with type 1 is
    // "Grade3_2".
    static void SetCommentIcon(int grade, Image image, int type = 0) {
        SetSprite(kMatch, With(type == 0 ? "Grade{0}" : "Grade{0}_2", grade), image);
    }
    // Every platform but 1 gets "ShowRezir".
    static void SetMiniAllianceIcon(int platform, Image image) {
        SetSprite(kMatch, platform == 1 ? "ShowRarevezir" : "ShowRezir", image);
    }
    static void SetLiveState(int state, Image image);  // 1 preparing, 2 live, 3 over
    static void SetTeamIsSuccess(bool isWon, Image image) { SetSprite(kMatch, isWon ? "WinIcon" : "LoseIcon", image); }
    static void SetCurrencyIconByType(int type, Image image);  // 1 bank card, 2 diamonds, 3 silver coins
    // Every value but 1 shows "female", 0 included.
    static void SetPlayerSexIcon(int sex, Image image) { SetSprite(kCommon, sex == 1 ? "male" : "female", image); }

    // Pictures by their names in the atlas of a feature
    static Sprite GetCommonSprite(Name icon) { return GetSprite(kCommon, icon); }
    static void SetCommonSprite(Name icon, Image image) { SetSprite(kCommon, icon, image); }
    static Sprite GetSignSprite(Name icon) { return GetSprite(kCommon, icon); }
    static void SetControl(Name icon, Image image) { SetSprite("ui_control_Atlas", icon, image); }
    static void SetPopSprite(Name icon, Image image) { SetSprite("ui_pop_Atlas", icon, image); }
    static void SetPop2Sprite(Name icon, Image image) { SetSprite("ui_pop2_Atlas", icon, image); }
    static void SetFightIcon1(Name icon, Image image) { SetSprite("ui_fight1_Atlas", icon, image); }
    static void SetFightIcon2(Name icon, Image image) { SetSprite("ui_fight2_Atlas", icon, image); }
    // Chosen when the first argument is a string; an int picks the overload that reads
    // HeadIconCfg.
    static void SetPlayerHeadIcon(Name icon, Image image) { SetSprite(kHeads, icon, image); }
    static void SetPlotIcon(Name icon, Image image) { SetSprite("ui_plot_Atlas", icon, image); }
    static void SetMainUIIcon(Name icon, Image image) { SetSprite("ui_main_Atlas", icon, image); }
    static Sprite GetChannelSprite(Name icon) { return GetSprite("ui_moduleicon_Atlas", icon); }
    static void SetRoleComIcon(Name icon, Image image) { SetSprite("ui_rolecard_Atlas", icon, image); }
    static void SetRoleComIcon2(Name icon, Image image) { SetSprite("ui_rolecard8_Atlas", icon, image); }
    static void SetSkillIcon(Name icon, Image image) { SetSprite("ui_skill_Atlas", icon, image); }
    static Sprite GetSkillIcon(Name icon) { return GetSprite("ui_skill_Atlas", icon); }
    // SetContributeProp and SetGuildBadgeIcon read this atlas, too, so a change of its name
    // concerns all three.
    static void SetAllianceLogo(Name icon, Image image) { SetSprite("ui_alliance_Atlas", icon, image); }
    static void SetContributeProp(Name icon, Image image) { SetSprite("ui_alliance_Atlas", icon, image); }
    static Sprite GetMobilePhoneIcon(Name icon) { return GetSprite("phone_Atlas", icon); }
    static void SetMobilePhoneIcon(Name icon, Image image) { SetSprite("phone_Atlas", icon, image); }
    static void SetPhoneCommon(Name icon, Image image) { SetSprite("ui_phone_Atlas", icon, image); }
    static void SetChat(Name icon, Image image) { SetSprite("ui_chat_Atlas", icon, image); }
    static void SetFaceContentIcon2(Name icon, Image image) { SetSprite("ui_chatface2_Atlas", icon, image); }
    // Not the atlas of SetMatchSprite, which is "ui_activity3_Atlas".
    static void SetDailyTaskIcon(Name icon, Image image) { SetSprite("ui_activity_Atlas", icon, image); }
    static void SetMatchSprite(Name icon, Image image) { SetSprite(kMatch, icon, image); }
    static void SetFansManagerIcon(Name icon, Image image) { SetSprite("ui_agent_Atlas", icon, image); }
    static void SetFansGradeIcon(Name icon, Image image) { SetSprite("ui_agentgrade_Atlas", icon, image); }
    static void SetFansDonateIcon(Name icon, Image image) { SetSprite("ui_donate_Atlas", icon, image); }
    static void SetMailIcon(Name icon, Image image) { SetSprite("ui_friendmailrank_Atlas", icon, image); }
    // Shares its atlas with SetMailIcon.
    static void SetRankIcon(Name icon, Image image) { SetSprite("ui_friendmailrank_Atlas", icon, image); }
    static void SetHookIcon(Name icon, Image image) { SetSprite("ui_hook_Atlas", icon, image); }
    static void SetSystemSettingIcon(Name icon, Image image) { SetSprite("ui_system_Atlas", icon, image); }
    static void SetPlaybarIcon(Name icon, Image image) { SetSprite("ui_bar_Atlas", icon, image); }
    static void SetStarVideoIcon(Name icon, Image image) { SetSprite("ui_video_new_1_Atlas", icon, image); }
    static void SetPartnerIcon(Name icon, Image image) { SetSprite("ui_partner_Atlas", icon, image); }
    static void SetPartner3Icon(Name icon, Image image) { SetSprite("ui_partner3_Atlas", icon, image); }
    static void SetGradeIcon(Name icon, Image image) { SetSprite("ui_grade_Atlas", icon, image); }
    static void SetSweepIcon(Name icon, Image image) { SetSprite("ui_sweep_Atlas", icon, image); }
    // Looks in this one atlas alone; SetIconInstanceIcon and SetClimbIcon read others whose names
    // differ by a digit.
    static void SetExpInstanceIcon(Name icon, Image image) { SetSprite("ui_instance_Atlas", icon, image); }
    static void SetIconInstanceIcon(Name icon, Image image) { SetSprite("ui_instance2_Atlas", icon, image); }
    static void SetClimbIcon(Name icon, Image image) { SetSprite("ui_instance3_Atlas", icon, image); }
    static void SetClimbBuffIcon(Name icon, Image image) { SetSprite("ui_itemicon2_Atlas", icon, image); }
    static void SetRecruitCard(Name icon, Image image) { SetSprite("ui_rolls_Atlas", icon, image); }

private:
    // Like the other three, a full name with its ending, ready for GetSprite; the Atlas column of
    // IconsCfg leaves the ending out.
    static constexpr const char* kCommon = "ui_common_Atlas";
    static constexpr const char* kGrades = "ui_itemgrade_Atlas";
    static constexpr const char* kHeads = "ui_headicon_Atlas";
    static constexpr const char* kMatch = "ui_activity3_Atlas";

    // Patterns name their arguments by position, counted from {0}. The string lives until the end
    // of the calling statement, which is long enough for a Name, as SetSprite and GetSprite are
    // done with it when they return.
    template <class... A>
    static std::string With(std::string_view pattern, const A&... args) {
        return eng::Format(pattern, args...);
    }
};
