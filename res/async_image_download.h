// Shows pictures from web addresses. Each is fetched once per run and kept in a folder that is emptied at every start.
//
//     CorePlugins::Instance().asyncImageDownload->SetAsyncImage(url, m_Photo.Get(), {},
//     Bind<&PhotoUI::ShowRetry>(this));
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/callback.h"
#include "engine/scene/component.h"

namespace eng {
class Image;
class Texture;
}  // namespace eng

class AsyncImageDownload final : public eng::Component {
public:
    // Calls one of the two: afterAction when the picture is shown, failed when it can't be had or isn't wanted any
    // more, because the image is gone or was given another address.
    void SetAsyncImage(const std::string& url, eng::Image* image, const eng::Callback<>& afterAction = {},
                       const eng::Callback<>& failed = {});

    void DownloadImage(const std::string& url, eng::Image* image);  // anew, even if it is kept

    static std::string ImagePath();  // the folder
    static void CleanFiles();

    void OnStart() override;
    void OnDestroy() override { CleanFiles(); }

private:
    struct Wish {
        int number;
        eng::Ref<eng::Image> image;
    };

    int Want(eng::Image* image);
    eng::Ref<eng::Image> TakeWish(int number);

    std::vector<Wish> m_Wishes;  // the newest of each image
    int m_LastWish = 0;
};
