#include "net/web_request_util.h"

#include "engine/base/log.h"

bool WebRequestUtil::ReportUWRException(const eng::WebRequest& uwr) {
    if (uwr.error.empty() && !uwr.networkFailure && !uwr.httpError) return false;
    const auto flag = [](bool set) { return set ? "True" : "False"; };
    eng::LogError("commonUWRBack error {}", uwr.error);
    eng::Log(eng::LogLevel::Error, uwr.error);
    eng::Log(eng::LogLevel::Error, uwr.address);
    eng::LogError("uwr.isNetworkError {}", flag(uwr.networkFailure));
    eng::LogError("uwr.isHttpError {}", flag(uwr.httpError));
    eng::LogError("uwr.responseCode {}", uwr.status);
    return true;
}

void WebRequestUtil::Get(const std::string& url, const Done& done, const eng::Callback<>& failed) {
    std::make_shared<eng::WebRequest>(url)->Send([done, failed](eng::WebRequest& request) {
        const bool arrived = !ReportUWRException(request) && request.status == 200;
        if (!arrived || !done.CallSafely(request)) failed();
    });
}

void WebRequestUtil::GetTexture(const std::string& url, const eng::Callback<const std::shared_ptr<eng::Texture>&>& done,
                                const eng::Callback<>& failed) {
    std::make_shared<eng::WebRequest>(url)->Send([done, failed](eng::WebRequest& request) {
        const auto texture = ReportUWRException(request) ? nullptr : request.Picture();
        texture ? done(texture) : failed();
    });
}
