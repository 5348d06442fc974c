/*
 * Shows two pictures side by side and turns taps on them into hits or misses. Init fetches the
 * first picture, the second and then the file of areas, one after the other, and PlaceButtons lays
 * a button on each area in both pictures. The two button lists run in the same order, so one index
 * names the same difference on both sides. A hit marks both places and sends an event for the game
 * form to count, while a miss leaves a mark that fades.
 */
#include "game/bar/difference/difference_img_panel.h"

#include <cmath>

#include "core/core_plugins.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/game_set.h"
#include "core/texts.h"
#include "core/tool_kit.h"
#include "core/xml.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/ui/canvas.h"
#include "net/web_request_util.h"
#include "res/async_image_download.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/effects/atween.h"

ENG_CLASS(DifferenceImgPanel, eng::Component)

namespace CUI::View {

namespace {

struct DifferenceArea {
    Vec2 place, size;
};

// Raises an error when anything in the file is wrong.
std::vector<DifferenceArea> ReadDifferenceAreas(const std::string& text) {
    const pugi::xml_document document = Xml::Parse(text);
    // Finds the elements at any depth. A node set from pugixml need not be in document order, and
    // sorting makes the button indices follow the file.
    pugi::xpath_node_set elements = document.select_nodes("//DifferenceInfo");
    elements.sort();
    std::vector<DifferenceArea> areas;
    for (const pugi::xpath_node& element : elements) {
        const auto read = [&](const char* name) {
            // Infinity and NaN are refused as well, since they would parse as numbers but give a
            // button no usable place or size.
            const auto number = ParseNumber<float>(TrimBlanks(Xml::Attribute(element.node(), name)));
            if (!number || !std::isfinite(*number)) throw Error(Format("{0} of a DifferenceInfo is no number", name));
            return *number;
        };
        areas.push_back({{read("x"), read("y")}, {read("width"), read("height")}});
    }
    return areas;
}

}  // namespace

std::string DifferenceImgPanel::AddressOf(const std::string& file) {
    // The parts are joined without a separator, so HotConfigPath has to end in a slash.
    return GameSet::HotConfigPath + "ArtUI/ui/MiniGame/" + file;
}

// Ending m_Loading drops the steps of an earlier call, so its late files can't place buttons over
// the new set. The failed callback is handed on without m_Loading, and a caller that starts over
// must tie it to a lifetime of its own.
void DifferenceImgPanel::Init(int index, const Callback<int>& afterLoadAction, const Callback<>& failed) {
    m_Loading.End();
    const auto placeButtons = [this, afterLoadAction](WebRequest& request) {
        PlaceButtons(request.bytes);
        afterLoadAction(static_cast<int>(m_Image1ButtonList.size()));
    };
    const auto fetchAreas = [=, this] {
        WebRequestUtil::Get(AddressOf(Format("x{0}.xml", index)), {m_Loading, placeButtons}, failed);
    };
    const auto fetchPicture = [=, this](const char* side, Image* image, const Callback<>& next) {
        CorePlugins::Instance().asyncImageDownload->SetAsyncImage(AddressOf(Format("{0}{1}.jpg", side, index)), image,
                                                                  next, failed);
    };
    const auto fetchSecond = [=, this] { fetchPicture("b", m_Image2.Get(), {m_Loading, fetchAreas}); };
    // The steps are defined last to first, as each captures the one that follows it. For index 3
    // the order is a3.jpg, b3.jpg, x3.xml. They capture by copy because they run after Init has
    // returned.
    fetchPicture("a", m_Image1.Get(), {m_Loading, fetchSecond});
}

void DifferenceImgPanel::PlaceButtons(const std::string& areaFile) {
    // Reading comes before any change, so a file with an error leaves the present buttons as they
    // are.
    const std::vector<DifferenceArea> areas = ReadDifferenceAreas(areaFile);
    const auto fill = [&](Node* container, std::vector<Ref<Node>>& buttons) {
        // The list is emptied before the new buttons are made, which lets its size serve as the
        // index: the first button gets 0.
        for (const auto& old : std::exchange(buttons, {}))
            Destroy(old);
        for (const DifferenceArea& area : areas) {
            Node* made = ToolKit::AddChildIn(container, m_DiffButtonTemplate.Get());
            made->SetAnchoredPosition(area.place);
            made->SetSize(area.size);
            auto* button = made->Get<CustomButton>();
            button->btnIndex = static_cast<int>(buttons.size());
            button->onClickCustom = Bind<&DifferenceImgPanel::OnButtonClick>(this);
            button->IsNormalSound = false;
            buttons.emplace_back(made);
        }
    };
    fill(m_DifferenceButtonContainer1.Get(), m_Image1ButtonList);
    fill(m_DifferenceButtonContainer2.Get(), m_Image2ButtonList);
}

void DifferenceImgPanel::OnButtonClick(CustomButton* cb) {
    constexpr Vec2 kAround{20, 20};
    SoundManager::Instance().PlaySESound(SoundEventIds::PLAY_S_DIFFERENCE_1_2);
    for (const Ref<Node>& button : {m_Image1ButtonList[cb->btnIndex], m_Image2ButtonList[cb->btnIndex]}) {
        Node* mark = ToolKit::AddChildIn(m_MarkParentTrans.Get(), m_CorrectMarkTemplate.Get());
        // Marks have another parent than the buttons, so the position is passed on as Position,
        // not as an anchored one. With kAround a button of 80 by 60 gets a mark of 100 by 80.
        mark->SetPosition(button->Position());
        mark->SetSize(button->Size() + kAround);
        // Both twins are switched off, so a difference can't be counted a second time from the
        // other picture. The event below is sent once for the pair.
        button->SetActive(false);
    }
    EventManager::Send(EventConstants::DifferenceClickCorrect);
}

void DifferenceImgPanel::OnPointerDown(PointerEvent& event) {
    constexpr size_t kMostMarks = 11;
    constexpr float kStaySeconds = 1, kFadeSeconds = 0.7f;
    const auto place = Canvas::ScreenToLocal(m_MarkParentTrans.Get(), event.position);
    if (!place) return;
    WrongMark mark;
    // The first 11 misses make marks, and the twelfth takes over the oldest. A mark is gone from
    // sight after 1.7 seconds, so a visible one is moved just when the player taps very fast.
    if (m_WrongMarkQueue.size() < kMostMarks) {
        mark.node = ToolKit::AddChildIn(m_MarkParentTrans.Get(), m_WrongMarkTemplate.Get());
    } else {
        mark = m_WrongMarkQueue.front();
        m_WrongMarkQueue.pop_front();
    }
    SoundManager::Instance().PlaySESound(SoundEventIds::PLAY_S_DIFFERENCE_1_1);
    mark.node->SetLocalPosition(Vec3(*place));
    // The old fade must stop before alpha is set, or it would go on pulling the reused mark
    // towards 0.
    mark.fade.Kill();
    mark.node->Get<Group>()->alpha = 1;
    mark.fade = Atween::ToAlpha(mark.node, 0, kFadeSeconds).SetEase(Ease::Linear).SetDelay(kStaySeconds);
    m_WrongMarkQueue.push_back(mark);
}

}  // namespace CUI::View
