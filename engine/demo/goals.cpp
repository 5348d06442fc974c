/*
 * Fills a virtual list with a thousand generated goals and shows them in cells. A press on a
 * cell's button raises onTake in the context with the cell's index; GoalList::Take marks that goal
 * in a copy of the entries and hands the whole list to Update again. UpdateContent derives what a
 * cell shows from the goal alone.
 */
#include "engine/demo/goals.h"

#include "engine/assets/assets.h"
#include "engine/base/format.h"

ENG_CLASS(eng::demo::GoalCell, eng::Component)
ENG_CLASS(eng::demo::GoalList, eng::CellList)

namespace eng::demo {
namespace {

constexpr int kGoals = 1000;
constexpr Color kReached = Color::FromBytes(0x48, 0x6C, 0x98);
constexpr Color kOpen = Color::FromBytes(0xD4, 0x6C, 0x7F);

std::shared_ptr<Sprite> Picture(const std::string& name) {
    return Assets::Load<Atlas>("Atlas/kit")->Find(name);
}

// Four kinds take turns, each time a little harder.
Goal MakeGoal(int index) {
    // Index 9 is round 2 of kind 1, stage 4-6. The first kind has 20 of 20 + round, so it is
    // reached in round 0 alone; the second and third stay open; the last is reached in all rounds
    // and already taken at index 3.
    const int round = index / 4;
    switch (index % 4) {
        case 0: {
            const int level = 20 + round;
            return {Format("艺人达到 {} 级", level), 20, level, {{{5, "diamond", "50"}, {4, "exp", "500"}}}, false};
        }
        case 1:
            return {Format("通关剧场 {}-6", 2 + round), 4, 6, {{{4, "ticket", "1"}, {2, "coin_silver", "2万"}}}, false};
        case 2: {
            const int dates = 3 + round;
            return {
                Format("与伙伴约会 {} 次", dates), 1, dates, {{{5, "icon_bouquet", "2"}, {3, "stamina", "30"}}}, false};
        }
        default:
            return {"为粉丝办一场见面会", 1, 1, {{{3, "icon_fans", "5"}, {2, "coin_silver", "1万"}}}, round == 0};
    }
}

}  // namespace

void GoalCell::Initialize() {
    // The index is read at the moment of the click, not now, as the cell may show another goal by
    // then.
    m_Take->onClick.Add(Callback<>(this, [this] { context->onTake(index); }));
}

void GoalCell::UpdateContent(const Goal& goal) {
    const bool reached = goal.have >= goal.need;
    m_Title->SetText(goal.title);
    m_Progress->SetSprite(Picture(reached ? "bar_mint" : "bar_rose"));
    // Divided as whole numbers, 4 of 6 would give 0.
    m_Progress->SetFillAmount(static_cast<float>(goal.have) / static_cast<float>(goal.need));
    m_Count->SetText(Format("{}/{}", goal.have, goal.need));
    m_Count->SetColor(reached ? kReached : kOpen);
    for (size_t i = 0; i < goal.rewards.size(); ++i) {
        const Goal::Reward& reward = goal.rewards[i];
        m_Rewards[i]->SetSprite(Picture(Format("slot_{}", reward.quality)));
        m_Rewards[i]->node->Find("Icon")->Get<Image>()->SetSprite(Picture(reward.icon));
        m_Rewards[i]->node->Find("Number")->Get<Text>()->SetText(reward.amount);
    }
    // One of the three shows, as long as a goal is taken only once it is reached; one taken while
    // open would show both Go and Taken.
    m_Take->node->SetActive(reached && !goal.taken);
    m_Go->SetActive(!reached);
    m_Taken->SetActive(goal.taken);
}

void GoalList::OnCreate() {
    VirtualList::OnCreate();
    context.onTake.Add(Bind<&GoalList::Take>(this));
    std::vector<Goal> goals;
    for (int i = 0; i < kGoals; ++i)
        goals.push_back(MakeGoal(i));
    Update(std::move(goals));
}

void GoalList::Take(int index) {
    std::vector<Goal> goals = Entries();
    goals[static_cast<size_t>(index)].taken = true;
    Update(std::move(goals));
}

}  // namespace eng::demo
