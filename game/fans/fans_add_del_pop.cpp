/*
 * Presents a note about fans or reputation that was gained or lost. OpenQueued unpacks the event,
 * SetData fills in the reason, the changes with their sounds and effects, and the progress towards
 * the next level, and closing leads on to the power pop-up. Power, growth and the new-level mark
 * are stored on the way for OnClickCloseBtn to use. The pop-up can be filled again for a second
 * note, so SetData resets what the first one left.
 */
#include "game/fans/fans_add_del_pop.h"

#include <algorithm>
#include <utility>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/pow_grow_ui.h"
#include "game/fans/fans_add_show_big_grade_pop.h"
#include "game/fans/fans_manager_bai_ke_ui_attr_item.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_notes.h"
#include "game/fans/fans_texts.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FansAddDelPop, BaseEventPop)

namespace CUI::View {

// The state line of a note about somebody else's post; none for other notes.
static const char* DeedOnPost(int type) {
    using enum FansNotificationType;
    // For these three types the note's parameter is the id of a post. The null result tells
    // ShowReason not to look one up.
    switch (static_cast<FansNotificationType>(type)) {
        case FntForward:
            return "由于转发了{0}的圈子";
        case FntLike:
            return "由于点赞了{0}的圈子";
        case FntComment:
            return "由于评论了{0}的圈子";
        default:
            return nullptr;
    }
}

void FansAddDelPop::OpenQueued(const GEvent& event) {
    // Slot 0 holds the note, 1 the fans after the change, 2 the present power and 3 the power it
    // is compared with.
    const auto note = event.GetData<FansManagerModel::Note>(0);
    if (!note) return;
    auto* pop = UIManager::Instance().OpenUI<FansAddDelPop>();
    if (!pop) return;
    pop->curPow = event.GetData<int>(2);
    // Subtracted in 64 bits, since the difference of two ints can overflow. 1200 in slot 2 and
    // 1500 in slot 3 give a growth of 300.
    pop->grow = static_cast<int>(int64_t{event.GetData<int>(3)} - pop->curPow);
    pop->SetData(*note, event.GetData<int>(1));
}

void FansAddDelPop::SetData(const Velmark::FansNote& note, int fans) {
    constexpr float kLockSeconds = 1;
    const auto* state = ConfigService::Instance().FansStateCfgList.GetOne(note.notification_type());
    // A type without a configured state has no text to show, so the pop-up is released before
    // anything is locked or played.
    if (!state) return ReleaseSelf();
    // OnClickCloseBtn ignores clicks while this is set; the delayed call lifts it after one
    // second.
    UILock = true;
    m_Unlock = ToolKit::DelayCall(kLockSeconds, Callback<>(this, [this] { UILock = false; }), m_Unlock);
    // Effects of an earlier note would otherwise stay and mix with the new ones.
    ToolKit::RemoveAllChild(m_EffectNode.Get());

    const bool isFollow = note.notification_type() == static_cast<int>(FansNotificationType::FntBeFllow);
    m_GuanZhu->SetActive(isFollow);
    m_Normal->SetActive(!isFollow);
    // The parameter depends on the type: for a follow it is the id of the new follower, for other
    // notes ShowReason decides whether it names a post.
    isFollow ? ShowFollower(note.notification_param()) : ShowReason(note, state->StateText);

    // Both start hidden, because ShowLevel turns on one of them at most and may not run at all.
    m_TextRedFansTips->node->SetActive(false);
    m_ScrollGrids->SetActive(false);
    m_TextBlackFansTips->SetActive(note.add_black_ratio() != 0 || note.sub_black_ratio() != 0);
    ShowChanges(note);
    // Cleared before ShowLevel, which can be skipped or return early; a mark left by the previous
    // note would then report growth on closing.
    m_IsNewLevel = false;
    // Only the net change counts: 10 gained and 4 lost give 6, while 5 and 5 give 0 and skip the
    // level.
    if (const int64_t change = int64_t{note.add_fans()} - note.sub_fans()) ShowLevel(fans, change);
}

void FansAddDelPop::ShowFollower(int id) {
    const auto* follower = ConfigService::Instance().WeiboRoleInfoCfgList.GetOne(id);
    if (!follower) return;
    m_FollowerName->SetText(DecodedText(follower->Name));
    SpriteTool::SetSpriteByCfg(follower->Icon, m_FollowerIcon.Get());
}

// The state is taken by value, as a note about a post replaces it with its own line.
void FansAddDelPop::ShowReason(const Velmark::FansNote& note, std::string state) {
    std::string description = FansNotes::SourceOf(note).value_or("");
    const char* deed = DeedOnPost(note.notification_type());
    // If the type has no line of its own or the post is not configured, the state text and the
    // source's description stay in use.
    if (const auto* post =
            deed ? ConfigService::Instance().WeiboNPCMessageCfgList.GetOne(note.notification_param()) : nullptr) {
        state = Format(deed, post->Desc);
        description = post->Content;
        // The order matters: when a note adds both fans and black ratio, the second line wins and
        // the displeased text is shown.
        if (note.add_fans() >= 1) description = "收获了大量网友的喜爱";
        if (note.add_black_ratio() >= 1) description = "大量网友对你不满";
    }
    m_NormalState->SetText(DecodedText(state));
    m_NormalDesc->SetText(DecodedText(description));  // an empty one, too: the pop-up may show its second note
}

void FansAddDelPop::ShowChanges(const Velmark::FansNote& note) {
    struct Mood {
        const char *color, *title, *effect;
        int sound;
    };
    constexpr Mood kGood{"74fcf4", "Pop_Title11", "ui_yanhua_4", 19},
        kBad{"ff7b9d", "Pop_Title9", "ui_piaoyumao_4", 20};
    constexpr int kEffectOrder = 12100;
    m_NormalFans->SetText(FansNotes::TextOf(note, kGood.color, kBad.color));
    // Each change plays its own sound and effect, but there is one title image, so the last change
    // decides which title remains.
    for (const FansNotes::Change& change : FansNotes::ChangesOf(note)) {
        const Mood& mood = change.isGood ? kGood : kBad;
        ToolKit::PlayUISound(mood.sound);
        UIEffectManager::Instance().PlayEffect(mood.effect, m_EffectNode.Get(), {}, 1, kEffectOrder);
        SpriteTool::SetPop2Sprite(mood.title, m_NormalTittleImg.Get());
    }
}

void FansAddDelPop::ShowLevel(int64_t fans, int64_t change) {
    // GetFansLevel gets an int, so larger counts are capped. 2147483000 fans after a loss of 1000
    // were 2147484000 before, which becomes 2147483647.
    const auto levelOf = [](int64_t count) {
        return FansManagerModel::GetFansLevel(static_cast<int>(std::min<int64_t>(count, INT32_MAX)));
    };
    const auto& levels = ConfigService::Instance().FansAttrCfgList;
    // The count passed in already includes the change: 1050 fans after a gain of 100 were 950
    // before.
    const auto* before = levels.GetOne(levelOf(fans - change));
    const auto* now = levels.GetOne(levelOf(fans));
    const auto* next = now ? levels.GetOne(now->Id + 1) : nullptr;
    // A next row is looked up only if the present one exists, so testing it covers both.
    if (!before || !next) return;
    // Comparing pointers is enough, as both come from the same table and one level has one row.
    m_IsNewLevel = before != now;
    m_ScrollGrids->SetActive(m_IsNewLevel);
    if (!m_IsNewLevel) {
        // Shown after a gain only; a loss within the level hides the hint. With the next level at
        // 1000 and 950 fans, the text names 50.
        m_TextRedFansTips->node->SetActive(change > 0);
        return m_TextRedFansTips->SetText(
            Format("再增加<color=#74FCF4>{0}</color>粉丝将提升属性", next->LowerLimit - fans));
    }
    FansManagerBaiKeUIAttrItem::Fill(m_ItemsGrids, FansManagerModel::GetFansAttrList(before->Id),
                                     FansManagerModel::GetFansAttrList(now->Id));
    // A loss, or a new level within the same grade, ends with the attribute list. Only a rise into
    // another grade opens the further pop-up.
    if (change < 0 || before->Grade == now->Grade) return;
    if (auto* pop = UIManager::Instance().OpenUI<FansAddShowBigGradePop>()) pop->SetData(now->Grade);
}

void FansAddDelPop::OnClickCloseBtn(CustomButton* button) {
    if (UILock || Destroyed()) return;
    BaseEventPop::OnClickCloseBtn(button);
    // Growth is passed on only if the note brought a new level; otherwise the power pop-up gets
    // the present power and 0. Both values come from OpenQueued, so they must be set before the
    // pop-up can be closed.
    PowGrowUI::OpenUI(curPow, m_IsNewLevel ? grow : 0);
}

}  // namespace CUI::View
