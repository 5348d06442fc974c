// How forms come, cover each other, and go.
#include "ui/framework/base_forms.h"

#include <gmock/gmock.h>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/framework/base_event_pop.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/mask2_common.h"

namespace {

class Screen : public BaseFullScreen {
    void SetHeaderUI() override {}
};
class Pop : public BasePop {};
class EventPop : public BaseEventPop {};
class StackedPop : public BasePop {
    void Preprocessing() override {
        BasePop::Preprocessing();
        UIType = UIType::Pop;
    }
};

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
ENG_CLASS(StackedPop, BasePop)
ENG_CLASS(Traced, BasePop)

namespace {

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
form S: StackedPop
  Button CloseBtn
form E: EventPop
  Button CloseBtn
form Traced
)";

// It has what opens with the player's level.
std::string MainScreen() {
    const TestClient game;  // reads the tables
    std::string text = "form Screen\n";
    for (const auto& row : Velmark::Core::XProto::ConfigService::Instance().UIWidgetsTableCfgList) {
        if (row.HostForms == "MainUI") text += "  Button " + row.WidgetPath + "\n";
    }
    return text;
}

// Visible forms, the last opened first, with a star at the one over the dimmed screen; then the way back.
std::string State() {
    std::string text;
    UIManager::Instance().MapOpenList([&](BaseForms* form) {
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
    const std::string name = step.substr(step.find(' ') + 1);
    if (step == "back") {
        UIStackMgr::Instance().PopUIPrevious(UIType::FullScreen);
    } else if (step.starts_with("open ")) {
        UIManager::Instance().OpenUI(name);
    } else if (step.starts_with("close ")) {
        UIManager::Instance().GetUIIfExist(name)->FindComponent<CustomButton>("CloseBtn")->Press();
    }
}

}  // namespace

TEST(Forms, CoverEachOtherAndComeBack) {
    using Steps = std::vector<std::pair<const char*, const char*>>;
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
         {"close S", "A | MainUI A"}},
        {{"open A", "A | A"}, {"open B", "B | A B"}, {"open C", "C | A B C"}, {"open A", "A | B C A"}},
        {{"open A", "A | A"}, {"back", "MainUI | MainUI"}},
        {{"open P", "P* |"}, {"open Q", "Q* P |"}, {"close Q", "P* |"}, {"close P", "|"}},
        {{"open P", "P* |"}, {"open Q", "Q* P |"}, {"close P", "Q* |"}, {"close Q", "|"}, {"open P", "P* |"}},
    };
    const eng::TestFiles files{{"res/UI/forms.ui", kTemplates}, {"res/UI/MainUI.ui", MainScreen()}};
    for (const Steps& steps : cases) {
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
    EXPECT_EQ(traceOf(open), "Hear ");
    EXPECT_EQ(traceOf([&] { form->Show(false); }), "OnHide Hear ");
    EXPECT_EQ(traceOf(open), "OnDisplay Hear ");
    EXPECT_EQ(traceOf([&] { form->ReleaseSelf(); }), "RemoveListeners ");
}
