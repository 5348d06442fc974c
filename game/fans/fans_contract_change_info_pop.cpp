/*
 * Fills the shared contract form from the player's saved profile and sends the edited values back.
 * InitUI shows the profile if there is one, and SaveData reads the fields, the province and the
 * tags when the button is clicked. The result comes back as an event, which is answered with a
 * toast.
 */
#include "game/fans/fans_contract_change_info_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/texts.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_texts.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansContractChangeInfoPop, FansContractForms)

namespace CUI::View {

void FansContractChangeInfoPop::AddListeners() {
    Listen(EventConstants::FansManager_FansEditor, Bind<&FansContractChangeInfoPop::FansEditorHandler>(this));
}

void FansContractChangeInfoPop::InitUI() {
    // This has to run before the profile is shown: it fills the province list and empties the
    // tags, so coming later it would wipe out the tags from the profile.
    FansContractForms::InitUI();
    m_SaveBtn->onClickCustom = Bind<&FansContractChangeInfoPop::SaveData>(this);
    if (const auto* texts = ConfigService::Instance().FansParamsCfgList.GetAt(0))
        m_TxtDesc->SetText(DecodedText(OfPlayersSex(texts->MaleInfoDescription, texts->FemaleInfoDescription)));
    if (const auto* profile = DataAccess::fansManagerModel->GetPlayerFansInfo()) ShowProfile(*profile);
}

void FansContractChangeInfoPop::ShowProfile(const Velmark::PlayerFansInfo& profile) {
    // A zero for the signing time, the birthday or the colour counts as not set, and its widget is
    // left as it is.
    if (profile.sign_time() != 0) ShowDate(ToolKit::GetTimestampTime(static_cast<double>(profile.sign_time())));
    if (profile.birthday() != 0) ShowBirthday(profile.birthday());
    m_Height->SetText(std::to_string(profile.height()));
    m_Weight->SetText(std::to_string(profile.weight()));
    // The same number is a position in the table and an option of the dropdown, so it is checked
    // against the table before it is chosen.
    if (ConfigService::Instance().FansProvinceCityCfgList.GetAt(profile.province_code())) {
        m_Province->Choose(profile.province_code());
    } else {
        Log::Error("FansProvinceCityCfg has no province at {0}", profile.province_code());
    }
    if (profile.fans_color() != 0)
        SpriteTool::SetFansManagerIcon(Format("SupportColor{0}", profile.fans_color()), m_FansColor.Get());
    // The name goes into a text that reads markup, so it is escaped to appear just as it was
    // typed.
    m_FansCall->SetText(eng::RichEscape(profile.fans_call()));
    SetThisTrait({profile.flags().begin(), profile.flags().end()});
    m_Signature->SetText(profile.signature());
}

void FansContractChangeInfoPop::ShowBirthday(int birthday) {
    // Month and day are packed into one number, as FansContractPop sends them: 1225 gives month 12
    // and day 25.
    const int month = birthday / 100, day = birthday % 100;
    const std::string sign = FansManagerModel::GetStarName(month, day);
    // No sign means no such date. All three texts then stay untouched, rather than showing half a
    // birthday.
    if (sign.empty()) return Log::Error("{0} is no birthday", birthday);
    m_TxtMonth->SetText(std::to_string(month));
    m_TxtDay->SetText(std::to_string(day));
    m_TxtStarMap->SetText(sign);
}

void FansContractChangeInfoPop::SaveData() {
    const auto height = ParseNumber<int>(m_Height->GetText());
    const auto weight = ParseNumber<int>(m_Weight->GetText());
    // If either text isn't a whole number, nothing is sent.
    if (!height || !weight) return;
    DataAccess::fansManagerModel->CsFansEditInfo(*height, *weight, m_Province->Chosen(), kCityCode,
                                                 m_Signature->GetText(), flagsList);
}

void FansContractChangeInfoPop::FansEditorHandler() {
    // It waits for the event and not for the click, and it doesn't close the pop-up.
    MsgCenter::ShowToast("修改资料成功");
}

}  // namespace CUI::View
