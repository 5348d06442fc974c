// The goods on the two pages of PlayClimbShopPop. While one can't be had, LimitBtn covers its buy button.
#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/items/item_toggle.h"
#include "game/stages/tower/play_climb_buy_pop.h"
#include "game/stages/tower/play_climb_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

// The common part of both kinds of goods. A subclass looks up its row in BindData, then fills the
// cell through ShowOffer and UpdateLimit; the subclass also decides what the buy button does.
class PlayClimbShopItem : public Component {
public:
    void OnCreate() override {
        // OnBuyBtn is virtual, so this one binding reaches the subclass's version.
        m_BuyBtn->onClickCustom = Bind<&PlayClimbShopItem::OnBuyBtn>(this);
        m_LimitBtn->onClickCustom = Bind<&PlayClimbShopItem::OnLimitBtn>(this);
    }

protected:
    // Reaching the floor itself is enough: a good for floor 5 is locked on floor 4 and open on
    // floor 5. While there is no state the current floor is 0, which locks whatever needs floor 1
    // or higher.
    static bool IsBelowFloor(int floor) { return DataAccess::playClimbModel->Info().map_info().cur_floor() < floor; }

    void ShowOffer(const std::string& name, int currency, int price) {
        m_NameTxt->SetText(name);
        m_PriceTxt->SetText(std::to_string(price));
        m_CoinImg->SetSprite(SpriteTool::GetItemMiniIcon(currency));
    }

    // The lock is empty when there is none.
    void UpdateLimit(const std::string& lock, bool isSoldOut, const char* soldOutToast) {
        // Exactly one of the two buttons is visible. If a good is both locked and sold out, the
        // label and the toast differ: the label says that it is sold out, while a tap tells the
        // lock.
        const bool isCovered = !lock.empty() || isSoldOut;
        m_LimitBtn->Show(isCovered);
        m_BuyBtn->Show(!isCovered);
        m_LimitTxt->SetText(isSoldOut ? "已兑换" : lock);
        m_Refusal = lock.empty() ? soldOutToast : lock;
    }

    virtual void OnBuyBtn() {}

private:
    Widget<Text> m_NameTxt{this, "NameTxt"};
    Widget<Text> m_PriceTxt{this, "PriceTxt"};
    Widget<Image> m_CoinImg{this, "CoinImg"};
    Widget<CustomButton> m_BuyBtn{this, "BuyBtn"};
    Widget<CustomButton> m_LimitBtn{this, "LimitBtn"};
    Widget<Text> m_LimitTxt{this, "LimitTxt"};

    void OnLimitBtn() { MsgCenter::ShowToast(m_Refusal); }

    // What a tap on the covered button answers; UpdateLimit sets it again for each good the cell
    // is given.
    std::string m_Refusal;
};

class PlayClimbShopEquipItem final : public PlayClimbShopItem,
                                     public IPoolItem<std::shared_ptr<Velmark::ShopItemInfo>> {
    Widget<ItemToggle> m_Item{this, "item"};

    void BindData(const std::shared_ptr<Velmark::ShopItemInfo>& info) override {
        m_Info = info;
        // Kept even when it is null, because OnBuyBtn checks it to ignore taps on a cell without a
        // row.
        m_Row = ConfigService::Instance().ShopItemCfgList.GetOne(info->product_id());
        if (!m_Row) return;
        const auto thing = std::make_shared<ItemInfoBase>(m_Row->ItemID, m_Row->ItemCount, m_Row->TypeID);
        m_Item->Bind(thing);
        ShowOffer(thing->Name, m_Row->CurrencyType, m_Row->Price);
        UpdateLimit(Lock(), info->item_buyed_times() == info->item_buyed_limit(), "今日已达到限购次数");
    }

    std::string Lock() const {
        // Floor and level must both be reached. The text names both conditions even if just one is
        // unmet: with floor 10 and level 30 required, a player on floor 12 at level 25 still reads
        // about both. A LimitLevel of 0 means no level is needed, so only the floor is named.
        if (!IsBelowFloor(m_Row->TowerFloor) && PlayerRoleInfo::Level >= m_Row->LimitLevel) return {};
        if (m_Row->LimitLevel == 0) return Format("到达{0}层可兑换", m_Row->TowerFloor);
        return Format("达到{0}级并到达{1}层可兑换", m_Row->LimitLevel, m_Row->TowerFloor);
    }

    void OnBuyBtn() override {
        if (!m_Row || !PlayClimbBuyPop::CanPay(m_Row->CurrencyType, m_Row->Price)) return;
        if (auto* pop = UIManager::Instance().OpenUI<PlayClimbBuyPop>()) pop->SetInfo(*m_Row, *m_Info);
    }

    std::shared_ptr<Velmark::ShopItemInfo> m_Info;  // the model counts purchases on it
    const Velmark::Core::Model::ShopItemCfg* m_Row = nullptr;
};

class PlayClimbShopBuffItem final : public PlayClimbShopItem, public IPoolItem<int> {
    // The item id of the currency for every buff; RABottleNum is the amount of it. ShowOffer takes
    // the icon from it and CanPay checks against it.
    static constexpr int kBottle = 14;

    Widget<Image> m_IconImg{this, "IconImg"};
    Widget<Image> m_IconBg{this, "IconBg"};

    void BindData(const int& productId) override {
        m_Row = ConfigService::Instance().TowerShopCfgList.GetOne(productId);
        // The product's row gives price and floor, the buff's row gives icon, quality and text, so
        // the cell needs both.
        const auto* buff = m_Row ? ConfigService::Instance().TowerBuffCfgList.GetOne(m_Row->BuffID) : nullptr;
        if (!buff) return;
        SpriteTool::SetClimbBuffIcon(buff->BuffIcon, m_IconImg.Get());
        m_IconBg->SetSprite(SpriteTool::GetItemQualityBg(buff->Quality));
        ShowOffer(buff->Desc, kBottle, m_Row->RABottleNum);
        UpdateLimit(IsBelowFloor(m_Row->RequireFloor) ? Format("{0}层开放兑换", m_Row->RequireFloor) : "",
                    DataAccess::playClimbModel->HasBought(productId), "已售罄");
    }

    void OnBuyBtn() override {
        if (!m_Row || !PlayClimbBuyPop::CanPay(kBottle, m_Row->RABottleNum)) return;
        // The request goes out only once the player confirms. The callback holds a copy of the id
        // and neither the cell nor m_Row, since the cell may show another product or be gone by
        // then. The page changes later, when the reply sends PlayClimbBuffShopUpdate.
        MsgCenter::ShowConfirm(Format("确定消耗{0}试剂瓶购买{1}？", m_Row->RABottleNum, m_Row->Desc), {}, {},
                               [id = m_Row->Id](const Value&) { DataAccess::playClimbModel->CS_TOWER_BUY_BUFF(id); });
    }

    const Velmark::Core::Model::TowerShopCfg* m_Row = nullptr;
};

}  // namespace CUI::View

ENG_CLASS(PlayClimbShopEquipItem, eng::Component)
ENG_CLASS(PlayClimbShopBuffItem, eng::Component)
