// Templates, places in the tree, short numbers and the like.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/math.h"
#include "engine/scene/node.h"
#include "ui/framework/names.h"

namespace eng {
class Template;
}
namespace CUI::UI {
class CustomButton;
class CustomToggle;
}  // namespace CUI::UI

enum class CustomBtnType { None, Btn_A_1 };
enum class CustomTabType { None, Tab_A };

class UiTool {
public:
    // The template of that name. A missing one is logged and raises an error.
    static std::shared_ptr<eng::Template> LoadTemplate(const std::string& name);
    static eng::Node* InstantiateObject(const std::string& name);

    // Puts it under the parent, in its middle and on its layer, and shows it when asked to.
    static void SetParent(eng::Node* parent, eng::Node* go, bool forceShow);
    static void SetParent(eng::Node* parent, eng::Node* go, bool forceShow, const std::string& name);
    static eng::Node* AddChild(eng::Node* parent, const eng::Node* asset, bool forceShow);
    static void ResetTransform(eng::Node* go, eng::Node* parent);
    static void ResetTransform(eng::Node* go);  // without a size of its own, in the middle of its anchors
    static void SetLayerForAll(eng::Node* target, int layer);

    static std::string NumberToSimpleStr(int num);                         // 10万, 1亿
    static std::string ToSimpleStr(int maxNum, std::string_view content);  // "..." from maxNum characters on
    static eng::Vec3 StrToVec3(std::string_view str);                      // "1.5,2" or "1.5,2,3"
    static bool StrToIntArr(std::string_view str, std::vector<int>& intArr, char separation);
    static std::string StrClip(std::string_view str, std::string_view s, std::string_view e);  // what stands between

    template <class T, class F>
    static const T& GetMax(const std::vector<T>& list, F value);  // the first one when none is above 0

    // The quarter of the screen, as the corners of a text are numbered: 0, 2, 6, 8. 0 on a middle line.
    static int GetScreenArea(float x, float y);
    static bool IsFringe();  // the screen has a notch

    static void SetButtonStyle(CustomButton* targetBtn, CustomBtnType btnType);
    static void SetTabStyle(CustomToggle* targetBtn, CustomTabType tabType);

    // For development, where the project's folders are at hand.
    static std::string SearchAllAsset(const std::string& path, const std::function<bool(const std::string&)>& filter);
    static std::string GetResPath(const std::string& resName, const std::string& suffix);
};

template <class T, class F>
const T& UiTool::GetMax(const std::vector<T>& list, F value) {
    const T* best = &list.front();
    double most = 0;
    for (const T& each : list) {
        if (value(each) <= most) continue;
        most = value(each);
        best = &each;
    }
    return *best;
}
