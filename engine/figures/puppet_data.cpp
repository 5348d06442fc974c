/*
 * Makes the parts of a puppet available as assets of their own. FindPart judges by the requested
 * type and the path, loads the puppet that holds the part, and hands it to one of the helpers. The
 * motion and expression lists are built anew for each request, while a clip is the very object
 * that the puppet holds. A null result means that there is no such part.
 */
#include "engine/figures/puppet_data.h"

#include <algorithm>

#include "engine/assets/asset_store.h"

namespace eng {

// The reader also calls this while it is still adding layers, and relies on finding only those
// above the present line.
int PuppetData::FindLayer(std::string_view layer) const {
    const auto found =
        std::find_if(layers.begin(), layers.end(), [layer](const PuppetLayer& one) { return one.name == layer; });
    return found == layers.end() ? -1 : static_cast<int>(found - layers.begin());
}

namespace {

std::shared_ptr<Asset> MotionsOf(const PuppetData& data) {
    auto list = std::make_shared<PuppetMotionList>();
    // Only the name is filled in; the number stays 0.
    for (const auto& clip : data.motions)
        list->motions.push_back({clip->name + ".fade"});
    return list;
}

std::shared_ptr<Asset> ExpressionsOf(const PuppetData& data) {
    auto list = std::make_shared<PuppetExpressionList>();
    for (const PuppetData::Expression& expression : data.expressions)
        list->expressions.push_back(expression.name);
    return list;
}

std::shared_ptr<Asset> MotionOf(const PuppetData& data, std::string_view name) {
    const auto found = std::find_if(data.motions.begin(), data.motions.end(),
                                    [name](const std::shared_ptr<Clip>& clip) { return clip->name == name; });
    return found == data.motions.end() ? nullptr : *found;
}

std::shared_ptr<PuppetData> Load(std::string_view path) {
    AssetStore& store = AssetStore::Instance();
    const AssetSource source = store.Find(path, typeid(PuppetData));
    // The static cast relies on the search above having asked for PuppetData.
    return source.kind ? std::static_pointer_cast<PuppetData>(store.Load(source)) : nullptr;
}

// Live2D/x/x.fadeMotionList, Live2D/x/x.expressionList and Live2D/x/motions/<name> all stand in Live2D/x/x.puppet.
std::shared_ptr<Asset> FindPart(std::string_view path, const std::type_info& type) {
    constexpr std::string_view kMotions = ".fadeMotionList", kExpressions = ".expressionList", kFolder = "/motions/";
    if (type == typeid(PuppetMotionList) && path.ends_with(kMotions)) {
        const auto data = Load(path.substr(0, path.size() - kMotions.size()));
        return data ? MotionsOf(*data) : nullptr;
    }
    if (type == typeid(PuppetExpressionList) && path.ends_with(kExpressions)) {
        const auto data = Load(path.substr(0, path.size() - kExpressions.size()));
        return data ? ExpressionsOf(*data) : nullptr;
    }
    const size_t folder = path.rfind(kFolder);
    if (type != typeid(Clip) || folder == std::string_view::npos) return nullptr;
    const std::string_view puppet = path.substr(0, folder);
    // Live2D/cat/motions/idle leads to the puppet Live2D/cat/cat and the clip idle. If the folder
    // has no slash, rfind gives npos, and adding 1 wraps to 0, so the whole name is repeated.
    const auto data = Load(std::string(puppet) + "/" + std::string(puppet.substr(puppet.rfind('/') + 1)));
    return data ? MotionOf(*data, path.substr(folder + kFolder.size())) : nullptr;
}
const AssetFinder s_Parts(&FindPart);

}  // namespace
}  // namespace eng
