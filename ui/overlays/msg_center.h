// How everybody talks to the player outside of a form of their own.
#pragma once

#include <string>

#include "core/delegate_enums.h"

class MsgCenter {
public:
    static void ShowToast(const std::string& desc, float duration = 1.5f);

    // The busy indicator. After 0 seconds it stays until it is hidden.
    static void ShowLoadingTips(float sec = 0);
    static void HideLoadingTips();

    // OK calls doneFn with donePara, also by itself when autoCloseTime seconds (if any) have passed.
    static void ShowAlert(const std::string& desc, const DelegateEnums::DataParam& doneFn = {},
                          const eng::Value& donePara = {}, int autoCloseTime = 10, bool isShowCloseBtn = true);
};
