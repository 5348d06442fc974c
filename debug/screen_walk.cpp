#include "debug/screen_walk.h"

#include <chrono>
#include <set>
#include <thread>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/camera.h"
#include "engine/host/files.h"
#include "engine/input/input.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"
#include "game/account/host_message_bridge.h"
#include "ui/chrome/header_ui.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

namespace {

constexpr const char* kRichAccount = "32";  // has a lot of everything
constexpr const char* kNewAccount = "1001";

// Buttons that lead on from a screen. Those of the main screen are all tried.
constexpr std::pair<std::string_view, const char*> kWays[] = {
    {"GameBeginUI", "btnSelectServer"},
    {"PlayerSettingPop", "ChangeNameBtn"},
    {"PlayerSettingPop", "ChangeNickNameBtn"},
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

    void LogIn(const std::string& account) {
        Expect("BtnUserCenter");  // once the host has logged somebody in
        Rest();
        Look();
        constexpr int kAccounts = 3;
        for (int i = 0; i < kAccounts && HostMessageBridge::orvoplat_uid != account; ++i)
            TapAndRest("BtnUserCenter");
        Await("account " + account, [&] { return HostMessageBridge::orvoplat_uid == account; });
        Tap(Expect("ClickPlatBtn")->node);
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

    // From the main screen, on which only the room was left.
    void Leave() {
        Save("Room");
        TapAndRest("BtnHideUI");
        TapAndRest("PlayerRoleHead");
        TapAndRest("BackGameBtn");
        TapAndRest("ConfirmBtn");
    }

    void MakeRole() {
        Await("the new role", [] { return IsOnTop("CreatRoleUI"); });
        Rest();
        Look();
        TapAndRest("NextStepBtn");
        Save("CreatRoleUI2");
        Tap(Expect("BeginBtn")->node);
        Await("the new player's main screen", [] { return UIManager::Instance().IsUIShow(UIConst::MainUI); });
        constexpr int kGreetings = 3;
        for (int i = 0; i < kGreetings; ++i)
            Rest();
        Save("NewPlayer");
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
        Await("a free view of " + name, [] { return !Shows("ToastTop") && !Shows("LoadingTips"); });
        if (!Save(name)) return;
        for (const auto& [form, way] : kWays) {
            if (form == name) Visit(Expect(way));
        }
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
        close ? Tap(close) : Tap(eng::Vec2(1, 1));
        Await("the end of " + name, [&] { return Top() != form.Get(); });
        Rest();
    }

    void TapAndRest(const std::string& name) {
        Tap(Expect(name)->node);
        Rest();
    }

    void Tap(const eng::Node* node) {
        const eng::Camera* camera = eng::Canvas::Of(node)->SeenBy();
        const eng::Vec2 pixel = camera->WorldToScreen(node->ToWorld(eng::Vec3(node->LocalRect().Center()))).Xy();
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
        walk.LogIn(kRichAccount);
        walk.VisitAll();
        walk.Leave();
        walk.LogIn(kNewAccount);
        walk.MakeRole();
        return true;
    } catch (const eng::Error& error) {
        eng::LogError("the walk through the screens ended early: {}", error.what());
        walk.Save("End");
        return false;
    }
}
