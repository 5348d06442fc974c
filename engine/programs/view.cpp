/*
 * Shows one asset by its name, in a window or as a PNG file. RunViewer reads the arguments into
 * Wishes, builds the App, and lets the caller's open function or else Show set up the nodes before
 * any frame runs. Show tries the kinds of asset in a fixed order and takes the first that fits;
 * flat ones go under a canvas, and figures of the world get a camera that Frame places. The App
 * has to exist before anything is loaded or created. Errors are thrown up to RunViewer, which
 * prints them and returns 1.
 */
#include "engine/programs/view.h"

#include <charconv>
#include <cstdio>
#include <filesystem>

#include "engine/assets/asset_store.h"
#include "engine/assets/check_templates.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/camera.h"
#include "engine/gfx/drawing.h"
#include "engine/gfx/particles.h"
#include "engine/gfx/sprite.h"
#include "engine/host/files.h"
#include "engine/loop/app.h"
#include "engine/loop/scenes.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

namespace eng {
namespace {

constexpr const char* kUsage = R"(NAME [OPTION...]
  NAME             a template, an effect, a figure, a scene, an atlas or ATLAS/PICTURE; "check" lists all mistakes
  --size 1280x720  of the window or picture
  --png FILE       writes a picture instead of opening a window
  --after 0.5      how many seconds pass before the picture
  --data FOLDER    the packaged data
)";

struct Wishes {
    std::string name;
    std::string png;
    double after = 0.5;  // by then pop-ups are open
    AppOptions app{.writableFolder = std::filesystem::temp_directory_path()};
};

template <class T>
T ReadNumber(std::string_view text) {
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The conversion stops at the first character that doesn't fit, so its end is tested too:
    // "12px" is refused and not read as 12.
    if (error != std::errc() || end != text.data() + text.size()) throw Error(Format("{} is no number", text));
    return value;
}

Wishes ReadArguments(std::span<const char* const> arguments) {
    Wishes wishes;
    wishes.app.title = "engine-view";
    wishes.app.builtFolder = BUILT_DATA;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view word = arguments[i];
        if (!word.starts_with("--")) {
            if (!wishes.name.empty()) throw Error(Format("one name is enough: {} or {}", wishes.name, word));
            wishes.name = word;
            continue;
        }
        // Moves on to the value, so that the loop doesn't take it for a word of its own.
        if (++i == arguments.size()) throw Error(Format("{} needs a value", word));
        const std::string_view value = arguments[i];
        if (word == "--png") {
            wishes.png = value;
        } else if (word == "--after") {
            wishes.after = ReadNumber<double>(value);
        } else if (word == "--data") {
            wishes.app.dataFolder = value;
        } else if (word == "--size") {
            // "1280x720" is cut at 4. Without an x the cut falls on the last character, so "1280"
            // leaves an empty height, which ReadNumber refuses.
            const size_t cross = std::min(value.find('x'), value.size() - 1);
            wishes.app.width = ReadNumber<int>(value.substr(0, cross));
            wishes.app.height = ReadNumber<int>(value.substr(cross + 1));
        } else {
            throw Error(Format("{} is unknown\n\n{}", word, kUsage));
        }
    }
    if (wishes.name.empty()) throw Error(kUsage);
    return wishes;
}

Camera* MakeCamera() {
    auto* camera = Node::Create("Camera")->Add<Camera>();
    camera->background = {0.96f, 0.89f, 0.93f, 1};
    return camera;
}

// Its camera leaves the stages that screens bring to their own cameras.
Node* MakeCanvas() {
    constexpr int kLayer = 5;
    auto* canvas = Node::Create("Canvas")->Add<Canvas>();
    canvas->node->layer = kLayer;
    canvas->camera = MakeCamera();
    canvas->camera->layers = 1u << kLayer;
    canvas->Fit();
    return canvas->node;
}

// All pictures of an atlas in rows, their names below them.
void ShowAtlas(const Atlas& atlas, Node* canvas) {
    const auto count = static_cast<float>(atlas.sprites.size());
    const Vec2 area = canvas->Size();
    // Makes the cells about square: 20 pictures on 1280 x 720 give the root of 35.6, rounded up to
    // 6 columns, and so 4 rows.
    const float columns = std::max(std::ceil(std::sqrt(count * area.x / area.y)), 1.f);
    const Vec2 cell{area.x / columns, area.y / std::ceil(count / columns)};
    const float label = std::min(cell.y / 5, 16.f);
    for (size_t i = 0; i < atlas.sprites.size(); ++i) {
        // With 6 columns, picture 8 comes to column 2 of row 1, both counted from 0.
        const Vec2 place{std::fmod(static_cast<float>(i), columns), std::floor(static_cast<float>(i) / columns)};
        Node* node = Node::Create(atlas.sprites[i]->name, canvas);
        node->SetAnchors({0, 1}, {0, 1});
        // The anchor is the upper left corner and y goes up, so the rows descend with negative
        // values. Half a label upwards leaves room for the name below.
        node->SetAnchoredPosition({(place.x + 0.5f) * cell.x, -(place.y + 0.5f) * cell.y + label / 2});
        const Vec2 natural = atlas.sprites[i]->size;
        // Shrinks a picture to its cell, less a margin of 8 and the label, and keeps its
        // proportions. The 1 in the list keeps small pictures from being enlarged.
        node->SetSize(natural * std::min({1.f, (cell.x - 8) / natural.x, (cell.y - 8 - label) / natural.y}));
        auto* image = node->Add<Image>();
        image->SetSprite(atlas.sprites[i]);
        image->SetSlice(0);

        Node* below = Node::Create("Name", node);
        below->SetAnchors({0.5f, 0}, {0.5f, 0});
        below->SetPivot({0.5f, 1});
        below->SetSize({cell.x, label});
        auto* text = below->Add<Text>();
        text->size = label * 0.8f;
        text->align = Align::Center;
        text->fit = TextFit::Shrink;
        text->SetText(atlas.sprites[i]->name);
        text->SetColor({0.37f, 0.23f, 0.36f, 1});
    }
}

void ShowSprite(std::shared_ptr<Sprite> sprite, Node* canvas) {
    Node* node = Node::Create(sprite->name, canvas);
    node->MakeRect();
    const Vec2 area = canvas->Size(), natural = sprite->size;
    // The smaller ratio lets both sides fit, and 0.9 leaves a margin. Unlike in an atlas, a small
    // picture is enlarged here.
    node->SetSize(natural * std::min(area.x / natural.x, area.y / natural.y) * 0.9f);
    auto* image = node->Add<Image>();
    image->SetSprite(std::move(sprite));
    image->SetSlice(0);
}

// Moves the camera so that everything below the node fills the screen.
void Frame(const Node* node, Camera* camera) {
    // Begins inside out, so that the first vertex sets both corners. Without vertices low stays
    // above high, and the camera is left as it was.
    Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    for (Drawable* drawable : node->Below<Drawable>()) {
        for (const Vertex& vertex : drawable->GetMesh().vertices) {
            const Vec3 place = drawable->node->ToWorld(Vec3(vertex.at));
            low = {std::min(low.x, place.x), std::min(low.y, place.y)};
            high = {std::max(high.x, place.x), std::max(high.y, place.y)};
        }
    }
    if (low.x > high.x) return;
    const float screen = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    // The width counts as the height it needs: 8 units at 16:9 need 4.5. Half of the larger one
    // would fit exactly, and 0.55 leaves a tenth more.
    camera->halfHeight = std::max(high.y - low.y, (high.x - low.x) / screen) * 0.55f;
    camera->node->SetLocalPosition(Vec3((low + high) / 2, -10));
}

void ShowFigure(const Template& figure) {
    Node* node = figure.Make();
    node->SetActive(true);
    const bool isEffect = !node->Below<Particles>(true).empty();
    // What has neither particles nor a Graphic stays in the world with a camera fitted to it; the
    // rest moves to a canvas.
    if (!isEffect && node->Below<Graphic>(true).empty()) return Frame(node, MakeCamera());
    node->SetParent(MakeCanvas(), false);
}

template <class T>
std::shared_ptr<T> Load(const std::string& path) {
    AssetStore& store = AssetStore::Instance();
    // Asks first whether the store has this path as a T; the null otherwise lets Show go on to the
    // next kind. The cast isn't checked, so it relies on the type given to the store.
    return store.Find(path, typeid(T)).kind ? std::static_pointer_cast<T>(store.Load(path, typeid(T))) : nullptr;
}

// The packaged file of that name in any folder, without its extension.
std::string FindFile(const std::string& name) {
    for (const AssetFile& file : AssetStore::Instance().files.Starting("")) {
        // The slash makes whole names match: "Slime" finds "res/Figures/Slime" but not
        // "res/Figures/BigSlime". The first match wins, and a name without one is returned as it
        // is.
        if (file.Stem() == name || file.Stem().ends_with("/" + name)) return std::string(file.Stem());
    }
    return name;
}

void Show(const std::string& name) {
    const std::string path = FindFile(name);
    const size_t slash = name.rfind('/');
    const std::string folder = slash == std::string::npos ? "" : name.substr(0, slash);
    // The order decides between equal names: a template in res/UI comes before one elsewhere, and
    // a scene is tried last.
    if (const auto made = Load<Template>("res/UI/" + name)) {
        made->Make(MakeCanvas())->SetActive(true);
    } else if (const auto figure = Load<Template>(path)) {
        ShowFigure(*figure);
    } else if (const auto atlas = Load<Atlas>(path)) {
        ShowAtlas(*atlas, MakeCanvas());
    } else if (const auto texture = Load<Texture>(path)) {
        ShowSprite(Sprite::Whole(texture), MakeCanvas());
    } else if (const auto home = folder.empty() ? nullptr : Load<Atlas>("res/Atlas/" + folder)) {
        // Reached when the whole name fitted nothing and its folder is an atlas: "Icons/Sword"
        // looks for Sword in res/Atlas/Icons.
        const auto sprite = home->Find(name.substr(slash + 1));
        if (!sprite) throw Error(Format("{} has no picture {}", folder, name.substr(slash + 1)));
        ShowSprite(sprite, MakeCanvas());
    } else if (Scenes::Load(name)->failed) {
        throw Error(Format("there is no template, atlas, picture or scene {}", name));
    }
}

int RunCheck(AppOptions options) {
    options.headless = options.byHand = true;
    App app(std::move(options));
    LogToConsole(false);  // the list says it all
    const std::vector<std::string> problems = CheckTemplates();
    for (const std::string& problem : problems)
        std::printf("%s\n", problem.c_str());
    // Any problem gives the exit code 1, so a script can tell the outcome without reading the
    // list.
    return problems.empty() ? 0 : 1;
}

}  // namespace

int RunViewer(int argumentCount, const char* const* arguments, OpenInGame open) {
    // The first argument is the program itself, so the count has to be at least 1.
    const auto words = std::span(arguments, static_cast<size_t>(argumentCount)).subspan(1);
    // Looked for before the arguments are read, since ReadArguments would ask for a value after
    // it.
    if (std::ranges::count(words, std::string_view("--help"))) {
        std::fputs(kUsage, stdout);
        return 0;
    }
    try {
        Wishes wishes = ReadArguments(words);
        // With a picture to write there is no window, and time moves by the frames counted below
        // instead of the clock.
        wishes.app.headless = wishes.app.byHand = !wishes.png.empty();
        if (wishes.name == "check") return RunCheck(std::move(wishes.app));
        App app(wishes.app);
        if (wishes.app.headless) ExpectEveryFrame();  // fresh memory is most of what a first picture costs
        // The caller's function has the first chance; Show takes over when there is none or it
        // returns false.
        if (!open || !open(wishes.name)) Show(wishes.name);
        if (wishes.png.empty()) {
            app.Run();
            return 0;
        }
        constexpr double kFrame = 1.0 / 30;
        app.RunFrame(kFrame);
        // One frame has run already. Half a frame in the condition absorbs rounding errors: 0.5
        // seconds give 15 more frames, and 0 gives none.
        for (double time = 0; time + kFrame / 2 < wishes.after; time += kFrame)
            app.RunFrame(kFrame);
        Files::Write(wishes.png, Screen::Capture()->EncodePng());
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

}  // namespace eng
