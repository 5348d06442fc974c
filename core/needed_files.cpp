/*
 * Drives each download through Ask and OnFailed until it succeeds or its tries are used up; what
 * failed then waits in m_Missing for the player's OK. The File travels by value through the
 * callbacks and carries its own count of tries, so several downloads don't disturb each other.
 */
#include "core/needed_files.h"

#include "core/tool_kit.h"
#include "engine/base/random.h"
#include "net/web_request_util.h"
#include "ui/overlays/msg_center.h"

static constexpr int kTries = 3;
static constexpr float kFirstPause = 1;  // seconds; each further one is twice as long

void NeededFiles::Get(const std::string& url, const Reader& read) {
    Instance().Ask({url, read});
}

void NeededFiles::GetPastCaches(const std::string& url, const Reader& read) {
    Instance().Ask({.url = url, .read = read, .pastCaches = true});
}

void NeededFiles::Ask(File file) {
    ++file.tries;
    const eng::Owner owner = file.read.GetOwner();
    std::string url = file.url;
    // Added to a copy, so file.url stays bare and the next try doesn't append a second number.
    if (file.pastCaches) url += "?" + std::to_string(eng::Random::Shared().Range(0, 9999));
    WebRequestUtil::Get(url, {owner, [read = file.read](eng::WebRequest& request) { read(request.bytes); }},
                        {owner, [this, file] { OnFailed(file); }});
}

void NeededFiles::OnFailed(const File& file) {
    if (file.tries < kTries) {
        // 1 second after the first try, 2 after the second; a third failure goes to the alert.
        const float pause = kFirstPause * static_cast<float>(1 << (file.tries - 1));
        ToolKit::DelayCall(pause, {file.read.GetOwner(), [this, file] { Ask(file); }}, "", true);
        return;
    }
    // The count of tries is left out and starts at 0 again, which gives the file three more tries
    // after the OK.
    m_Missing.push_back({file.url, file.read, file.pastCaches});
    MsgCenter::ShowAlert(
        "部分游戏数据下载失败，请检查网络，点击确定重试。", [this](const eng::Value&) { AskAgain(); }, {}, 0, false);
}

void NeededFiles::AskAgain() {
    // The list is emptied first. If several alerts are open, the OK of a later one doesn't ask
    // again for the same files.
    for (const File& file : std::exchange(m_Missing, {}))
        Ask(file);
}
