// Loads packaged files: bundles of assets, and plain files by their address.
//
//     DataLite::LoadOne(path, {this, [this](ResLoadInfo& info) {
//         if (info.content->success) ShowPicture(info.content->AssetBundle()->Load<Texture>(m_Name));
//         info.Unload();  // what is in use stays
//     }});
#pragma once

#include "res/load/res_load_info.h"

namespace NS_Datalite {

class DataLite {
public:
    static void Init();  // once, before the first load

    // Calls back once, in a later frame, when all files have arrived or failed.
    static std::shared_ptr<ResLoadInfo> LoadList(const std::vector<std::string>& path, ResLoadInfo::callback fn,
                                                 PreLoadABRes preLoadABRes = PreLoadABRes::No);
    static std::shared_ptr<ResLoadInfo> LoadOne(const std::string& path, ResLoadInfo::callback fn,
                                                PreLoadABRes preLoadABRes = PreLoadABRes::No) {
        return LoadList({path}, std::move(fn), preLoadABRes);
    }
};

}  // namespace NS_Datalite
