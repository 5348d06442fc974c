// How forms come, cover each other, and go.
#include "ui/framework/base_forms.h"

#include <gmock/gmock.h>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/chrome/res_add.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_event_pop.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/mask2_common.h"

namespace {

class Screen : public BaseFullScreen {
    void SetHeaderUI() override {}
};
class Pop : public BasePop {};
class EventPop : public BaseEventPop {};

// Calls SetMask already while it is being set up. The case with M checks that the star still moves
// to M and returns to P when M closes.
class EarlyMaskPop : public BasePop {
    void InitUI() override { BasePop::InitUI(), SetMask(); }
};

// Tells of its end also when it wasn't the player who closed it.
class TellingPop : public BasePop {
    void ReleaseSelf() override {
        BasePop::ReleaseSelf();
        // Takes the callback out of the member before calling it, so anyone who looks at
        // OnCloseCallback afterwards finds it empty.
        std::exchange(OnCloseCallback, nullptr)();
    }
};

class Page : public SubBaseForms {
public:
    // Shared by all pages and raised by the event as well as by frames. If it stays at 0, no page
    // is listening or running any more.
    static inline int signsOfLife = 0;

    void AddListeners() override {
        Listen("Tested", [] { ++signsOfLife; });
    }
    void OnFrame() override { ++signsOfLife; }
};

class Tabbed : public BasePop {
public:
    eng::Widget<CustomToggleGroup> m_Tabs{this, "Tabs"};
    eng::Widget<Page> m_First{this, "First"};
    eng::Widget<eng::Node> m_Pages{this, "Pages"};
    // What Shown returned at the moment the group called the form's listener, which tells whether
    // the pages had changed by then.
    std::string heard;

    // Page 0 is part of the template, pages 1 and 2 are two copies of LoadedPage. The numbers are
    // those that the tabs get in OnDisplay.
    void InitUI() override {
        RegisterSubForm(m_First.Get(), 0);
        LoadSubForm<Page>("LoadedPage", 1, m_Pages.Get());
        LoadSubForm<Page>("LoadedPage", 2, m_Pages.Get());
        BindTabsWithPages(m_Tabs.Get());
        // Set after the tabs were bound to the pages. The steps of ShowOnePageAtATime expect both
        // to work: the pages still follow a tap, and they have changed before this listener runs.
        m_Tabs->E_OnNotifyToggleOn = [this](CustomToggle*) { heard = Shown(); };
        // The group has no toggles yet at this point, and the test fails if it hands one out. That
        // is why the numbering waits until OnDisplay.
        m_Tabs->TogglesMap([](CustomToggle*) { ADD_FAILURE() << "tabs join later"; });
    }
    void OnDisplay() override {
        BasePop::OnDisplay();
        // The number is the place in the row, so Tab2 gets 2 and leads to the page registered as
        // 2. This has to come before the SetToggleOn below, which looks for a number.
        m_Tabs->TogglesMap([](CustomToggle* tab) { tab->SetToggleId(tab->node->Index()); });
        m_Tabs->SetToggleOn(0);
    }
    std::string Shown() const {
        std::string ids;
        // Hidden pages are not in this list. Two pages shown together would run into one text such
        // as "02", none gives an empty one.
        for (const Page* page : node->Below<Page>())
            ids += std::to_string(page->ID);
        return ids;
    }
};

// Writes down its hooks as they run. The trace is static, so it can still be read when the form
// has been released.
class Traced : public BasePop {
public:
    static inline std::string trace;

    void Preprocessing() override { BasePop::Preprocessing(), trace += "Preprocessing "; }
    void AddListeners() override {
        Listen("Tested", Bind<&Traced::Hear>(this));
        trace += "AddListeners ";
    }
    void InitData() override { trace += "InitData "; }
    void InitUI() override { BasePop::InitUI(), trace += "InitUI "; }
    void OnDisplay() override { BasePop::OnDisplay(), trace += "OnDisplay "; }
    void OnHide() override { BasePop::OnHide(), trace += "OnHide "; }
    void RemoveListeners() override { trace += "RemoveListeners "; }
    void Hear() { trace += "Hear "; }
};

}  // namespace

ENG_CLASS(Screen, BaseFullScreen)
ENG_CLASS(Pop, BasePop)
ENG_CLASS(EventPop, BaseEventPop)
ENG_CLASS(EarlyMaskPop, BasePop)
ENG_CLASS(TellingPop, BasePop)
ENG_CLASS(Page, SubBaseForms)
ENG_CLASS(Tabbed, BasePop)
ENG_CLASS(Traced, BasePop)

namespace {

// A form without a class behind its name, such as Traced, gets the class of that name. S differs
// from P in UIType=pop alone, and this ties it to the screen it opens over.
const char* const kTemplates = R"(
form Mask2Common: Image + CustomButton
object Button 40x40: Image + CustomButton
form A: Screen
form B: Screen
form C: Screen
form P: Pop
  Button CloseBtn
form Q: Pop
  Button CloseBtn
form S: Pop UIType=pop
  Button CloseBtn
form E: EventPop
  Button CloseBtn
form Traced
form M: EarlyMaskPop
  Button CloseBtn
form TellingPop
  Button CloseBtn
form LoadedPage: Page
form Tabbed
  Image PopFrame 600x400
    row Tabs at=t + CustomToggleGroup
      Image Tab{0-2} 100x60 + CustomToggle
    node Pages
      Page First
    node Counter + ResAdd
      Image resIcon
      Text resCount
)";

// It has what opens with the player's level.
std::string MainScreen() {
    const TestClient game;  // reads the tables
    std::string text = "form Screen\n";
    // Each table row for MainUI becomes a button at its path, so the screen has the nodes that the
    // table speaks of.
    for (const auto& row : Velmark::Core::XProto::ConfigService::Instance().UIWidgetsTableCfgList) {
        if (row.HostForms == "MainUI") text += "  Button " + row.WidgetPath + "\n";
    }
    return text;
}

// Visible forms, the last opened first, with a star at the one over the dimmed screen; then the way back.
std::string State() {
    std::string text;
    UIManager::Instance().MapOpenList([&](BaseForms* form) {
        // A form without a mask can't get a star. In "S* A | MainUI A+S" the form S lies over the
        // dimmed screen A, and the way back holds MainUI, then A together with its pop S.
        const auto masks = form->node->Below<CUI::View::Mask2Common>();
        text += form->TemplateName + (!masks.empty() && masks[0]->IsTop() ? "* " : " ");
    });
    text += "|";
    for (const FormsTree& entry : UIStackMgr::Instance().Entries()) {
        text += " " + entry.TemplateName;
        for (const FormsTree& pop : entry.Trees)
            text += "+" + pop.TemplateName;
    }
    return text;
}

void Do(const std::string& step) {
    // "back" has no space: find returns npos, adding 1 wraps to 0, and name becomes the whole
    // step, which that branch doesn't use.
    const std::string name = step.substr(step.find(' ') + 1);
    if (step == "back") {
        UIStackMgr::Instance().PopUIPrevious(UIType::FullScreen);
    } else if (step.starts_with("open ")) {
        UIManager::Instance().OpenUI(name);
    } else if (step.starts_with("close ")) {
        // Closes as a player would, by the button. The form must be open and have a CloseBtn,
        // since neither result is checked.
        UIManager::Instance().GetUIIfExist(name)->FindComponent<CustomButton>("CloseBtn")->Press();
    }
}

}  // namespace

TEST(Forms, CoverEachOtherAndComeBack) {
    using Steps = std::vector<std::pair<const char*, const char*>>;
    // Opening A over MainUI removes P for good, but E stays visible above both screens. S goes
    // into hiding with A and returns with it on the way back; opening it over B moves it from A to
    // B. A screen that is opened again while it is in the list moves to the end, "A B C" becoming
    // "B C A", instead of standing there twice. Going back from a single A leads to MainUI.
    // Closing P below Q leaves the star with Q.
    const Steps cases[] = {
        {{"open MainUI", "MainUI | MainUI"},
         {"open P", "P* MainUI | MainUI"},
         {"open E", "E* P MainUI | MainUI"},
         {"open A", "A E* | MainUI A"},
         {"open A", "A E* | MainUI A"},
         {"back", "MainUI E* | MainUI"}},
        {{"open MainUI", "MainUI | MainUI"},
         {"open A", "A | MainUI A"},
         {"open S", "S* A | MainUI A+S"},
         {"open B", "B | MainUI A+S B"},
         {"back", "S* A | MainUI A+S"},
         {"open S", "S* A | MainUI A+S"},
         {"open B", "B | MainUI A+S B"},
         {"open S", "S* B | MainUI A B+S"},
         {"close S", "B | MainUI A B"},
         {"back", "A | MainUI A"}},
        {{"open A", "A | A"}, {"open B", "B | A B"}, {"open C", "C | A B C"}, {"open A", "A | B C A"}},
        {{"open A", "A | A"}, {"back", "MainUI | MainUI"}},
        {{"open P", "P* |"}, {"open Q", "Q* P |"}, {"close Q", "P* |"}, {"close P", "|"}},
        {{"open P", "P* |"}, {"open Q", "Q* P |"}, {"close P", "Q* |"}, {"close Q", "|"}, {"open P", "P* |"}},
        {{"open P", "P* |"}, {"open Q", "Q* P |"}, {"close P", "Q* |"}, {"open P", "P* Q |"}},
        {{"open P", "P* |"}, {"open M", "M* P |"}, {"close M", "P* |"}},
    };
    const eng::TestFiles files{{"res/UI/forms.ui", kTemplates}, {"res/UI/MainUI.ui", MainScreen()}};
    for (const Steps& steps : cases) {
        // A new client for each case, so no form and no entry of the way back is left over from
        // the case before.
        TestClient client(1280, 720, files.Folder());
        for (const auto& [step, expected] : steps) {
            Do(step);
            EXPECT_EQ(State(), expected) << step;
        }
    }
}

TEST(Forms, RunTheirHooksInOrder) {
    const eng::TestFiles files{{"res/UI/forms.ui", kTemplates}};
    TestClient client(1280, 720, files.Folder());
    // Sends the event after the act, so "Hear" at the end shows whether the form is listening in
    // the state it was left in.
    const auto traceOf = [&](const std::function<void()>& act) {
        Traced::trace.clear();
        act();
        EventManager::Send("Tested");
        client.Frame();
        return Traced::trace;
    };
    const auto open = [] { UIManager::Instance().OpenUI("Traced"); };
    BaseForms* form = nullptr;
    EXPECT_EQ(traceOf(open), "Preprocessing AddListeners InitData InitUI OnDisplay Hear ");
    form = UIManager::Instance().GetUIIfExist("Traced");
    // Opening a form that is already visible runs none of its hooks.
    EXPECT_EQ(traceOf(open), "Hear ");
    // Hiding keeps the listeners, so a hidden form still hears the event. Opening it again then
    // needs OnDisplay but no second setup.
    EXPECT_EQ(traceOf([&] { form->Show(false); }), "OnHide Hear ");
    EXPECT_EQ(traceOf(open), "OnDisplay Hear ");
    // The event finds no listener any more, and a release does not pass through OnHide.
    EXPECT_EQ(traceOf([&] { form->ReleaseSelf(); }), "RemoveListeners ");
}

TEST(Forms, AreReportedWithoutAWayBack) {
    const eng::TestFiles files{
        {"res/UI/forms.ui", "form Lost: BaseFullScreen\nform Own: BaseFullScreen\n  node BackBtn"}};
    TestClient client(1280, 720, files.Folder());
    client.Open("Own");
    // Announced after Own has opened: its BackBtn counts as a way back, so the message is expected
    // for Lost alone.
    client.ExpectError("Lost has no way back");
    client.Open("Lost");
}

TEST(Forms, EndOnlyOnce) {
    const eng::TestFiles files{{"res/UI/forms.ui", kTemplates}};
    TestClient client(1280, 720, files.Folder());
    BaseForms* first = UIManager::Instance().OpenUI("E");
    first->ReleaseSelf();
    UIManager::Instance().OpenUI("E");
    // A late second end of the old form, while a new one of the same name is open. It must neither
    // close the new form nor tell the queue that its turn is over.
    first->ReleaseSelf();
    EXPECT_EQ(State(), "E* |");
    EXPECT_TRUE(UIPopEventManager::Instance().IsPlaying);

    int told = 0;
    UIManager::Instance().OpenUI<BasePop>("TellingPop")->OnCloseCallback = [&] { ++told; };
    Do("close TellingPop");
    EXPECT_EQ(told, 1);
}

TEST(Forms, ShowOnePageAtATime) {
    const eng::TestFiles files{{"res/UI/forms.ui", kTemplates}};
    TestClient client(1280, 720, files.Folder());
    Tabbed& form = *client.Open("Tabbed").Form<Tabbed>("Tabbed");
    // FormsToggle changes the page without the group's callback, so heard keeps its value. An
    // unknown number such as 9 hides all pages, and PopPreForm still finds the way back to 2.
    // Registering the shown page under a second number leaves it as it is. The tap on Tab1 comes
    // after its page was released: the tab is switched and the listener called, but there is
    // nothing to show.
    const struct {
        std::function<void()> act;
        const char* shown;
        const char* heard;  // by the form's own listener
    } steps[] = {
        {[] {}, "0", "0"},
        {[&] { client.Tap("Tab2"); }, "2", "2"},
        {[&] { form.FormsToggle(1); }, "1", "2"},
        {[&] { form.PopPreForm(); }, "2", "2"},
        {[&] { form.FormsToggle(9); }, "", "2"},
        {[&] { form.PopPreForm(); }, "2", "2"},
        {[&] { form.RegisterSubForm(form.GetSubForms(2), 7); }, "2", "2"},
        {[&] { form.HideSubForms(); }, "", "2"},
        {[&] { form.GetSubForms(1)->ReleaseSelf(), client.Tap("Tab1"); }, "", ""},
        {[&] { client.Tap("Tab0"); }, "0", "0"},
    };
    for (const auto& step : steps) {
        step.act();
        // The difference of the pointers is the position in the list and tells which step failed.
        EXPECT_EQ(form.Shown(), step.shown) << &step - steps;
        EXPECT_EQ(form.heard, step.heard) << &step - steps;
    }
}

TEST(Forms, LeaveOnlyTheirPictureBehind) {
    const eng::TestFiles files{{"res/UI/forms.ui", kTemplates}};
    TestClient client(1280, 720, files.Folder());
    Tabbed* form = client.Open("Tabbed").Form<Tabbed>("Tabbed");
    // Taken before the release, to compare with the place of the picture that stays.
    const eng::Vec3 place = form->FindTransform("Tab2")->Position();
    // Would run for a whole second and count on each update, so it shows whether the release also
    // ends animations on the form's nodes.
    eng::MoveXTo(form->FindTransform("Pages"), 100, 1).OnUpdate([] { ++Page::signsOfLife; });
    form->ReleaseSelf();
    // The reference becomes empty when the node is destroyed, and the last line of the test relies
    // on that.
    const eng::Ref<eng::Node> left = eng::Node::FindAnywhere("Tab2");
    ASSERT_TRUE(left && left->Get<eng::Image>());
    EXPECT_LT((left->Position() - place).Length(), 0.01f);

    // Starts from 0 only after the release. During the next 0.1 seconds frames, the event and the
    // animation could each raise it, and none may.
    Page::signsOfLife = 0;
    client.Run(0.1);
    EventManager::Send("Tested");
    EXPECT_EQ(Page::signsOfLife, 0);
    client.Run(0.2);
    // After 0.3 seconds in all, the picture is gone as well.
    EXPECT_FALSE(left);
}
