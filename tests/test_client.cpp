#include "tests/test_client.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/game_set.h"
#include "engine/host/files.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input_field.h"
#include "game/account/player_role_info.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_manager.h"
#include "tools/packaged_game.h"
#include "ui/framework/ui_nodes_manager.h"

namespace {

constexpr double kRest = 0.4;  // longer than forms and buttons move

// In every test of a program that has a client.
const bool s_ReportsWrongTypes = GEvent::reportsWrongTypes = true;

// Tables never change, so one reading serves all tests of a program.
void LoadTables() {
    // The static is initialised at the first call only. The comma operator runs the loading and
    // then gives the variable a value to hold.
    static const bool loaded = (LoadPackagedTables(), true);
    static_cast<void>(loaded);
}

// Buttons sound in tests with a folder of their own, too.
void LendSounds() {
    const std::string folder = eng::Files::DataFolder() + "/Audio";
    if (!std::filesystem::exists(folder)) std::filesystem::create_directory_symlink(PACKAGED_DATA "/Audio", folder);
}

// Searches depth first, in child order, and leaves out inactive children with all that is below
// them. "Res2/addBtn" looks for an active Res2 at any depth and takes the rest as a path from
// there.
eng::Node* FindVisible(eng::Node* below, const std::string& nameOrPath) {
    for (eng::Node* child : below->Children()) {
        if (!child->ActiveSelf()) continue;
        const size_t slash = nameOrPath.find('/');
        if (child->name == nameOrPath.substr(0, slash)) {
            eng::Node* found = slash == std::string::npos ? child : child->Find(nameOrPath.substr(slash + 1));
            // The path may lead through inactive nodes, so the target is checked on its own. When
            // it isn't visible the search goes on, as another node of that name may have one that
            // is.
            if (found && found->ActiveInTree()) return found;
        }
        if (eng::Node* found = FindVisible(child, nameOrPath)) return found;
    }
    return nullptr;
}

// On the topmost form that has one.
eng::Node* FindVisible(const std::string& nameOrPath) {
    if (!UINodesManager::UIRoot()) return nullptr;
    if (!UINodesManager::UIRoot()->ActiveSelf()) {  // a battle has its own canvas
        eng::Node* canvas = eng::Node::FindAnywhere("CanvasFightUI");
        return canvas ? FindVisible(canvas, nameOrPath) : nullptr;
    }
    for (eng::Node* layer :
         {UINodesManager::T4UIRoot(), UINodesManager::T3UIRoot(), UINodesManager::T2UIRoot(),
          UINodesManager::TopUIRoot(), UINodesManager::MiddleUIRoot(), UINodesManager::NormalUIRoot()}) {
        // From the last child to the first, since the last one counts as topmost.
        for (int i = layer->ChildCount() - 1; i >= 0; --i) {
            eng::Node* form = layer->Child(i);
            if (!form->ActiveSelf()) continue;
            // A form itself matches by its bare name only. A path has to start at a node below the
            // form.
            if (form->name == nameOrPath) return form;
            if (eng::Node* found = FindVisible(form, nameOrPath)) return found;
        }
    }
    return nullptr;
}

}  // namespace

TestClient::TestClient(int width, int height, const std::string& dataFolder)
    : TestApp(width, height, {.dataFolder = dataFolder.empty() ? PACKAGED_DATA : dataFolder}) {
    GameSet::mPlat = GameSet::e_Platform::None;
    GameSet::HotConfigPath = "file:content/" + GameSet::GameVersion + "/";
    GameSet::ServerPortList = GameSet::HotConfigPath + "IPaPortList.xml";
    PlayerRoleInfo::Clear();  // it outlasts the client of the test before
    LoadTables();
    PrepareGame();
    LendSounds();
    // LendSounds comes before this, so the Audio folder is in place when the sound manager starts.
    SoundManager::Instance().Init(eng::Bind<&CorePlugins::LoadWwiseConfig>(&CorePlugins::Instance()));
    WaitFor([] { return DataAccess::loginModel; });
    // Most folders of the tests' own have no effect for touches.
    if (!std::filesystem::exists(eng::Files::DataFolder() + "/Android"))
        Destroy(eng::Node::FindAnywhere("UI_ClickEffect_Pool"));
    // Set last, so m_Sent holds nothing from the time before the login model was there.
    NetManager::Instance->standIn = [this](const google::protobuf::Message& message) {
        // New() makes an empty message of the same concrete type and CopyFrom fills it, so the
        // record doesn't depend on how long the sender keeps its own.
        m_Sent.emplace_back(message.New())->CopyFrom(message);
    };
}

TestClient& TestClient::Receive(const google::protobuf::Message& message) {
    const int protoId = ProtoDic::GetProtoIdByProtoType(message.GetDescriptor());
    // Goes in as id and bytes, so the handlers get a message that has been through serialization,
    // not the test's own object.
    NetManager::DispatchProto(protoId, message.SerializeAsString());
    return Wait(kRest);
}

std::shared_ptr<google::protobuf::Message> TestClient::TakeSent(MessageType type) {
    const auto last = std::find_if(m_Sent.rbegin(), m_Sent.rend(),
                                   [&](const auto& message) { return message->GetDescriptor() == type; });
    if (last == m_Sent.rend()) {
        ADD_FAILURE() << "no " << NameOf(type) << " was sent";
        return nullptr;
    }
    auto taken = *last;
    // The base of a reverse iterator lies one element further on. For the last of three messages
    // last.base() is end(), and only std::next(last).base() is index 2, the message itself. Older
    // ones of the type stay for later calls.
    m_Sent.erase(std::next(last).base());
    return taken;
}

TestClient::TestClient(const std::string& contentServer)
    : TestApp(1280, 720, {.dataFolder = PACKAGED_DATA, .firstScene = "GameRoot"}) {
    GameSet::GameCosBrowserPath = contentServer;
}

TestClient& TestClient::Open(const std::string& form) {
    UIManager::Instance().OpenUI(form);
    return Wait(kRest);
}

TestClient& TestClient::Tap(const eng::Place& place) {
    const auto* name = std::get_if<std::string>(&place);
    const eng::Node* node = name ? FindVisible(*name) : nullptr;
    // A name becomes the full path of the visible node, so the tap goes to the one FindVisible
    // chose. Other kinds of places, and names it doesn't find, are passed on as they are.
    TestApp::Tap(node ? node->Path() : place);
    return Wait(kRest);
}

TestClient& TestClient::Type(const std::string& input, std::string_view text) {
    eng::Node* node = FindVisible(input);
    auto* field = node ? node->Get<eng::InputField>() : nullptr;
    // Throws where Text only records a failure, as there would be nothing to type into.
    if (!field) throw eng::Error("there is no input field " + input);
    Tap(input);
    field->SetText("");
    TestApp::Type(text);
    return *this;
}

TestClient& TestClient::Wait(double seconds) {
    // Open, Tap and Receive wait through this virtual method, so an override changes their waiting
    // too.
    Run(seconds);
    return *this;
}

std::string TestClient::Text(const std::string& name) const {
    const eng::Node* node = FindVisible(name);
    if (!node) ADD_FAILURE() << "there is no " << name;
    const auto texts = node ? node->Below<eng::TextBase>() : std::vector<eng::TextBase*>();
    // A node without any text gives the same empty string as a missing node, but no failure.
    return texts.empty() ? "" : texts.front()->GetText();
}

bool TestClient::Shows(const std::string& name) const {
    return FindVisible(name);
}
