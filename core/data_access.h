// The models of all features, which live from start-up to the end. Sources include the headers of those that they use:
//
//     DataAccess::guildModel->SendGuildInfoReq();
#pragma once

#include <vector>

class ActivityModel;
class AllianceBattleModel;
class BackpackModel;
class BaseModel;
class ChatModel;
class ExpInstanceModel;
class FansManagerModel;
class FightModel;
class FriendModel;
class GradeModel;
class GuildModel;
class IconInstanceModel;
class LoginModel;
class LuMaoModel;
class MailModel;
class MiniGameModel;
class MyPhoneModel;
class NewGuideLinesModel;
class OnHookModel;
class OtherFormationModel;
class PartnerModel;
class PlayBarModel;
class PlayClimbModel;
class PlaySweepModel;
class PlayerInfoModel;
class RankModel;
class RecruitCardsModel;
class RolesModel;
class ShopModel;
class SkinModel;
class StarVideoModel;
class SystemOpenManager;
class UIPopEventModel;

struct DataAccess {
    static inline SystemOpenManager* systemOpenModel = nullptr;
    static inline UIPopEventModel* uiPopEventModel = nullptr;
    static inline FightModel* fightModel = nullptr;
    static inline LoginModel* loginModel = nullptr;
    static inline PlayerInfoModel* playerInfoModel = nullptr;
    static inline BackpackModel* backpackModel = nullptr;
    static inline RolesModel* rolesModel = nullptr;
    static inline OtherFormationModel* otherFormationModel = nullptr;
    static inline RankModel* rankModel = nullptr;
    static inline MailModel* mailModel = nullptr;
    static inline FriendModel* friendModel = nullptr;
    static inline OnHookModel* onHookModel = nullptr;
    static inline ChatModel* chatModel = nullptr;
    static inline GuildModel* guildModel = nullptr;
    static inline ShopModel* shopModel = nullptr;
    static inline LuMaoModel* luamaoModel = nullptr;
    static inline PlayBarModel* playBarModel = nullptr;
    static inline FansManagerModel* fansManagerModel = nullptr;
    static inline PartnerModel* partnerModel = nullptr;
    static inline StarVideoModel* starVideoModel = nullptr;
    static inline SkinModel* skinModel = nullptr;
    static inline GradeModel* gradeModel = nullptr;
    static inline MyPhoneModel* myPhoneModel = nullptr;
    static inline NewGuideLinesModel* newGuideLinesModel = nullptr;
    static inline PlaySweepModel* playSweepModel = nullptr;
    static inline ActivityModel* activityModel = nullptr;
    static inline RecruitCardsModel* recruitCardsModel = nullptr;
    static inline ExpInstanceModel* expInstanceModel = nullptr;
    static inline IconInstanceModel* iconInstanceModel = nullptr;
    static inline PlayClimbModel* playClimbModel = nullptr;
    static inline MiniGameModel* miniGameModel = nullptr;
    static inline AllianceBattleModel* allianceBattleModel = nullptr;

    static void Init();      // makes them, in the order above: so do those handle a message that several serve
    static void InitData();  // a player has begun to play
    static void Clear();     // back to the begin screen: nothing of the player remains

    static std::vector<BaseModel*> Models();  // in the order in which they begin and clear
};
