/*
 * Declares a pop-up that is opened with an old and a new card id. Its quality images and skill
 * items come in pairs, beside one attribute list, one card picture and one title.
 */
#pragma once

#include "game/cards/skill_item.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The player's own card has its next quality.
class PromotionSuccessUI final : public BasePop {
public:
    static void OpenUI(int oldcid, int newcid);

private:
    Widget<RawImage> m_RolePic{this, "RolePic"};
    Widget<Image> m_Title{this, "Title"};
    Widget<Image> m_Q1{this, "Q1"};
    Widget<Image> m_Q2{this, "Q2"};
    Widget<ListPool> m_AttrList{this, "AttrList"};
    Widget<SkillItem> m_SkillItem1{this, "SkillItem1"};
    Widget<SkillItem> m_SkillItem2{this, "SkillItem2"};

    void RefreshUI(int oldcid, int newcid);
};

}  // namespace CUI::View
