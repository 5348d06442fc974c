// Files and pictures from web servers and from the packaged data folder.
//
//     WebRequestUtil::Get(address, Bind<&LoginModel::ReadServers>(this));  // void ReadServers(eng::WebRequest&
//     request)
#pragma once

#include <memory>
#include <string>

#include "engine/host/web_request.h"

class WebRequestUtil {
public:
    using Done = eng::Callback<eng::WebRequest&>;

    // One of the two comes once, in a later frame. An answer that done can't read (it raises an error) counts as
    // failed.
    static void Get(const std::string& url, const Done& done, const eng::Callback<>& failed = {});
    static void GetTexture(const std::string& url, const eng::Callback<const std::shared_ptr<eng::Texture>&>& done,
                           const eng::Callback<>& failed = {});

    // Whether the request failed. Then the console tells all that is known.
    static bool ReportUWRException(const eng::WebRequest& uwr);
};
