// How everybody talks to the player outside of a form of their own. Texts may be given by their number in TextCfg.
//
//     MsgCenter::ShowToast("银币不足");
//     MsgCenter::ShowConfirm("确定退出协会吗？", {}, {}, [](const Value&) { DataAccess::guildModel->CsQuit(); });
//
// A callback gets the parameter that was given with it. One confirm and one alert can be open: the next question takes
// the place of the one before. An alert without a close button comes back afterwards.
#pragma once

#include <string>

#include "core/delegate_enums.h"

class MsgCenter {
public:
    using DataParam = DelegateEnums::DataParam;
    using Value = eng::Value;

    static void ShowToast(const std::string& desc, float duration = 1.5f);
    static void ShowToast(int textId, float duration = 1.5f);  // 0 shows nothing

    // The busy indicator keeps all touches from the forms. After 0 seconds it stays until it is hidden.
    static void ShowLoadingTips(float sec = 0);
    static void HideLoadingTips();

    // Yes or no. After autoCloseTime seconds (if any) it is no.
    static void ShowConfirm(const std::string& desc, const DataParam& cancelFn = {}, const Value& cancelPara = {},
                            const DataParam& doneFn = {}, const Value& donePara = {}, int autoCloseTime = 30);
    static void ShowConfirm(int textId, const DataParam& cancelFn = {}, const Value& cancelPara = {},
                            const DataParam& doneFn = {}, const Value& donePara = {}, int autoCloseTime = 30);

    // OK calls doneFn, also by itself after autoCloseTime seconds (if any). The close button calls nothing.
    static void ShowAlert(const std::string& desc, const DataParam& doneFn = {}, const Value& donePara = {},
                          int autoCloseTime = 10, bool isShowCloseBtn = true);

    // The same with a choice never to be asked again; doneFn is then called at once. The ids stand in UIPopEventModel.
    static void ShowAlertWithNeverTipToggle(int tipToggleID, const std::string& desc, const DataParam& doneFn = {},
                                            const Value& donePara = {}, int autoCloseTime = 0,
                                            bool isShowCloseBtn = true);

    // Runs across the top of the screen, after those of a higher priority that wait already.
    static void ShowMarquee(const std::string& desc, int priority = 0);

    static void ShowHelp(int id);  // a row of HelpCfg

    // What a drop holds, and a remark below.
    static void ShowBoxUI(int dropId, const std::string& title = "");
    static void ShowBoxSmallUI(int dropId, const std::string& title = "", const std::string& tip = "");
};
