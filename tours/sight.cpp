/*
 * Tells from the live scene what is visible and what a finger would hit. PixelOf is the base of
 * the geometry: it carries a point of a node to the screen through the camera of its canvas, and
 * AreaOf, IsClipped and the hit tests build on it. Obstacle explains a single node, while
 * Complaints goes over all shown texts and enabled controls. An empty string means that nothing is
 * wrong. PixelOf needs a canvas that some camera sees, so nodes should have passed IsShown first.
 */
#include "tours/sight.h"

#include <regex>

#include "engine/assets/asset_store.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/hit_test.h"
#include "engine/ui/mask.h"
#include "engine/ui/selectable.h"
#include "tests/text_complaint.h"
#include "ui/framework/base_forms_behaviour.h"

namespace sight {
namespace {

constexpr float kFaint = 0.05f;  // an opacity that nobody sees

eng::Rect ScreenArea() {
    return {0, 0, static_cast<float>(eng::Screen::Width()), static_cast<float>(eng::Screen::Height())};
}

// So large that it is meant to lie behind or before other things.
bool IsVeil(const eng::Node* node) {
    constexpr float kMost = 0.6f;
    const eng::Rect area = AreaOf(node), screen = ScreenArea();
    // Both sides have to exceed the share. On a screen of 1000 by 500, a picture of 700 by 400 is
    // a veil, but a bar of 700 by 200 is not.
    return area.width > screen.width * kMost && area.height > screen.height * kMost;
}

bool DrawsAnything(const eng::Node* node) {
    return std::ranges::any_of(node->Below<eng::Graphic>(), [](const eng::Graphic* graphic) {
        return graphic->Enabled() && graphic->GetColor().a > kFaint && IsShown(graphic->node);
    });
}

// What a finger has to hit; none when the control is only there to be looked at.
const eng::Node* TouchedPart(const eng::Node* control) {
    // One enabled group that takes no touches, on the control or anywhere above it, is enough to
    // rule the whole control out.
    for (const eng::Node* at = control; at; at = at->Parent()) {
        const auto* group = at->Get<eng::Group>();
        if (group && group->Enabled() && !group->takesTouches) return nullptr;
    }
    for (const eng::Graphic* graphic : control->Below<eng::Graphic>()) {
        if (graphic->Enabled() && graphic->CatchesTouches()) return graphic->node;
    }
    return nullptr;
}

// Pop-ups, tips and pages lie over what was there before: on another canvas, or with a veil of their own.
bool IsMeantToCover(const eng::Node* cover, const eng::Node* covered) {
    if (eng::Canvas::Of(cover)->Root() != eng::Canvas::Of(covered)->Root()) return true;
    if (covered->IsBelow(cover)) return true;
    // Climbs to the branch that holds the cover but not the covered node, just below their nearest
    // common parent. Both share a root canvas by now, so there is one. For Page/Popup/Box and
    // Page/List/Row this stops at Popup, and a veil anywhere in Popup excuses it.
    while (!covered->IsBelow(cover->Parent()))
        cover = cover->Parent();
    return std::ranges::any_of(cover->Below<eng::Graphic>(), [](const eng::Graphic* graphic) {
        return graphic->CatchesTouches() && IsVeil(graphic->node);
    });
}

std::string ControlComplaint(const eng::Node* control) {
    const eng::Node* part = TouchedPart(control);
    // Skips what can't be judged by its middle: controls that take no touches, that fill the
    // screen, that are scrolled away or that draw nothing.
    if (!part || IsVeil(part) || IsClipped(part) || !DrawsAnything(control)) return "";
    if (!part->InParents<eng::RectMask>()) {
        // Two opposite points at 0.3 of the size from the middle must be on the screen. A part 100
        // wide is tested at 30 to each side, so its outer 20 may hang over. Parts inside a mask
        // are left out, since scrolling moves them.
        const eng::Vec2 reach = part->Size() * 0.3f;  // the rim of a picture may go over the edge
        if (!ScreenArea().Contains(PixelOf(part, reach)) || !ScreenArea().Contains(PixelOf(part, reach * -1)))
            return "lies off the screen";
    }
    const eng::Graphic* top = eng::HitTest(PixelOf(part)).graphic;
    if (!top || top->node->IsBelow(control) || IsMeantToCover(top->node, control)) return "";
    return "is covered by " + top->node->Path();
}

}  // namespace

std::vector<eng::Node*> Surfaces() {
    std::vector<eng::Canvas*> canvases = eng::Canvas::Roots();
    // Has to come before the sort, which reads the depth of the camera and would follow a null
    // pointer.
    std::erase_if(canvases, [](const eng::Canvas* canvas) { return !canvas->SeenBy(); });
    std::ranges::stable_sort(canvases, {}, [](const eng::Canvas* canvas) {
        // Sorted from back to front: canvases with a camera of their own come first, then by depth
        // and order. The reversal at the end puts the topmost first, and turns the children of
        // each canvas around as well, so later siblings precede earlier ones.
        return std::tuple(!canvas->camera, canvas->SeenBy()->depth, canvas->order);
    });
    std::vector<eng::Node*> surfaces;
    for (const eng::Canvas* canvas : canvases)
        std::ranges::copy_if(canvas->node->Children(), std::back_inserter(surfaces), &eng::Node::ActiveInTree);
    std::ranges::reverse(surfaces);
    return surfaces;
}

bool IsShown(const eng::Node* node) {
    const eng::Canvas* canvas = node->ActiveInTree() ? eng::Canvas::Of(node) : nullptr;
    if (!canvas || !canvas->SeenBy()) return false;
    const eng::Vec3 scale = node->WorldScale();
    return scale.x != 0 && scale.y != 0 && eng::Group::AlphaAt(node) > kFaint;
}

eng::Vec2 PixelOf(const eng::Node* node, eng::Vec2 fromMiddle) {
    // The offset is in the node's own units and counts from the middle of its rectangle, not from
    // its pivot; scale and rotation are applied afterwards.
    const eng::Vec3 place = node->ToWorld(eng::Vec3(node->LocalRect().Center() + fromMiddle));
    return eng::Canvas::Of(node)->SeenBy()->WorldToScreen(place).Xy();
}

eng::Rect AreaOf(const eng::Node* node) {
    const eng::Vec2 a = PixelOf(node, node->Size() * -0.5f), b = PixelOf(node, node->Size() * 0.5f);
    // Either corner may come out as the smaller one, for instance when a node is mirrored, so the
    // sides are kept positive here.
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
}

bool IsClipped(const eng::Node* node) {
    // Starts at the parent, because a mask doesn't clip its own node. Each mask on the way up has
    // to contain the middle.
    for (const eng::Node* at = node->Parent(); at; at = at->Parent()) {
        if (at->Get<eng::RectMask>() && !AreaOf(at).Contains(PixelOf(node))) return true;
    }
    return false;
}

std::string Obstacle(const eng::Node* node) {
    if (!ScreenArea().Contains(PixelOf(node))) return "lies off the screen";
    if (IsClipped(node)) return "is out of view";
    const eng::Graphic* top = eng::HitTest(PixelOf(node)).graphic;
    if (!top) return "takes no touches";
    const auto* control = node->InParents<eng::Selectable>();
    // Hitting another part of the same control counts as reaching the node, such as the background
    // of a button when its label is asked for.
    if (top->node->IsBelow(node) || (control && top->node->InParents<eng::Selectable>() == control)) return "";
    // A plain node inside the thing that was hit is fine, as the touch lands on its container. A
    // control is not: its container would take the touch in its place.
    return node->IsBelow(top->node) && !node->Get<eng::Selectable>() ? "" : "is covered by " + top->node->Path();
}

std::string PlainText(const eng::TextBase& text) {
    static const std::regex s_Tag("</?(color|size|b|a|quad|sprite)\\b[^<>]*>");
    const std::string& written = text.GetText();
    // Only the listed tags are cut out, so "<size=500>Hi</size>" becomes "Hi" while "<3" stays.
    // Text that isn't rich keeps its tags, since the player sees them as written.
    return text.rich && written.find('<') != std::string::npos ? std::regex_replace(written, s_Tag, "") : written;
}

std::set<std::string> AllForms() {
    std::set<std::string> names;
    for (const eng::TemplateEntry* entry : eng::AssetStore::Instance().templates.AllShared()) {
        if (entry->word == "form") names.insert(entry->name);
    }
    return names;
}

std::set<std::string> ShownForms() {
    const std::set<std::string> forms = AllForms();
    std::set<std::string> shown;
    const auto look = [&](const auto& self, const eng::Node* node) -> void {
        if (!node->ActiveInTree()) return;
        const auto* form = node->Get<BaseFormsBehaviour>();
        // A form can be known by its node's name or by the template it was made from, so both are
        // tried.
        for (const std::string& name : {node->name, form ? form->TemplateName : ""}) {
            if (forms.contains(name) && DrawsAnything(node)) shown.insert(name);
        }
        for (const eng::Node* child : node->Children())
            self(self, child);
    };
    for (const eng::Canvas* canvas : eng::Canvas::Roots()) {
        const eng::Node* above = canvas->node->Parent();  // a form of a scene may hold its canvas
        if (above && forms.contains(above->name) && DrawsAnything(canvas->node)) shown.insert(above->name);
        look(look, canvas->node);
    }
    return shown;
}

std::vector<std::string> Complaints() {
    std::vector<std::string> complaints;
    const auto add = [&](const eng::Node* node, const std::string& complaint) {
        if (!complaint.empty()) complaints.push_back(node->Path() + " " + complaint);
    };
    for (const eng::TextBase* text : AllShown<eng::TextBase>())
        add(text->node, TextComplaint(*text));
    // Disabled controls are passed over, since they needn't be reachable.
    for (const eng::Selectable* control : AllShown<eng::Selectable>())
        add(control->node, control->Enabled() ? ControlComplaint(control->node) : "");
    return complaints;
}

}  // namespace sight
