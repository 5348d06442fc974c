// The game in tests, without window, sound and network: forms open with their real templates and tables, fingers press
// their real buttons, and an error line in the log fails the test.
//
//     TestClient client;
//     client.Open("GuildBuildUI").Type("NameInput", "星光").Tap("ConfirmBtn");
//     EXPECT_EQ(client.Sent<CS_GUILD_CREATE>().name(), "星光");
#pragma once

#include "engine/test/test_app.h"
#include "proto/proto_dic.h"
#include "ui/framework/ui_manager.h"

class TestClient : public eng::TestApp {
public:
    // With templates of the test's own when it names their folder.
    explicit TestClient(int width = 1280, int height = 720, const std::string& dataFolder = "");

    // As players start it: from the settings of this content server on.
    explicit TestClient(const std::string& contentServer);

    // Each waits until what it started has come to rest.
    TestClient& Open(const std::string& form);
    TestClient& Tap(const eng::Place& place);
    TestClient& Type(const std::string& input, std::string_view text);  // in place of what stood there
    virtual TestClient& Wait(double seconds);

    // What is open; none when it isn't visible.
    template <class T>
    T* Form(const std::string& name) {
        return UIManager::Instance().IsUIShow(name) ? dynamic_cast<T*>(UIManager::Instance().GetUIIfExist(name))
                                                    : nullptr;
    }

    // The first text on the node or below it. A failure when there is no such node.
    std::string Text(const std::string& name) const;
    bool Shows(const std::string& name) const;  // a node of that name is visible

    // The last message of that type to the server, which is given only once. A failure when there is none.
    template <class M>
    M Sent() {
        const auto message = TakeSent(M::descriptor());
        return message ? static_cast<const M&>(*message) : M();
    }

    // From the server. Handled when the call returns.
    TestClient& Receive(const google::protobuf::Message& message);

protected:
    virtual std::shared_ptr<google::protobuf::Message> TakeSent(MessageType type);

private:
    std::vector<std::shared_ptr<google::protobuf::Message>> m_Sent;
};
