/*
 * Fills images from cached files or from the web. Want gives each request of an image a number,
 * and that number travels into the callbacks in place of the image. When a picture arrives,
 * TakeWish trades the number for the image, or for nothing if the image has gone or has asked
 * again since.
 */
#include "res/async_image_download.h"

#include "core/log.h"
#include "engine/host/files.h"
#include "engine/ui/image.h"
#include "net/web_request_util.h"

using TexturePtr = std::shared_ptr<eng::Texture>;

// FNV-1a over the bytes of the address, wrapping at 32 bits and printed as a signed number: "a"
// hashes to 3826002220 and gives the name -468965076.
static std::string CacheFile(const std::string& url) {
    uint32_t hash = 2166136261;
    for (const char c : url)
        hash = (hash ^ static_cast<uint8_t>(c)) * 16777619;
    return AsyncImageDownload::ImagePath() + std::to_string(static_cast<int32_t>(hash));
}

static void ShowWhole(const TexturePtr& texture, eng::Image* image) {
    image->SetSprite(eng::Sprite::Whole(texture, {0, 0}));
    image->TakeNaturalSize();
}

void AsyncImageDownload::SetAsyncImage(const std::string& url, eng::Image* image, const eng::Callback<>& afterAction,
                                       const eng::Callback<>& failed) {
    // Taken before the file is read, so that an older download for this image loses its claim even
    // when the new picture comes from disk.
    const int wish = Want(image);
    const std::string path = CacheFile(url);
    const auto kept = eng::Files::Read(path);
    // A file that yields no texture falls through to the download, which writes the same path
    // again.
    if (const TexturePtr texture = kept ? eng::Texture::FromBytes(*kept) : nullptr) {
        const eng::Ref<eng::Image> wanting = TakeWish(wish);
        if (!wanting) return failed();
        ShowWhole(texture, wanting.Get());
        return afterAction();
    }
    const auto arrived = [=, this](const TexturePtr& texture) {
        const eng::Ref<eng::Image> wanting = TakeWish(wish);
        if (wanting) ShowWhole(texture, wanting.Get());
        wanting ? afterAction() : failed();
        // Written whether or not the image still wants it, so that the next request finds the
        // file.
        eng::Files::Write(path, texture->EncodeJpeg(100));
    };
    WebRequestUtil::GetTexture(url, {this, arrived}, failed);
}

void AsyncImageDownload::DownloadImage(const std::string& url, eng::Image* image) {
    const std::string path = CacheFile(url);
    Log::Info("downloading new image:{0}", path);
    const auto arrived = [=, this, wish = Want(image)](const TexturePtr& texture) {
        if (const eng::Ref<eng::Image> wanting = TakeWish(wish)) ShowWhole(texture, wanting.Get());
        eng::Files::Write(path, texture->EncodePng());
    };
    WebRequestUtil::GetTexture(url, {this, arrived});
}

int AsyncImageDownload::Want(eng::Image* image) {
    std::erase_if(m_Wishes, [&](const Wish& wish) { return !wish.image || wish.image == image; });
    m_Wishes.push_back({++m_LastWish, image});
    return m_LastWish;
}

eng::Ref<eng::Image> AsyncImageDownload::TakeWish(int number) {
    const auto found = std::ranges::find(m_Wishes, number, &Wish::number);
    if (found == m_Wishes.end()) return nullptr;
    // Copied first, because erasing ends the entry that found points to.
    const eng::Ref<eng::Image> image = found->image;
    m_Wishes.erase(found);
    return image;
}

std::string AsyncImageDownload::ImagePath() {
    return eng::Files::WritableFolder() + "/ImageCache/";
}

void AsyncImageDownload::CleanFiles() {
    for (const std::string& name : eng::Files::List(ImagePath())) {
        Log::RedInfo("delete file path {0}", ImagePath() + name);
        eng::Files::Delete(ImagePath() + name);
    }
}

void AsyncImageDownload::OnStart() {
    eng::Files::MakeFolder(ImagePath());
    CleanFiles();
}
