// A file on its way or arrived. Those who ask for it while it is on its way share it.
#pragma once

#include "engine/assets/bundle.h"
#include "engine/host/web_request.h"

namespace NS_Datalite {

enum class PreLoadABRes { No, Yes };  // whether all assets of a bundle are loaded before it counts as arrived

class ResLoadNode {
public:
    using loadCallBack = eng::Callback<const std::shared_ptr<ResLoadNode>&>;

    ResLoadNode(std::string path, PreLoadABRes preLoadABRes);

    const std::string path;
    const bool isABFile;  // a bundle; everything else is a plain file
    const PreLoadABRes preLoadABRes;
    bool success = false;
    std::vector<loadCallBack> fn;  // of all who wait for it
    int useCount = 1;

    // The bundle. None, with an error line, when it didn't load.
    eng::Ref<eng::Bundle> AssetBundle() const;

    // All its assets, the one called like the bundle first. Empty unless they were asked for.
    eng::AssetList preLoadObjectArr;
    template <class T>
    std::vector<std::shared_ptr<T>> GetPreloadObject() const {
        std::vector<std::shared_ptr<T>> found;
        for (const auto& asset : preLoadObjectArr) {
            if (auto typed = std::dynamic_pointer_cast<T>(asset)) found.push_back(std::move(typed));
        }
        return found;
    }

    // The content of a plain file.
    const std::string& Bytes() const { return www->bytes; }
    const std::string& Text() const { return www->bytes; }
    std::shared_ptr<eng::WebRequest> www;

    void Join(const ResLoadNode& node);
    void Unload(bool unloadUsedObjects);
};

}  // namespace NS_Datalite
