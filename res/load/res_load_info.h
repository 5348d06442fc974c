// What one caller asked for: a file or several.
#pragma once

#include <map>
#include <set>

#include "res/load/res_load_node.h"

namespace NS_Datalite {

class ResLoadInfo : public std::enable_shared_from_this<ResLoadInfo> {
public:
    using callback = eng::Callback<ResLoadInfo&>;

    std::map<std::string, std::shared_ptr<ResLoadNode>> nodeDict;  // what has arrived, by path
    std::shared_ptr<ResLoadNode> content;                          // the same when it is a single file
    bool loadFinished = false;
    bool unloaded = false;

    void Start(const std::vector<std::string>& pathArr, callback fn, PreLoadABRes preLoadABRes);

    // Gives back the bundles, which close when nobody else needs them. Objects in use stay, unless they are to go too.
    // Before the callback has run, this waits for its end.
    void Unload(bool unloadUsedObjects = false);

private:
    void OnNodeLoaded(const std::shared_ptr<ResLoadNode>& node);
    void Finish();
    void ExecUnload();

    callback m_Fn;
    std::set<std::string> m_Missing;
    bool m_Reported = false;
    bool m_DelayUnload = false;
    bool m_UnloadUsedObjects = false;
};

}  // namespace NS_Datalite
