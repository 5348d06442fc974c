/*
 * Declares a page that a parent shows and hides through Enable and Disable. Its widgets fall into
 * the profile at the top, the progress to the next level with the attribute lines, and the cat,
 * each with its own redraw method, so that an event need refresh just the part it concerns.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/account/player_role_head.h"
#include "res/spine/ui_spine_loader.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The first page of the hall: the count, what it gives the team, and the cat. It follows changes while hidden, too.
class FansManagerBaiKeUI final : public UIBaseBehaviour {
public:
    // Activates the node and redraws from the model; the cat is rescaled but not loaded again.
    void Enable();
    void Disable() { node->SetActive(false); }

private:
    Widget<CustomButton> m_ContractDownBtn{this, "ContractDownBtn"};
    Widget<CustomButton> m_BtnFansPathWay{this, "BtnFansPathWay"};
    Widget<CustomButton> m_BtnFansStatus{this, "BtnFansStatus"};
    Widget<CustomButton> m_CatClick{this, "CatClick"};
    Widget<PlayerRoleHead> m_Head{this, "playerRoleHead"};
    Widget<Image> m_FansGrade{this, "fansGrade"};
    Widget<Text> m_TxtSign{this, "txtSign"};
    Widget<Text> m_FansNum{this, "fansNum"};
    Widget<Text> m_RedBlack{this, "redBlack"};
    Widget<Image> m_RedBar{this, "redBar"};
    Widget<Image> m_FansBar{this, "fansBar"};
    Widget<Text> m_FansLimit{this, "FansLimit"};
    Widget<Node> m_TxtFansFull{this, "TxtFansFull"};
    // After FansButtomUI has found the level's row, either this node or m_TxtFansFull is active,
    // not both.
    Widget<Node> m_HasNextLevel{this, "HasNextLevel"};
    Widget<Text> m_TxtCanAdd{this, "TxtCanAdd"};
    Widget<Image> m_ImgCur{this, "ImgCur"};
    Widget<Image> m_ImgNext{this, "ImgNext"};
    // One loader serves both animations, so CatUI clears it before it loads.
    Widget<UISpineLoader> m_Cat{this, "spineLoader"};
    Widget<ListPool> m_ItemGridsPool{this, "m_ItemGridsPool"};

    void AddListeners() override;
    void OnStart() override;

    void FansChangeHandler();
    void FansEditorHandler();
    // The level is taken from the model and not from this argument, so the count has to be that of
    // the current profile.
    void FansButtomUI(int fans);

    void CatUI();
    void ScaleCat();
    // Called when the animation for a waiting gift is loaded; LoadSpineBack2 belongs to the
    // ordinary cat, which also gets a skin.
    void LoadSpineBack1();
    void LoadSpineBack2();

    void OpenContractDownUI();
    void OpenAddFansPathWayUI();
    void OpenFansStatusUI();
    void CatClickHandler();
};

}  // namespace CUI::View
