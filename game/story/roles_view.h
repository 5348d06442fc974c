// Hands the steps of a story to its figures, and lets the one talk whose line it is.
#pragma once

#include "game/story/plot_data.h"
#include "game/story/plot_role.h"
#include "ui/framework/base_event_listener.h"

namespace CUI::View {

class RolesView final : public BaseEventListener {
public:
    // The first two carry the row of the line, the third the name of a face.
    static constexpr const char* Event_StartDialog = "Event_StartDialog";
    static constexpr const char* Event_EndDialog = "Event_EndDialog";
    static constexpr const char* Event_DialogKeyword = "Event_DialogKeyword";

    static PlotRoleData ValidataStr(const PlotData::Step& row);

    void Play(const PlotData::Step& row, Callback<> callback);  // steps don't wait for moves, nor do taps end them
    void Clear();

private:
    void AddListeners() override;

    void OnRoleEnd(PlotRole* role);
    void OnStartDialog(const GEvent& event);
    void OnEndDialog(const GEvent& event);
    void OnKeyword(const GEvent& event);

    Callback<> m_EndCall;
    Ref<PlotRole> m_CurTalkingRole;
    int curDialogId = -1;
};

}  // namespace CUI::View
