// The atlases of the game's pictures. Each is loaded when it is first asked for, and kept.
//
//     m_Icon->SetSprite(DrawImageManager::Instance().LoadAtlasSprite("ui_common_Atlas", "diamond"));
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

#include "core/singleton_class.h"
#include "engine/ui/image.h"

class UIAtals {
public:
    explicit UIAtals(std::shared_ptr<eng::Atlas> atlas) : m_Atlas(std::move(atlas)) {}

    std::shared_ptr<eng::Sprite> GetSprite(const std::string& name) const;  // none, with an error line, if it has none
    void SetSprite(eng::Image* image, const std::string& name) const;       // in place of the image's own

private:
    std::shared_ptr<eng::Atlas> m_Atlas;
};

class DrawImageManager final : public SingletonClass<DrawImageManager> {
public:
    // None when there is no such atlas or picture; an error line says which.
    std::shared_ptr<eng::Sprite> LoadAtlasSprite(const std::string& atlasName, const std::string& spriteName);

    const UIAtals* GetAtals(const std::string& atlasName);
    const UIAtals* LoadAtals(const std::string& atlasName);
    void UnloadAtals(const std::string& atlasName) { m_AtlasManage.erase(atlasName); }
    void ClearAtlas() { m_AtlasManage.clear(); }

    // New images in their pictures' own sizes. Their places are those of the lower left corner.
    static eng::Image* LoadImage(const std::shared_ptr<eng::Sprite>& sprite, eng::Node* parent, int x, int y,
                                 float offsetX);
    eng::Image* CreateImage(const std::string& atlasName, const std::string& spriteName, eng::Node* parent,
                            const std::string& x, const std::string& y, float offsetX);  // takes no touches
    eng::Image* CreateMeasure(const std::string& atlasName, const std::string& spriteName, eng::Node* parent,
                              const std::string& x, float offsetX, float width, float height);

private:
    std::map<std::string, std::optional<UIAtals>> m_AtlasManage;  // none for those that don't exist
};
