// The album's page of one collectible, with the three letters of the guest who left it.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"

namespace Velmark::Core::Model {
struct PlayBarTreasureCfg;
}

namespace CUI::View {

class LetterUI final : public Component {
public:
    void UpdateData(const Velmark::Core::Model::PlayBarTreasureCfg& row);

private:
    Widget<Image> iconImg{this, "iconImg"};
    Widget<TextBase> leftNameTxt{this, "leftNameTxt"};
    Widget<TextBase> leftDescTxt{this, "leftDescTxt"};
    Widget<CustomButton> letterCloseBtn{this, "letterCloseBtn"};
    Widget<CustomToggleGroup> replyLetterToggleGroup{this, "replyLetterToggleGroup"};
    WidgetList<Node> locknodes{this, "locknode"};
    Widget<TextBase> rightDescTxt{this, "rightDescTxt"};
    Widget<Node> NoLetterGo{this, "NoLetterGo"};

    void OnCreate() override;
    void OnEnable() override { rightDescTxt->SetText(""); }  // it opens with all envelopes closed

    int32_t GetLetterID(int toggleId) const;
    void SetLetterInfo(int32_t letterId);
    void ShowLockImg();
    void OnReplyLetterSelect(CustomToggle* toggle);
    void OnLetterClose();

    const Velmark::Core::Model::PlayBarTreasureCfg* curTreasureCfg = nullptr;
    int lastToggleID = 0;  // of the letter that was read last
};

}  // namespace CUI::View
