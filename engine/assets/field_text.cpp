/*
 * Converts a text value into a registered field, by the kind of the field. The field is an untyped
 * pointer, so the FieldType must describe exactly what it points to. Values of the wrong form
 * raise an error through TextValue, while sprites and assets that can't be found are noted in the
 * list and reading goes on. Lists call ReadField again for each element and share that list.
 */
#include "engine/assets/field_text.h"

#include "engine/assets/assets.h"
#include "engine/gfx/sprite.h"

namespace eng {
namespace {

// T comes from the value and not from the field, so callers must pass exactly the type that is
// stored there; a wider one would write past the field.
template <class T>
void Write(void* field, T value) {
    *static_cast<T*>(field) = std::move(value);
}

void ReadInteger(const FieldType& type, void* field, const TextValue& value) {
    if (type.kind == FieldKind::Int64) {
        // The upper limit is INT64_MAX for unsigned fields too; only the lower one changes to 0.
        Write<int64_t>(field, value.AsInteger(type.isUnsigned ? 0 : INT64_MIN, INT64_MAX));
    } else if (type.isUnsigned) {
        Write(field, static_cast<uint32_t>(value.AsInteger(0, UINT32_MAX)));
    } else {
        Write(field, static_cast<int32_t>(value.AsInteger(INT32_MIN, INT32_MAX)));
    }
}

// (12,2), 100x80, or one number for both.
Vec2 ReadPair(const TextValue& value) {
    if (value.IsNumber()) return {value.AsNumber(), value.AsNumber()};
    if (!value.IsSize()) return value.AsVec2();
    const TextSize size = value.AsSize();
    // Either half of a size may be absent, but a pair needs both.
    if (!size.width || !size.height) value.Fail("two numbers such as 100x80");
    return {*size.width, *size.height};
}

// Atlas/Sprite, or all of Textures/Picture.
std::shared_ptr<Sprite> FindSprite(const TextValue& value) {
    const std::string& path = value.AsText();
    // The last slash separates the sprite from its atlas, so a/b/Panel is Panel in Atlas/a/b.
    const size_t slash = path.rfind('/');
    if (slash == std::string::npos) value.Fail("a sprite such as icons/Panel");
    // Here the whole path names the picture, and nothing is cut off as the name of a sprite.
    if (path.starts_with("Textures/")) {
        const auto texture = Assets::Load<Texture>(path);
        return texture ? Sprite::Whole(texture) : nullptr;
    }
    const auto atlas = Assets::Load<Atlas>("Atlas/" + path.substr(0, slash));
    return atlas ? atlas->Find(path.substr(slash + 1)) : nullptr;
}

}  // namespace

void ReadField(const FieldType& type, void* field, const TextValue& value, std::vector<std::string>& missing) {
    switch (type.kind) {
        case FieldKind::Bool:
            return Write(field, value.AsBool());
        case FieldKind::Int:
        case FieldKind::Int64:
            return ReadInteger(type, field, value);
        case FieldKind::Float:
            return Write(field, value.AsNumber());
        case FieldKind::Text:
            return Write(field, value.AsText());
        case FieldKind::Enum: {
            const std::vector<std::string_view> names(type.names->begin(), type.names->end());
            // Stored as 32 bits whatever the enumeration is called, so a registered enumeration
            // must have that size.
            return Write(field, static_cast<int32_t>(value.AsOneOf(names)));
        }
        case FieldKind::Color:
            return Write(field, value.AsColor());
        case FieldKind::Vec2:
            return Write(field, ReadPair(value));
        case FieldKind::Vec3:
            return Write(field, value.AsVec3());
        case FieldKind::Sprite: {
            auto sprite = FindSprite(value);
            // Has to be asked before the move below. The empty pointer is written as well and
            // replaces what the field held.
            if (!sprite) missing.push_back(value.text);
            return Write(field, std::move(sprite));
        }
        case FieldKind::Asset: {
            // The path is taken below res/, as Assets does it. A template with a mistake raises an
            // error from here and doesn't count as missing.
            const auto asset = Assets::Load(value.AsText(), *type.assetType);
            if (!asset) missing.push_back(value.text);
            type.setAsset(field, asset);
            return;
        }
        case FieldKind::List: {
            const auto items = value.AsList();
            // The elements must exist before at() can point to them. One that is missing keeps its
            // place: of three sprites with the second unknown, the list has three elements, the
            // middle one empty, and one line in missing.
            type.resize(field, items.size());
            for (size_t i = 0; i < items.size(); ++i)
                ReadField(*type.element, type.at(field, i), items[i], missing);
            return;
        }
        case FieldKind::NodeRef:
        case FieldKind::ComponentRef:
        case FieldKind::Event:
            value.Fail("a value that needs no node");
    }
}

}  // namespace eng
