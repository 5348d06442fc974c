/*
 * Fills the certificate either from a work of the record or from the three strings of a link. Both
 * ways share ShowWork for the name, the player's own data, the seal and the tags. They differ in
 * the date's source and format, and only the first writes the number.
 */
#include "game/star_video/star_video_certificate_pop.h"

#include "core/data_access.h"
#include "core/date_time.h"
#include "core/texts.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(StarVideoCertificatePop, BasePop)

namespace CUI::View {

void StarVideoCertificatePop::SetData(const AVWorkPtr& curInfo) {
    // The same date for every work, shown as "2067" and "2067年09月".
    const DateTime issued(2067, 9, 1);
    ShowWork(curInfo->cid(), curInfo->av_name());
    m_Number->SetText(std::to_string(DataAccess::starVideoModel->GetWorkIndex(curInfo->uuid())));
    m_Year->SetText(std::to_string(issued.Year()));
    m_Time->SetText(issued.ToString("yyyy年MM月"));
}

void StarVideoCertificatePop::SetData(const std::string& cid, const std::string& timestamp, const std::string& name) {
    // A cid that is no number is looked up as 0; without a row the tags stay empty.
    ShowWork(ParseNumber<int>(cid).value_or(0), name);
    const auto seconds = ParseNumber<uint32_t>(timestamp);
    const DateTime issued = ToolKit::GetTimestampTime(static_cast<double>(seconds.value_or(0)));
    // An unreadable timestamp leaves both fields blank instead of showing the date of second 0.
    m_Year->SetText(seconds ? std::to_string(issued.Year()) : "");
    m_Time->SetText(seconds ? issued.ToString("yyyy/M/d") : "");
}

void StarVideoCertificatePop::ShowWork(int cid, const std::string& name) {
    // By faction
    constexpr std::pair<const char*, const char*> kSeals[] = {{"ui_agent_Atlas", "Xlyy_Seal"},
                                                              {"ui_video_new_1_Atlas", "Dedovur_Seal"},
                                                              {"ui_video_new_1_Atlas", "RedarUV_Seal"}};
    m_Name->SetText(name);
    m_Author->SetText(PlayerRoleInfo::Name);
    m_Company->SetText(PlayerRoleInfo::FactionName);
    // Only factions 0 to 2 have a seal; for others the image is left as it is.
    if (const int faction = PlayerRoleInfo::Faction; faction >= 0 && faction < std::ssize(kSeals))
        SpriteTool::SetSprite(kSeals[faction].first, kSeals[faction].second, m_Seal.Get());

    std::string tags;
    if (const auto* row = StarVideoRules::BaseRowOf(cid)) {
        for (const int tag : row->Flag) {
            if (const std::string* tagName = WorkTagName(tag)) tags += *tagName + " ";
        }
    }
    m_Tags->SetText(tags);
}

}  // namespace CUI::View
