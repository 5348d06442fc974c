#pragma once

#include "game/shop/recruit/recruit_pool.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// Recruiting. It shows one of the two pools, or, from the end of a draw's clip until "RecruitBackUI", the file that the
// draw has brought.
class RecruitCardsUI final : public BaseFullScreen {
    Widget<Node> m_RecruitGo{this, "RecruitGo"};
    Widget<CustomButtonGroup> m_DrawBtns{this, "RecruitGo"};  // while a draw is on its way no other begins
    Widget<RecruitPool> m_SimplePool{this, "SimplePool"};
    Widget<RecruitPool> m_SpecialPool{this, "SpecialPool"};
    Widget<CustomButton> m_LastBtn{this, "LastBtn"};
    Widget<CustomButton> m_NextBtn{this, "NextBtn"};
    Widget<CustomButton> m_PreviewBtn{this, "PreviewBtn"};
    Widget<CustomButton> m_ChipshopBtn{this, "ChipshopBtn"};
    Widget<CustomButton> m_BoxBtn{this, "BoxBtn"};
    Widget<Image> m_BoxImg{this, "BoxImg"};
    Widget<TextBase> m_BoxProcess{this, "BoxProcessTxt"};
    Widget<TextBase> m_CountTip{this, "CountTipTxt"};
    Widget<Node> m_EffectGo{this, "EffectGo"};
    Widget<Node> m_EffectTrans{this, "EffectTrans"};
    Widget<CustomButton> m_EffectOpenBtn{this, "EffectOpenBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void ShowPools();
    void ShowPool(int type);
    void RecruitDataUpdate();
    void UpdateBoxData();
    void OnPreviewBtn();
    void OnBoxBtn();

    void RecruitVideoEnd(const GEvent& event);
    void ShowResultEffect();
    void OnEffectOpenBtn();
    void RaiseFlap();
    void OpenResult();
    void OnRecruitBackUI();
    void OnReconnected();

    std::shared_ptr<Velmark::SC_ROLE_RECRUIT> m_InfoResult;
};

}  // namespace CUI::View
