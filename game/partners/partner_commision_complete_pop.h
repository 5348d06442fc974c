/*
 * Shows one grown bond at a time, with two public setters that fill the same texts from different
 * messages. The private Show methods are the steps which those setters share.
 */
#pragma once

#include "config/rows/partners.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A bond has grown: the player's with a partner by a level, or that between two partners.
class PartnerCommisionCompletePop final : public BasePop {
public:
    void SetBondageInfo(const Velmark::NTF_BONDAGE_LEVEL_CHG& info);
    void SetRelationshipInfo(const Velmark::NTF_PARTNER_RELATIONSHIP_CHG& info);

private:
    Widget<Image> TittleImg{this, "TittleImg"};
    Widget<TextBase> TittleTxt{this, "TittleTxt"};
    Widget<TextBase> LevelTxt{this, "LevelTxt"};
    Widget<TextBase> LevelValueTxt{this, "LevelValueTxt"};
    Widget<TextBase> IntimacyTxt{this, "IntimacyTxt"};
    Widget<TextBase> IntimacyValueTxt{this, "IntimacyValueTxt"};
    Widget<TextBase> MotionTxt{this, "MotionTxt"};
    Widget<TextBase> MotionValueTxt{this, "MotionValueTxt"};
    Widget<CustomButton> ChangeRelationBtn{this, "ChangeRelationBtn"};
    Widget<CustomButton> PhoneBtn{this, "PhoneBtn"};

    void InitUI() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void ShowTitle(const std::string& picture);
    // False means that nothing was written, as the level or the one below it has no config row.
    bool ShowRise(const std::string& who, int level);
    void ShowGains(const std::string& whose, int bond, int popularity);
    void OnChangeRelationBtn();

    const Velmark::Core::Model::PartnerCfg* partnerCfg = nullptr;  // none for a pair
    // Set by SetBondageInfo alone. A pair leaves the old value in place, which is read only while
    // partnerCfg is set.
    int m_Level = 0;
};

}  // namespace CUI::View
