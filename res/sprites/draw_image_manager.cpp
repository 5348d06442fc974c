/*
 * Finds pictures by atlas and name, and builds image nodes from them. LoadAtlasSprite asks
 * GetAtals, which looks in m_AtlasManage and turns to LoadAtals for a name it hasn't met.
 * CreateImage and CreateMeasure get their picture the same way and hand it to LoadImage, which
 * makes the node.
 */
#include "res/sprites/draw_image_manager.h"

#include <cstdlib>

#include "core/log.h"
#include "engine/assets/assets.h"
#include "ui/framework/ui_nodes_manager.h"

std::shared_ptr<eng::Sprite> UIAtals::GetSprite(const std::string& name) const {
    auto sprite = m_Atlas->Find(name);
    if (!sprite) Log::Error("mainText name = {0} 不存在spritename == {1}", m_Atlas->texture->name, name);
    return sprite;
}

void UIAtals::SetSprite(eng::Image* image, const std::string& name) const {
    if (!image) return;
    const auto sprite = GetSprite(name);
    if (!sprite) Log::Info("图集没有对应的图片:{0}", name);
    image->SetOverrideSprite(sprite);
}

std::shared_ptr<eng::Sprite> DrawImageManager::LoadAtlasSprite(const std::string& atlasName,
                                                               const std::string& spriteName) {
    // Stopped here, an empty atlas name gets no entry in m_AtlasManage.
    if (atlasName.empty() || spriteName.empty()) {
        Log::Error("atlasName == {0} ,spriteName == {1}", atlasName, spriteName);
        return nullptr;
    }
    const UIAtals* atlas = GetAtals(atlasName);
    if (atlas) return atlas->GetSprite(spriteName);
    Log::Error("Atlas 不存在, Atlas_Name = {0}", atlasName);
    return nullptr;
}

const UIAtals* DrawImageManager::GetAtals(const std::string& atlasName) {
    const auto known = m_AtlasManage.find(atlasName);
    if (known == m_AtlasManage.end()) return LoadAtals(atlasName);
    // An entry without a value is an atlas that failed to load; it isn't tried again from here.
    // The pointer outlasts the loading of other atlases, as a std::map doesn't move its entries,
    // but not UnloadAtals or ClearAtlas.
    return known->second ? &*known->second : nullptr;
}

const UIAtals* DrawImageManager::LoadAtals(const std::string& atlasName) {
    // Makes the entry before the load, so that a failure is remembered, too. For a name that is
    // known already this loads anew and, if that fails, leaves the atlas that was kept.
    std::optional<UIAtals>& kept = m_AtlasManage[atlasName];
    if (auto atlas = eng::Assets::Load<eng::Atlas>("Atlas/" + atlasName)) kept.emplace(std::move(atlas));
    return kept ? &*kept : nullptr;
}

eng::Image* DrawImageManager::LoadImage(const std::shared_ptr<eng::Sprite>& sprite, eng::Node* parent, int x, int y,
                                        float offsetX) {
    // The picture must not be null here; CreateImage and CreateMeasure check it first.
    eng::Node* node = eng::Node::Create(sprite->name, parent);
    node->layer = UINodesManager::kLayer;
    auto* image = node->Add<eng::Image>();
    image->SetSprite(sprite);
    node->SetPivot({0, 0});
    image->TakeNaturalSize();
    node->SetLocalPosition({static_cast<float>(x) + offsetX, static_cast<float>(y), 0});
    return image;
}

eng::Image* DrawImageManager::CreateImage(const std::string& atlasName, const std::string& spriteName,
                                          eng::Node* parent, const std::string& x, const std::string& y,
                                          float offsetX) {
    const auto sprite = LoadAtlasSprite(atlasName, spriteName);
    if (!sprite) return nullptr;
    // atoi gives 0 for text that doesn't begin with a number, so an empty x or y counts as 0.
    eng::Image* image = LoadImage(sprite, parent, std::atoi(x.c_str()), std::atoi(y.c_str()), offsetX);
    image->SetOverrideSprite(sprite);
    image->catchesTouches = false;
    return image;
}

eng::Image* DrawImageManager::CreateMeasure(const std::string& atlasName, const std::string& spriteName,
                                            eng::Node* parent, const std::string& x, float offsetX, float width,
                                            float height) {
    const auto sprite = LoadAtlasSprite(atlasName, spriteName);
    if (!sprite) return nullptr;
    eng::Image* image = LoadImage(sprite, parent, std::atoi(x.c_str()), 0, offsetX);
    // After LoadImage, whose TakeNaturalSize would otherwise overwrite this size.
    image->node->SetSize({width, height});
    return image;
}
