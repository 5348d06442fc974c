/*
 * Declares the profile pop-up and the list item for its acquaintances, with widgets bound to
 * template nodes by name. The profile keeps only the partner's id, from which its lookups and
 * redraws start.
 */
#pragma once

#include "engine/ui/image.h"
#include "game/partners/partner_page_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Somebody whom the partner knows.
class PartnerPriInfoPopItem final : public Component {
public:
    // mainID is the partner whose profile is open, relationID the acquaintance whose name and
    // picture are shown.
    void SetData(int mainID, int relationID);

private:
    Widget<Image> imgRole{this, "imgRole"};
    Widget<TextBase> txtName{this, "txtName"};
    Widget<TextBase> txtRelation{this, "txtRelation"};
    Widget<TextBase> txtRelationLevel{this, "txtRelationLevel"};
};

// A partner's profile, whose entries open with the levels of the bond, and the names that the player has given.
class PartnerPriInfoPop final : public PartnerPagePop {
public:
    void BindData(const PartnerModel::Partner& info) override;

private:
    Widget<Image> imgHead{this, "imgHead"};
    Widget<TextBase> txtName{this, "txtName"};
    Widget<TextBase> txtCV{this, "txtCV"};
    Widget<TextBase> txtNickName{this, "txtNickName"};
    Widget<TextBase> txtRelation{this, "txtRelation"};
    Widget<CustomButton> btnNickName{this, "btnNickName"};
    Widget<CustomButton> btnRelation{this, "btnRelation"};
    Widget<Node> imgRedNickName{this, "imgRedNickName"};
    Widget<Node> imgRedRelation{this, "imgRedRelation"};
    Widget<ListPool> itemList{this, "itemList"};

    void AddListeners() override;
    void InitUI() override;

    void ShowNames();
    void ShowAcquaintances();
    // Finds its text and lock by name at run time, so these nodes have no widget members above.
    void ShowEntry(const std::string& name, const std::string& value, int openLevel);
    void NickNameHandler();
    void RelationHandler();

    // Empty when the model has no partner with the stored id.
    PartnerModel::Partner Partner() const;

    // Set by BindData; the redraws depend on it.
    int m_PartnerId = 0;
};

}  // namespace CUI::View
