#include "debug/screen_walk.h"

#include <chrono>
#include <set>
#include <thread>

#include "core/tool_kit.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/camera.h"
#include "engine/host/files.h"
#include "engine/input/input.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"
#include "ui/chrome/header_ui.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

namespace {

// Buttons that lead on from a screen. Those of the main screen are all tried.
constexpr std::pair<std::string_view, const char*> kWays[] = {
    {"GameBeginUI", "btnSelectServer"},        {"GameBeginUI", "BtnGongGao"},
    {"PlayerSettingPop", "ChangeNameBtn"},     {"PlayerSettingPop", "ChangeNickNameBtn"},
    {"PlayerSettingPop", "ChangeHeadIconBtn"},
};

class Walk {
public:
    Walk(eng::App& app, std::string folder) : m_App(app), m_Folder(std::move(folder)) {
        eng::Files::MakeFolder(m_Folder);
    }

    void PassIntro() {
        Await("the first screen", [] { return Button("SkipBtn") || IsOnTop("GameBeginUI"); });
        CustomButton* skip = Button("SkipBtn");
        if (!skip) return;
        Rest();
        Save("Intro");
        Tap(skip->node);
    }

    // The host logs in a new player first, and after each change of the account the next one of Accounts.txt.
    void LogIn() {
        Expect("BtnUserCenter");  // once the host has logged somebody in
        Rest();
        Look();
        Tap(Expect("ClickPlatBtn")->node);
    }

    void ChangeAccount() {
        TapAndRest("PlayerRoleHead");
        TapAndRest("BtnUser");
    }

    void MakeRole() {
        Await("the new role", [] { return IsOnTop("CreatRoleUI"); });
        Rest();
        Look();
        Tap(ToolKit::FindChildDeep(Top()->node, "Man"));
        Rest();
        TapAndRest("NextStepBtn");
        Save("CreatRoleUI2");
        Tap(Expect("BeginBtn")->node);
    }

    // The tutorial, the first tasks, and what they open.
    void TakeFirstSteps() {
        Await("the tutorial", [] { return IsOnTop(UIConst::NewGuideLinesUI); });
        Rest();
        Look();
        TapAndRest("BtnOnHook");
        TapAndRest("BtnTaskGo");
        for (const char* hint : {"FirstTask", "SecondTask"}) {
            CustomButton* done = Expect("BtnTaskOver");
            AwaitFreeView();
            Save(hint);
            Visit(done);
        }
        AwaitFreeView();
        Save("NewPlayer");
    }

    // What the game has to tell at first lies before the main screen.
    void VisitAll() {
        Await("the main screen", [] { return UIManager::Instance().IsUIShow(UIConst::MainUI); });
        Rest();
        while (!IsOnTop(UIConst::MainUI)) {
            Look();
            Close();
        }
        Look();
        for (const eng::Node* part : {HeaderUI::Instance->node, Top()->node}) {
            for (const eng::Ref<CustomButton>& button : Buttons(part)) {
                if (button && button->node->ActiveInTree()) Visit(button.Get());
            }
        }
    }

    // On the main screen, of which only the room was left.
    void TouchFigures() {
        TapAndRest("AvatarBtn");
        for (const auto& [feet, toHead] : {std::pair("Center1", 540.f), {"Center2", 140.f}})
            Tap(PixelOf(ToolKit::FindChildDeep(Top()->node, feet), {0, toHead, 0}));
        Rest();
        Rest();
        Save("Room");
        TapAndRest("BtnHideUI");
    }

    // Passing it leaves lines of the error level in the log, so the walk ends before it.
    void SeeRealNameCheck() {
        Await("the real-name check", [] { return IsOnTop(UIConst::GameRealNamePop); });
        Rest();
        Look();
    }

    // False when there is one already.
    bool Save(const std::string& screen) {
        if (!m_Saved.insert(screen).second) return false;
        eng::Files::Write(eng::Format("{}/{}.png", m_Folder, screen), eng::Screen::Capture()->EncodePng());
        return true;
    }

private:
    // The picture of the topmost form, and what it leads to.
    void Look() {
        const std::string name = Top()->TemplateName;
        if (name == "SystemOpenUI") return Watch();
        AwaitFreeView();
        if (!Save(name)) return;
        for (const auto& [form, way] : kWays) {
            if (form == name) Visit(Expect(way));
        }
    }

    // The news of a system takes its time, and goes by itself.
    void Watch() {
        Rest();
        Rest();
        Save("SystemOpenUI");
    }

    void AwaitFreeView() {
        Await("a free view", [] { return !Shows("ToastTop") && !Shows("LoadingTips"); });
    }

    // A button that opens nothing has only something to say.
    void Visit(CustomButton* button) {
        constexpr int kAnswered = 45;
        const eng::Ref<BaseForms> before = Top();
        Tap(button->node);
        if (!Await(kAnswered, [&] { return Top() != before.Get(); })) return;
        do {  // one may bring the next
            Rest();
            Look();
            Close();
        } while (Top() != before.Get());
    }

    // By its button, or by a tap beside it.
    void Close() {
        const eng::Ref<BaseForms> form = Top();
        const std::string name = form->TemplateName;
        const eng::Node* close = form->node->Get<BaseFullScreen>() ? Expect("BackBtn")->node : nullptr;
        for (const eng::Ref<CustomButton>& button : Buttons(form->node)) {
            if (button->node->name == "CloseBtn") close = button->node;
        }
        if (!eng::Input::Locked()) close ? Tap(close) : Tap(eng::Vec2(1, 1));
        Await("the end of " + name, [&] { return Top() != form.Get(); });
        Rest();
    }

    void TapAndRest(const std::string& name) {
        Tap(Expect(name)->node);
        Rest();
    }

    static eng::Vec2 PixelOf(const eng::Node* node, eng::Vec3 fromMiddle = {}) {
        const eng::Vec3 place = node->ToWorld(eng::Vec3(node->LocalRect().Center()) + fromMiddle);
        return eng::Canvas::Of(node)->SeenBy()->WorldToScreen(place).Xy();
    }

    void Tap(const eng::Node* node) {
        const eng::Vec2 pixel = PixelOf(node);
        const eng::Graphic* touched = eng::HitTest(pixel).graphic;
        if (!touched || !touched->node->IsBelow(node))
            eng::LogError("{} is covered by {}", node->Path(), touched ? touched->node->Path() : "nothing");
        Tap(pixel);
    }

    void Tap(eng::Vec2 pixel) {
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Began);
        Frame();
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Ended);
        Frame();
    }

    // The server needs real time for its answers.
    void Frame() {
        constexpr double kFrame = 1.0 / 30;
        m_App.RunFrame(kFrame);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }

    // Until what moves has come to its place.
    void Rest() {
        constexpr int kMoves = 20;
        for (int i = 0; i < kMoves; ++i)
            Frame();
    }

    bool Await(int frames, const std::function<bool()>& condition) {
        for (; frames > 0 && !condition(); --frames)
            Frame();
        return frames > 0;
    }

    void Await(const std::string& what, const std::function<bool()>& condition) {
        constexpr int kPatience = 2000;
        if (!Await(kPatience, condition)) throw eng::Error("the walk waited in vain for " + what);
    }

    static BaseForms* Top() {
        BaseForms* top = nullptr;
        UIManager::Instance().MapOpenList([&](BaseForms* form) { top = top ? top : form; });
        return top;
    }
    static bool IsOnTop(std::string_view form) { return Top() && Top()->TemplateName == form; }

    static bool Shows(std::string_view overlay) {
        for (const eng::Node* layer : {UINodesManager::T3UIRoot(), UINodesManager::T4UIRoot()}) {
            const eng::Node* found = layer->Find(overlay);
            if (found && !found->Below<eng::Graphic>().empty()) return true;
        }
        return false;
    }

    static std::vector<eng::Ref<CustomButton>> Buttons(const eng::Node* below) {
        const auto buttons = below->Below<CustomButton>();
        return {buttons.begin(), buttons.end()};
    }

    CustomButton* Expect(const std::string& name) {
        Await(name, [&] { return Button(name); });
        return Button(name);
    }

    // The topmost one that is visible.
    static CustomButton* Button(std::string_view name) {
        if (!UINodesManager::UIRoot()) return nullptr;
        CustomButton* found = nullptr;
        for (CustomButton* button : UINodesManager::UIRoot()->Below<CustomButton>()) {
            if (button->node->name == name) found = button;
        }
        return found;
    }

    eng::App& m_App;
    std::string m_Folder;
    std::set<std::string> m_Saved;
};

}  // namespace

bool WalkThroughScreens(eng::App& app, const std::string& pictureFolder) {
    Walk walk(app, pictureFolder);
    try {
        walk.PassIntro();
        walk.LogIn();
        walk.MakeRole();
        walk.TakeFirstSteps();
        walk.ChangeAccount();
        walk.LogIn();
        walk.VisitAll();
        walk.TouchFigures();
        walk.ChangeAccount();
        walk.SeeRealNameCheck();
        return true;
    } catch (const eng::Error& error) {
        eng::LogError("the walk through the screens ended early: {}", error.what());
        walk.Save("End");
        return false;
    }
}
