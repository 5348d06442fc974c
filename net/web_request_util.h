// Files and pictures from web servers and from the packaged data folder, and what goes to servers other than the
// game's. Answers come in a later frame.
//
//     WebRequestUtil::Get(address, Bind<&LoginModel::ReadServers>(this));  // void ReadServers(eng::WebRequest&
//     request)
#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/host/web_request.h"

namespace eng {
class Bundle;
class SoundFile;
}  // namespace eng

class WebRequestUtil {
public:
    using Done = eng::Callback<eng::WebRequest&>;
    using Texts = std::map<std::string, std::string>;  // by their names

    // One of the two is called. An answer that done can't read (it raises an error) counts as failed.
    static void Get(const std::string& url, const Done& done, const eng::Callback<>& failed = {});
    static void GetTexture(const std::string& url, const eng::Callback<const std::shared_ptr<eng::Texture>&>& done,
                           const eng::Callback<>& failed = {});

    // These call back when it is there.
    static void GetAssetBundle(const std::string& url, const eng::Callback<eng::Ref<eng::Bundle>>& done);
    static void GetAudioClip(const std::string& url, const eng::Callback<std::unique_ptr<eng::SoundFile>&>& done);

    // These two call back in any case.
    static void DownloadFile(const std::string& url, const std::string& downloadFilePathAndName, const Done& done);
    static void Post(const std::string& serverURL, const Texts& form, const Done& done);

    // These call back when the server has taken it.
    static void Post2(const std::string& serverURL, const std::string& jsonStr, const Done& done);
    static void UploadPic(const std::string& serverURL, const eng::Texture& tex, const Done& done,
                          const Texts& headerParams = {});
    static void UploadByPut(const std::string& url, const std::string& contentBytes, const Done& done,
                            const Texts& headerParams = {});

    // Whether the request failed. Then the console tells all that is known.
    static bool ReportUWRException(const eng::WebRequest& uwr);
};
