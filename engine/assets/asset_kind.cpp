/*
 * Keeps the table that leads from an extension to the kinds that read it, and the list of finders.
 * Both fill themselves through the constructors of AssetKind and AssetFinder, and Of and All look
 * things up there.
 */
#include "engine/assets/asset_kind.h"

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/host/files.h"

namespace eng {
namespace {

using Table = std::map<std::string_view, std::vector<const AssetKind*>>;

// Made on first use, so static kinds in other files can register in whatever order they are
// constructed.
Table& Kinds() {
    static Table kinds;
    return kinds;
}

std::vector<AssetFinder::Find>& Finders() {
    static std::vector<AssetFinder::Find> finders;
    return finders;
}

std::shared_ptr<TextAsset> ReadText(const AssetFile& file) {
    auto asset = std::make_shared<TextAsset>();
    asset->text = file.Bytes();
    return asset;
}
const AssetKind s_EveryOther("", &ReadText, AssetThread::Any);

}  // namespace

AssetKind::AssetKind(std::string_view extension, const std::type_info& type,
                     std::function<std::shared_ptr<Asset>(const AssetFile&)> read, AssetThread thread)
    : extension(extension), type(type), read(std::move(read)), thread(thread) {
    // The table keeps this pointer and a view of the extension, so both must live as long as it
    // does.
    Kinds()[extension].push_back(this);
}

const std::vector<const AssetKind*>& AssetKind::Of(std::string_view extension) {
    const auto found = Kinds().find(extension);
    return found != Kinds().end() ? found->second : Kinds()[""];
}

AssetFinder::AssetFinder(Find find) {
    Finders().push_back(find);
}
const std::vector<AssetFinder::Find>& AssetFinder::All() {
    return Finders();
}

std::string_view AssetFile::Stem() const {
    return std::string_view(name).substr(0, name.size() - Extension().size());
}

std::string_view AssetFile::Extension() const {
    const size_t dot = name.rfind('.');
    const size_t slash = name.rfind('/');
    // A dot before the last slash belongs to a folder: "res/v1.2/readme" has no extension.
    if (dot == std::string::npos || (slash != std::string::npos && dot < slash)) return {};
    return std::string_view(name).substr(dot);
}

std::string AssetFile::Bytes() const {
    auto bytes = Files::Read(path);
    if (!bytes) throw Error(Format("{} can't be read", name));
    return std::move(*bytes);
}

}  // namespace eng
