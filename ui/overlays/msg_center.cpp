#include "ui/overlays/msg_center.h"

void MsgCenter::ShowToast(const std::string&, float) {}
void MsgCenter::ShowLoadingTips(float) {}
void MsgCenter::HideLoadingTips() {}
void MsgCenter::ShowAlert(const std::string&, const DelegateEnums::DataParam&, const eng::Value&, int, bool) {}
