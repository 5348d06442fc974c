// What the two pools can give, the rarest first.
#include <set>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/cards/card_detail_ui.h"
#include "game/cards/roles_model.h"
#include "game/items/item_toggle.h"
#include "game/items/items_tool.h"
#include "game/shop/recruit_cards_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/texts/gradient_ui.h"

namespace CUI::View {

// 0 switches the filter of DropsOfPool off. 6 is the quality that gets the gradient, and the one
// from which the debris sections count down.
constexpr int kAnyPreviewQuality = 0, kRarestPreviewQuality = 6;

// The rows of that table which the pool drops.
template <class Table>
static auto DropsOfPool(int type, const Table& table, int quality) {
    const auto* pool = ConfigService::Instance().RecruitBaseCfgList.GetOne(type);
    // A set, because several drop rows may name the same item, which should appear once. With no
    // row for the pool it stays empty, and so does the preview.
    std::set<int> ids;
    for (const auto& drop : ConfigService::Instance().DropCfgList) {
        if (pool && drop.DropID == pool->DropID) ids.insert(drop.ItemID);
    }
    std::vector<decltype(table.GetOne(0))> rows;
    for (const int id : ids) {
        const auto* row = table.GetOne(id);
        // An id that this table does not know is skipped. That lets one function pick cards when
        // given CardCfgList and items when given ItemsCfgList.
        if (row && (quality == kAnyPreviewQuality || row->Quality == quality)) rows.push_back(row);
    }
    // Descending by quality, then by id: (6, 12), (6, 10), (5, 30).
    std::ranges::sort(rows, std::greater(), [](const auto* row) { return std::pair(row->Quality, row->Id); });
    return rows;
}

// Carries its quality with it, so OnTabSelected can filter without looking the tab up again.
class RecruitTabItem final : public CustomToggle {
public:
    int Quality = kAnyPreviewQuality;

    void SetData(const std::string& name, int quality) {
        Label->SetText(name);
        Quality = quality;
    }
};

class RecruitPreviewItem final : public Component {
public:
    void SetData(const Velmark::Core::Model::CardCfg& card) {
        SpriteTool::SetRoleProfession(card.Profession, 1, m_Profession.Get());
        SpriteTool::SetRoleQualityFrame2(card.Quality, m_Frame.Get());
        SpriteTool::SetSpriteByCfg(card.HalfPic, m_Picture.Get());
        // The placeholders are in reverse: {1} is the colour and {0} the name.
        m_Name->SetText(Format("<color={1}>{0}</color>", card.Name, ItemsTool::GetQualityColor2(card.Quality)));
        m_Gradient->SetEnabled(card.Quality == kRarestPreviewQuality);
        m_OwnedMark->SetActive(DataAccess::rolesModel->GetRoleInfoByCid(card.CardID) != nullptr);
        // Keeps the id by value, as the card is only a reference. When a tab fills this cell with
        // another card, the handler is replaced along with the picture.
        m_DetailBtn->onClickCustom = [id = card.CardID] { CardDetailUI::OpenUI(id, CardDetailUI::kOfCard); };
    }

private:
    // Two widgets may stand on one node: the frame is also the button for the details, and the
    // name further down also bears the gradient.
    Widget<Image> m_Frame{this, "DetailBtn"};
    Widget<CustomButton> m_DetailBtn{this, "DetailBtn"};
    Widget<Image> m_Picture{this, "roleimg"};
    Widget<Image> m_Profession{this, "profession"};
    Widget<TextBase> m_Name{this, "rolename"};
    Widget<GradientUI> m_Gradient{this, "rolename"};
    Widget<Node> m_OwnedMark{this, "mark"};
};

// The cards of the special pool.
class RecruitPreviewPop final : public BasePop {
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<ScrollView> m_View{this, "View"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemGridsPool"};

    void InitUI() override {
        BasePop::InitUI();
        // The grid is filled from this callback alone, so it has to be set before UpdateTabInfo
        // creates the tabs.
        m_TabNav->E_OnNotifyToggleOn = Bind<&RecruitPreviewPop::OnTabSelected>(this);
    }

    void OnDisplay() override {
        BasePop::OnDisplay();
        UpdateTabInfo();
    }

    void UpdateTabInfo() {
        // The toggle's id is the index into this table, so its order is that of the tabs. Being
        // static, it can be used by the lambda without a capture and after this function has
        // returned.
        static constexpr std::pair<const char*, int> kTabs[] = {
            {"全部", kAnyPreviewQuality}, {"SSR+", 6}, {"SSR", 5}, {"SR", 4}, {"R", 3}, {"N", 2}};
        m_TabNav->Create(static_cast<int>(std::size(kTabs)), [](CustomToggle* tab) {
            const auto& [name, quality] = kTabs[tab->ToggleId()];
            static_cast<RecruitTabItem*>(tab)->SetData(name, quality);
        });
    }

    void OnTabSelected(CustomToggle* tab) { UpdateGridInfo(static_cast<RecruitTabItem*>(tab)->Quality); }

    void UpdateGridInfo(int quality) {
        const auto cards = DropsOfPool(RecruitCardsModel::kSpecial, ConfigService::Instance().CardCfgList, quality);
        // The lambda holds its own copy of the row pointers, so it can still fill cells after this
        // function has ended.
        m_ItemGridsPool->Create(static_cast<int>(cards.size()), [this, cards](int index) {
            m_ItemGridsPool->GetItemComponent<RecruitPreviewItem>(index)->SetData(*cards[static_cast<size_t>(index)]);
        });
        // The movement is stopped before the jump to the start; a list still gliding from the last
        // tab could drift away from it again.
        m_View->StopMoving();
        m_View->SetOffset({});
    }
};

// The debris of the normal pool, in a section for each quality.
class RecruitPreviewDebrisPop final : public BasePop {
    // Section i and list i belong together, so both must have the same number and order in the
    // layout.
    WidgetList<Node> m_Sections{this, "Section"};
    WidgetList<ListPool> m_Lists{this, "Debris"};

    void InitUI() override {
        BasePop::InitUI();
        // Once is enough: the debris depends on the config alone, whereas the cards' pop also
        // marks what the player owns and is filled at each display.
        UpdateGridInfo();
    }

    void UpdateGridInfo() {
        for (size_t i = 0; i < m_Sections.Size(); ++i) {
            // Section 0 is quality 6, section 1 is 5, and so on. There may be six at most: a
            // seventh would come to 0, which DropsOfPool takes as any quality.
            const int quality = kRarestPreviewQuality - static_cast<int>(i);
            const auto items = DropsOfPool(RecruitCardsModel::kSimple, ConfigService::Instance().ItemsCfgList, quality);
            m_Sections[i]->SetActive(!items.empty());
            m_Lists[i]->Create(static_cast<int>(items.size()), [list = m_Lists[i], items](int index) {
                const auto& row = *items[static_cast<size_t>(index)];
                auto* item = list->GetItemComponent<ItemToggle>(index);
                // The preview promises no amount, so the number is 0 and is hidden below.
                item->Bind(std::make_shared<ItemInfoBase>(row.Id, 0, row.Type));
                item->ShowNum(false);
            });
        }
    }
};

}  // namespace CUI::View

// RecruitCardsUI opens the two pops by their class names as strings, so a new name here has to be
// changed there too.
ENG_CLASS(RecruitTabItem, CustomToggle)
ENG_CLASS(RecruitPreviewItem, eng::Component)
ENG_CLASS(RecruitPreviewPop, BasePop)
ENG_CLASS(RecruitPreviewDebrisPop, BasePop)
