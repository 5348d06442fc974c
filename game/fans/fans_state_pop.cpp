/*
 * Builds the whole history of fan changes as one text each time the pop is displayed. CreatUI
 * copies the model's notes, sorts them and writes a line for each: the day, the reason from
 * SourceInHistory and the change from FansNotes. A hint takes the place of an empty history.
 */
#include "game/fans/fans_state_pop.h"

#include <algorithm>
#include <vector>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/date_time.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_notes.h"
#include "game/fans/fans_texts.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"

ENG_CLASS(FansStatePop, BasePop)

namespace CUI::View {

static std::string SourceInHistory(const Velmark::FansNote& note, const std::string& state) {
    using enum FansNotificationType;
    const auto& tables = ConfigService::Instance();
    const auto source = FansNotes::SourceOf(note);
    // The parameter is tried as an id in several tables before the type is known. A hit may be an
    // unrelated row, so each case must use only the lookup that fits its type.
    const auto* follower = tables.WeiboRoleInfoCfgList.GetOne(note.notification_param());
    const auto* post = tables.WeiboNPCMessageCfgList.GetOne(note.notification_param());
    switch (static_cast<FansNotificationType>(note.notification_type())) {
        case FntOffline:
            return state;
        case FntFansEvent:
            // An event note without a row is put down to a GM command, where the other kinds give
            // an empty reason.
            return source ? state + "“" + *source + "”" : "GM命令方式";
        case FntBeFllow:
            return follower ? "“" + DecodedText(follower->Name) + "”" + state : "";
        case FntPost:
            return source ? "“" + *source + "”" + state : "";
        case FntForward:
            return post ? Format("由于转发了{0}的圈子", post->Desc) : "";
        case FntLike:
            return post ? Format("由于点赞了{0}的圈子", post->Desc) : "";
        case FntComment:
            return post ? Format("由于评论了{0}圈子", post->Desc) : "";
        default:
            return source ? state + "“" + *source + "”" : "";
    }
}

void FansStatePop::OnDisplay() {
    BasePop::OnDisplay();
    CreatUI();
}

void FansStatePop::CreatUI() {
    std::vector<FansManagerModel::Note> notes;
    if (const auto* history = DataAccess::fansManagerModel->GetFansNoteList())
        notes.assign(history->rbegin(), history->rend());
    // The list was copied in reverse and the sort is stable, so of two notes with the same second
    // the one later in the model's list comes first. The model's own order isn't touched.
    std::ranges::stable_sort(notes, std::greater(), &Velmark::FansNote::notification_time);
    std::string lines;
    for (const FansManagerModel::Note& note : notes) {
        const auto* state = ConfigService::Instance().FansStateCfgList.GetOne(note->notification_type());
        // Types without a state row are left out, so the hint can appear even when the history
        // holds notes.
        if (!state) continue;
        const DateTime day = ToolKit::GetTimestampTime(static_cast<double>(note->notification_time()));
        lines += Format("{0}-{1}，{2}\n", day.ToString("yyyy.MM.dd"), SourceInHistory(*note, state->StateText),
                        FansNotes::TextOf(*note, "23d0c2", "f37e89"));
    }
    m_TxtDesc->SetText(lines);
    m_EmptyHint->SetActive(lines.empty());
}

}  // namespace CUI::View
