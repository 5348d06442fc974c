// The forms that all features share, each opened as a feature does it.
#include "engine/gfx/camera.h"
#include "game/cards/role_attr.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "ui/chrome/bottom_tip_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/properties_grow_ui.h"
#include "ui/widgets/text_modify_ui.h"
#include "ui/widgets/text_tips.h"

TOUR(Messages) {
    tour.Begin();
    MsgCenter::ShowToast("银币不足");
    MsgCenter::ShowMarquee("恭喜林小满的公司签下了新的艺人");
    tour.Wait(1).StopNow("ToastTop").Wait(4).StopNow("MarqueeTop").ExpectNo("MarqueeTop");
    MsgCenter::ShowToast("服务器正在维护", 5);
    MsgCenter::ShowAlert("游戏已更新，请重新打开。");
    tour.Wait(1).StopNow("AlertTop").Tap("ConfirmBtn");
    MsgCenter::ShowAlertWithNeverTipToggle(1, "确定花费50钻石刷新吗？");
    tour.Tap("NeverTipToggle").Stop("AlertWithNeverTipToggleTop").Tap("ConfirmBtn");
    MsgCenter::ShowLoadingTips();
    tour.Expect("LoadingTips").Wait(1).StopNow("LoadingTips");
}

TOUR(Tips) {
    constexpr int kStarterGift = 4001;
    tour.Begin();
    MsgCenter::ShowBoxUI(kStarterGift, "新手礼盒");
    tour.Stop("BoxShowUI").Back();
    MsgCenter::ShowBoxSmallUI(kStarterGift, "新手礼盒", "完成今天的任务后可以领取");
    tour.Stop("BoxShowSmallUI").Back();
    TextTips::OpenTips(tour.Find("HookSpeedBtn"), UINodesManager::UICamera(), "一杯咖啡的工夫，拿到两小时的收入");
    tour.Stop("TextTips").Back();
    PropertiesGrowUI::OpenUI(AttrChangeFlag::Dress, {{RoleAttrType::Hp, 520}});
    tour.Wait(0.5).StopNow("PropertiesGrowUI").ExpectNo("PropertiesGrowUI");
    BottomTipUI::Instance()->OpenBottomTipUI("在商店星光小铺中可以获取各类型作品");
    tour.Stop("BottomTipUI");
}

TOUR(TextInputs) {
    tour.Begin();
    for (const char* form : {"TextInputUI", "NameModifyUI", "TenetModifyUI"}) {
        std::string typed;
        UIManager::Instance().OpenUI<TextModifyUI>(form)->BindData("修改名称", "星光",
                                                                   [&](auto& text) { typed = text; });
        tour.Type("InputField", "小夜灯演艺社").Stop(form).Tap("ConfirmBtn");
        tour.Await("the typed text", [&] { return typed == "小夜灯演艺社"; });
    }
}

static Tour& TapTwice(Tour& tour, const char* button) {
    const eng::Vec2 pixel = sight::PixelOf(tour.Find(button));
    const eng::Vec2 place(pixel.x / static_cast<float>(eng::Screen::Width()),
                          pixel.y / static_cast<float>(eng::Screen::Height()));
    return tour.Touch(button).TapAt(place).Wait(1);
}

TOUR(DoubleTaps) {  // the second one lands where the first has opened something else
    TapTwice(tour.Begin(), "BackpackBtn").ExpectNo("GiftBoxSelectUI").Expect("BackpackUI");
    TapTwice(tour, "BackBtn").ExpectNo("PlayerSettingPop").Expect("MainUI");
}
