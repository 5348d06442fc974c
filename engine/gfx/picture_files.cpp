// Picture files as textures, and the atlases that name pictures:
//
//   atlas icons
//     Btn        160x56 #D46C7F round=12 border=(2,#FFFFFF)
//     RankNo{1-3} 40x40 #FFC040 round=20 text="$"
//     Panel      200x200 svg="<rect width='200' height='200' rx='20' fill='#FFF6FA'/>" slice=20
//     Arrow      file=arrow.svg
//     Item_*     96x96 #8090C0 label
//
// A PNG or JPEG named like a sprite wins over its line. It lies beside the atlas, or in a folder of the atlas's name.
#include "engine/assets/asset_store.h"
#include "engine/assets/assets.h"
#include "engine/base/log.h"
#include "engine/base/text_file.h"
#include "engine/gfx/known_picture.h"
#include "engine/gfx/sprite.h"
#include "engine/gfx/svg.h"
#include "engine/host/files.h"
#include "engine/text/label.h"

namespace eng {
namespace {

// Bytes that can't be read as a picture end in an error with the file's name, so callers never get
// null.
std::shared_ptr<Texture> ReadTexture(const AssetFile& file) {
    auto texture = Texture::FromBytes(file.Bytes());
    if (!texture) throw Error(Format("{} is no picture", file.name));
    return texture;
}
const AssetKind s_Png(".png", &ReadTexture, AssetThread::Any);
const AssetKind s_Jpg(".jpg", &ReadTexture, AssetThread::Any);
const AssetKind s_Jpeg(".jpeg", &ReadTexture, AssetThread::Any);
const AssetKind s_Svg(".svg", &ReadTexture, AssetThread::Any);

// What a line says about a picture. A sprite's name is that of its line, or one that fits its pattern.
struct PictureLine {
    std::string name;
    // Stays 0 x 0 when the line gives none. Make then keeps the sprite's own size, and DrawLine
    // refuses the line.
    Vec2 size;
    // Kept as text because it goes unchanged into the SVG; DrawLine parses it only to choose the
    // ink.
    std::string color;
    float round = 0;
    float edge = 0;
    std::string edgeColor;
    // The inside of an svg element, without the element itself.
    std::string shapes;
    std::string file;
    std::string text;
    bool label = false;
    Border slice;
    // Pictures of a pattern are made long after the reading, and their errors still have to name
    // the line.
    TextPlace where;
};

// Draws another picture and writes a text over it at whatever size is asked for, so the lettering
// is made anew for each size instead of being scaled.
class LabelledPicture final : public KnownPicture {
public:
    // Of the colour only red goes into the text for the base. That tells apart the two inks that
    // DrawLine uses, with 94 and 255; a further ink with one of these reds would give the same
    // text.
    LabelledPicture(std::shared_ptr<const Picture> ground, std::string text, Rgba color, float size)
        : KnownPicture(ground.get(), Format("{} {} {}", int{color.r}, size, text)),
          m_Ground(std::move(ground)),
          m_Text(std::move(text)),
          m_Color(color),
          m_Size(size) {}

    void Draw(int width, int height, Rgba* pixels) const override {
        m_Ground->Draw(width, height, pixels);
        const size_t count = static_cast<size_t>(width) * static_cast<size_t>(height);
        // With a size of 0.55 a picture 40 pixels high gets lettering of 22.
        DrawLabel(m_Text, m_Size * static_cast<float>(height), m_Color, {pixels, count}, width);
    }

private:
    std::shared_ptr<const Picture> m_Ground;
    std::string m_Text;
    Rgba m_Color;
    float m_Size;  // as a part of the height
};

// One number counts for all four sides. Two or three are refused, since it would be unclear which
// sides they mean.
Border ReadBorder(const TextValue& value) {
    const auto sides = value.AsNumbers(1, 4);
    if (sides.size() == 1) return {sides[0], sides[0], sides[0], sides[0]};
    if (sides.size() != 4) value.Fail("one border, or (left,top,right,bottom)");
    return {sides[0], sides[1], sides[2], sides[3]};
}

// The parts may stand in any order, and a repeated one replaces the former. Whether they suffice
// for a picture shows only in Make, because a file may take the place of the drawing.
PictureLine ReadLine(const TextLine& line) {
    PictureLine picture{line.word};
    picture.where = line.where;
    line.RefuseLines();
    for (const TextPart& part : line.parts) {
        const TextValue& value = part.value;
        if (part.IsSize()) {
            const TextSize size = value.AsSize();
            // Either side may be missing from a size, so both are tested before they are read.
            if (!size.width || !size.height || *size.width <= 0 || *size.height <= 0)
                value.Fail("a size such as 160x56");
            picture.size = {*size.width, *size.height};
        } else if (part.IsColor()) {
            picture.color = value.text;
        } else if (part.Is("label")) {
            picture.label = true;
        } else if (part.key == "round") {
            picture.round = value.AsNumber();
        } else if (part.key == "border") {
            if (value.items.size() != 2 || !value.items[1].IsColor()) value.Fail("a border such as (2,#FFFFFF)");
            picture.edge = value.items[0].AsNumber();
            picture.edgeColor = value.items[1].text;
        } else if (part.key == "slice") {
            picture.slice = ReadBorder(value);
        } else if (part.key == "svg") {
            picture.shapes = value.AsText();
        } else if (part.key == "file") {
            picture.file = value.AsText();
        } else if (part.key == "text") {
            picture.text = value.AsText();
        } else {
            part.Fail("a size, a colour, label, round=, border=, slice=, svg=, file= or text=");
        }
    }
    return picture;
}

// Turns the lines of an atlas into sprites. Patterns keep a copy of the reader, so it holds
// nothing but two strings.
class AtlasReader {
public:
    // The folder keeps its slash: the stem Textures/icons gives Textures/. Without a slash rfind
    // gives npos, npos + 1 is 0, and the folder is empty.
    explicit AtlasReader(const AssetFile& file)
        : m_Stem(file.Stem()), m_Folder(m_Stem.substr(0, m_Stem.rfind('/') + 1)) {}

    std::shared_ptr<Atlas> Read(const std::vector<TextLine>& text) {
        auto atlas = std::make_shared<Atlas>();
        // Only a placeholder: each sprite brings a texture of its own.
        atlas->texture = std::make_shared<Texture>(1, 1);
        for (const TextLine& part : text) {
            if (part.word != "atlas") part.Fail("expected atlas");
            atlas->name = atlas->texture->name = part.Name();
            for (const TextLine& line : part.lines)
                Add(*atlas, ReadLine(line));
        }
        return atlas;
    }

private:
    void Add(Atlas& atlas, const PictureLine& line) {
        // The name is split at its first star: Item_* becomes the beginning Item_ and an empty
        // end. Nothing is drawn yet. The function makes the sprite when a name is asked for, and
        // it holds copies because the reader and the line are gone by then.
        if (const size_t star = line.name.find('*'); star != std::string::npos) {
            atlas.patterns.push_back(
                {line.name.substr(0, star), line.name.substr(star + 1),
                 [reader = *this, line](const std::string& name) { return reader.Make(line, name); }});
        } else if (auto sprite = Make(line, line.name)) {
            // A line whose file= wasn't found adds no sprite; FindFile has logged it, and the rest
            // of the atlas still loads.
            atlas.sprites.push_back(std::move(sprite));
        }
    }

    // A picture file with the sprite's name comes first, then file=, then the drawing. A line with
    // file= is never drawn instead, even when the file is missing.
    std::shared_ptr<Sprite> Make(const PictureLine& line, const std::string& name) const {
        auto texture = FindFile(line, name);
        if (!texture && line.file.empty()) texture = DrawLine(line, name);
        if (!texture) return nullptr;
        auto sprite = Sprite::Whole(std::move(texture));
        sprite->name = name;
        sprite->border = line.slice;
        // The line's size wins over that of the file, so a PNG of 320 x 112 can stand in for a
        // button of 160 x 56 without changing the layout.
        if (line.size.x > 0) sprite->size = line.size;
        return sprite;
    }

    std::shared_ptr<Texture> FindFile(const PictureLine& line, const std::string& name) const {
        // For Btn in Textures/icons this looks for Textures/icons/Btn and then for Textures/Btn.
        // An SVG found there is passed over; it needs file=.
        for (const std::string& place : {m_Stem + "/" + name, m_Folder + name}) {
            for (const AssetFile& beside : AssetStore::Instance().files.Named(place)) {
                const std::string_view kind = beside.Extension();
                if (kind == ".png" || kind == ".jpg" || kind == ".jpeg") return Load(beside.name);
            }
        }
        if (line.file.empty()) return nullptr;
        auto texture = Load(m_Folder + line.file);
        if (!texture) LogError("{}: there is no picture {}", line.where.ToString(), line.file);
        return texture;
    }

    // Atlases that name the same file share its texture.
    static std::shared_ptr<Texture> Load(const std::string& file) {
        // Keyed by the path found, so different spellings of one file meet in one entry. The weak
        // pointers don't keep textures alive; an expired entry, or one from a failed reading, is
        // loaded anew.
        static std::map<std::string, std::weak_ptr<Texture>> s_Loaded;
        const auto path = Files::FindPackaged(file);
        if (!path) return nullptr;
        std::weak_ptr<Texture>& known = s_Loaded[*path];
        if (auto texture = known.lock()) return texture;
        const auto bytes = Files::Read(*path);
        auto texture = bytes ? Texture::FromBytes(*bytes) : nullptr;
        if (texture) texture->name = file;
        known = texture;
        return texture;
    }

    static std::shared_ptr<Texture> DrawLine(const PictureLine& line, const std::string& name) {
        if (line.size.x <= 0) throw TextError(line.where, "expected a size such as 160x56");
        std::string shapes = line.shapes;
        if (!line.color.empty() || line.edge > 0) {
            // A stroke lies half inside and half outside its outline, so the rectangle shrinks by
            // half the border. With 160x56, round=12 and a border of 2 it starts at 1, measures
            // 158 x 54 and has rx 11; the outer edge then fills the size with a radius of 12. The
            // line's own shapes follow it and so lie on top.
            const float half = line.edge / 2;
            shapes = Format("<rect x='{0}' y='{0}' width='{1}' height='{2}' rx='{3}' fill='{4}'", half,
                            line.size.x - line.edge, line.size.y - line.edge, std::max(line.round - half, 0.f),
                            line.color.empty() ? "none" : line.color) +
                     (line.edge > 0 ? Format(" stroke='{}' stroke-width='{}'/>", line.edgeColor, line.edge) : "/>") +
                     shapes;
        }
        auto texture = ReadSvg(Format("<svg width='{}' height='{}'>{}</svg>", line.size.x, line.size.y, shapes));
        if (!texture) throw TextError(line.where, "these shapes can't be read");
        // A label shows the name asked for, so under Item_* the sprite Item_Key reads Item_Key. It
        // wins over text=.
        const std::string& text = line.label ? name : line.text;
        if (text.empty()) return texture;

        // Without a colour that can be parsed the ground counts as white and gets the dark ink,
        // even when svg= paints it otherwise.
        const Color ground = Color::Parse(line.color).value_or(Color{1, 1, 1, 1});
        // A weighted brightness, mostly green: #FFC040 gives about 0.77 and dark ink, #D46C7F
        // about 0.55 and white.
        const bool light = ground.r * 0.3f + ground.g * 0.59f + ground.b * 0.11f > 0.75f;
        const Rgba ink = light ? Rgba{94, 58, 92, 255} : Rgba{255, 255, 255, 255};
        // The new texture keeps the drawn one's source as its ground and its size in pixels.
        return std::make_shared<Texture>(
            texture->Width(), texture->Height(),
            std::make_shared<LabelledPicture>(texture->Source(), text, ink, line.label ? 0.2f : 0.55f));
    }

    std::string m_Stem, m_Folder;
};

std::shared_ptr<Atlas> ReadAtlas(const AssetFile& file) {
    return AtlasReader(file).Read(ParseText(file.name, file.Bytes()));
}
const AssetKind s_Atlas(".atlas", &ReadAtlas);

// Whole textures that have no file of their own stand in one atlas.
std::shared_ptr<Asset> FindTexture(std::string_view path, const std::type_info& type) {
    constexpr std::string_view kFolder = "res/Textures/";
    // Other types are turned away first. The atlas loaded below is one of them, so that load can't
    // lead back into this function without end.
    if (type != typeid(Texture) || !path.starts_with(kFolder)) return nullptr;
    const auto pictures = Assets::Load<Atlas>("Textures/pictures");
    const auto sprite = pictures ? pictures->Find(path.substr(kFolder.size())) : nullptr;
    // Only the texture is handed on; the sprite's border and size don't go with it.
    return sprite ? sprite->texture : nullptr;
}
const AssetFinder s_Textures(&FindTexture);

}  // namespace
}  // namespace eng
