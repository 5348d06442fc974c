// The page of one partner, PartnerModel::CurPartnerId. Its notebook gives way to the pop-ups that it opens.
#pragma once

#include "config/rows/partners.h"
#include "game/partners/partner_model.h"
#include "game/partners/popularity_digits.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// Opened empty and then filled through SetData. Between events it keeps the row and the data of
// the partner drawn last, while the current id itself lives in the model, where other forms can
// read it.
class PartnerRoleUI final : public BaseFullScreen {
public:
    // To be called after the page has been opened; it shows the main panel and redraws everything
    // for this partner.
    void SetData(int cid);

private:
    Widget<RawImage> RoleImg{this, "RoleImg"};
    Widget<Node> MainGo{this, "MainGo"};
    Widget<TextBase> txtName{this, "txtName"};
    Widget<TextBase> txtNickName{this, "txtNickName"};
    Widget<TextBase> BondageName{this, "BondageName"};
    Widget<TextBase> LevelNumTxt{this, "LevelNumTxt"};
    Widget<TextBase> ProcessText{this, "ProcessText"};
    Widget<TextBase> GiftTxt{this, "GiftTxt"};
    Widget<TextBase> InteractTxt{this, "InteractTxt"};
    Widget<TextBase> RenyuanTxt{this, "RenyuanTxt"};
    Widget<Image> ProcessImg{this, "ProcessImg"};
    // The node is called "Level"; for the other widgets, member and node share one name.
    Widget<PopularityDigits> m_Level{this, "Level"};
    Widget<CustomButton> InteractBtn{this, "InteractBtn"};
    Widget<CustomButton> ArrowLBtn{this, "ArrowLBtn"};
    Widget<CustomButton> ArrowRBtn{this, "ArrowRBtn"};
    Widget<CustomButton> GiftBtn{this, "GiftBtn"};
    Widget<CustomButton> AppointmentBtn{this, "AppointmentBtn"};
    Widget<CustomButton> RecordBtn{this, "RecordBtn"};
    Widget<CustomButton> ExperienceBtn{this, "ExperienceBtn"};
    Widget<CustomButton> DressBtn{this, "DressBtn"};
    Widget<CustomButton> PhotosBtn{this, "PhotosBtn"};
    Widget<Node> InteractPoint{this, "InteractPoint"};
    // Shown while a date that the bond level has opened still has status 0.
    Widget<Node> imgXYRedTips{this, "imgXYRedTips"};
    // This node and the next two are tips that a timer hides again.
    Widget<Node> imgAddBondage{this, "imgAddBondage"};
    Widget<Node> ChatTipGo{this, "ChatTipGo"};
    Widget<Node> AutorizeGo{this, "AutorizeGo"};
    Widget<TextBase> txtAddBondage{this, "txtAddBondage"};
    Widget<TextBase> ChatTipTxt{this, "ChatTipTxt"};
    Widget<TextBase> AutorizeTxt{this, "AutorizeTxt"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    // Full redraw, which also changes the model's current partner.
    void UpdateRole(int partnerId);
    void ShowNames();
    void ShowProgress();
    void ShowGiftsAndPopularity();
    void ShowChats();
    void UpdateCommision();
    void AppointmentRedTips();
    void ShowMainGo(bool show);
    // Concerns just the two arrows; ShowMainGo calls it with true whatever its own argument is.
    void ShowInteractGo(bool show);

    void SetNextRole(int next);
    void OnArrowLBtn() { SetNextRole(-1); }
    void OnArrowRBtn() { SetNextRole(1); }
    void OnInteractBtn();
    void OnGiftBtn();
    void OnRecordBtn();
    void OnAppointmentBtn();
    void OpenPop(const std::string& name);

    // The counterpart of the ShowMainGo(false) calls made when pop-ups open.
    void OnPartnerBackUpdate() { ShowMainGo(true); }
    void OnPartnersChange();
    void GetBondageInfoHandler(const GEvent& event);
    void OnPartnerPopularityLevelChg(const GEvent& event);
    void OnPartnerChatTip(const GEvent& event);
    void OnPartnerAutorizeFinishTip(const GEvent& event);

    // Points into the configuration table and is not freed here. Null when the last id had no row.
    const Velmark::Core::Model::PartnerCfg* partnerCfg = nullptr;
    // The entry as of the last UpdateRole; methods run directly by events look the partner up
    // anew.
    PartnerModel::Partner curPartnerInfo;
};

}  // namespace CUI::View
