/*
 * Gives each request a ResLoadInfo of its own; Init has to come first, because those requests go
 * through the DownLoadManager instance it creates.
 */
#include "res/load/data_lite.h"

#include "res/load/down_load_manager.h"

namespace NS_Datalite {

void DataLite::Init() {
    DownLoadManager::Init();
}

std::shared_ptr<ResLoadInfo> DataLite::LoadList(const std::vector<std::string>& path, ResLoadInfo::callback fn,
                                                PreLoadABRes preLoadABRes) {
    auto info = std::make_shared<ResLoadInfo>();
    info->Start(path, std::move(fn), preLoadABRes);
    return info;
}

}  // namespace NS_Datalite
