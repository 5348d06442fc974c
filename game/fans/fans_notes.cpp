/*
 * Turns a note's numbers into coloured text and finds the config text that the note refers to.
 * ChangesOf lists the numbers that aren't 0, and TextOf cuts that list down to one entry for the
 * fans and one for the anti-fans. SourceOf works apart from them, on the note's type and
 * parameter.
 */
#include "game/fans/fans_notes.h"

#include <optional>
#include <vector>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"

namespace CUI::View {

// The order is a rule: both entries of a kind stand side by side, the decrease last, and TextOf
// relies on it.
std::vector<FansNotes::Change> FansNotes::ChangesOf(const Velmark::FansNote& note) {
    std::vector<Change> changes;
    if (note.add_fans() != 0) changes.push_back({eng::Format("粉丝+{0}", note.add_fans()), true});
    if (note.sub_fans() != 0) changes.push_back({eng::Format("粉丝-{0}", note.sub_fans()), false});
    // More anti-fans is bad news and fewer is good, so isGood runs opposite to the sign here.
    if (note.add_black_ratio() != 0) changes.push_back({eng::Format("黑粉+{0}%", note.add_black_ratio()), false, true});
    if (note.sub_black_ratio() != 0) changes.push_back({eng::Format("黑粉-{0}%", note.sub_black_ratio()), true, true});
    return changes;
}

std::string FansNotes::TextOf(const Velmark::FansNote& note, const char* good, const char* bad) {
    const std::vector<Change> changes = ChangesOf(note);
    std::string text;
    for (size_t i = 0; i < changes.size(); ++i) {
        const Change& change = changes[i];
        // An entry gives way to a following one of the same kind. With 20 fans gained, 5 lost and
        // 3% more anti-fans, the first is skipped and the text reads "粉丝-5 黑粉+3%".
        if (i + 1 < changes.size() && changes[i + 1].isAboutAntiFans == change.isAboutAntiFans) continue;
        text +=
            eng::Format("{0}<color=#{1}>{2}</color>", text.empty() ? "" : " ", change.isGood ? good : bad, change.text);
    }
    return text;
}

std::optional<std::string> FansNotes::SourceOf(const Velmark::FansNote& note) {
    using namespace Velmark::Core::Model;
    using enum FansNotificationType;
    const auto& tables = ConfigService::Instance();
    // The parameter is an id whose table depends on the note's type, so each case below names its
    // own table and column.
    const auto read = [&](const auto& table, auto column) {
        const auto* row = table.GetOne(note.notification_param());
        return row ? std::optional<std::string>(row->*column) : std::nullopt;
    };
    switch (static_cast<FansNotificationType>(note.notification_type())) {
        case FntPlotReview:
            return read(tables.PlotReviewPartCfgList, &PlotReviewPartCfg::FansContent);
        case FntFansClubAtivity:
            return read(tables.FansClubActivityCfgList, &FansClubActivityCfg::Name);
        case FntFansEvent:
            return read(tables.FansEventCfgList, &FansEventCfg::EventDesc);
        case FntFansBenefit:
            return read(tables.FansPublicBenefitCfgList, &FansPublicBenefitCfg::FansText);
        case FntPost:
            return read(tables.WeiboMessageCfgList, &WeiboMessageCfg::OptionText);
        default:
            return std::nullopt;
    }
}

}  // namespace CUI::View
