#pragma once

#include <deque>

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// The two pictures of spot the difference, with an invisible button on each place where they differ.
class DifferenceImgPanel final : public Component, public PointerDownHandler {
public:
    static std::string AddressOf(const std::string& file);  // on the content server

    // Fetches a set of pictures. Calls one of the two: with the number of differences when all is in place.
    void Init(int index, const Callback<int>& afterLoadAction, const Callback<>& failed);

    void OnPointerDown(PointerEvent& event) override;  // beside all differences

private:
    struct WrongMark {
        Ref<Node> node;
        Tween fade;
    };

    Widget<Image> m_Image1{this, "image1"};
    Widget<Image> m_Image2{this, "image2"};
    Widget<Node> m_DifferenceButtonContainer1{this, "differenceButtonContainer1"};
    Widget<Node> m_DifferenceButtonContainer2{this, "differenceButtonContainer2"};
    Widget<Node> m_CorrectMarkTemplate{this, "correctMarkTemplate"};
    Widget<Node> m_WrongMarkTemplate{this, "wrongMarkTemplate"};
    Widget<Node> m_DiffButtonTemplate{this, "diffButtonTemplate"};
    Widget<Node> m_MarkParentTrans{this, "markParentTrans"};

    void PlaceButtons(const std::string& areaFile);
    void OnButtonClick(CustomButton* cb);

    Lifetime m_Loading;
    std::vector<Ref<Node>> m_Image1ButtonList, m_Image2ButtonList;
    std::deque<WrongMark> m_WrongMarkQueue;  // the oldest first
};

}  // namespace CUI::View
