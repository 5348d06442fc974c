// The tutorial: trunks of steps (rows of NewGuideXCfg) that begin when something happens for the first time, and the
// introductions that features play once. NewGuideLinesUI and NewGuideWeakUI show the steps.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/event_manager.h"
#include "engine/loop/calls.h"
#include "net/base_model.h"
#include "ui/framework/names.h"

namespace CUI::UI {
class CustomButton;
}
namespace Velmark {
class NTF_NEW_GUIDE_INFO;
class SC_FUNC_GUILD_DONE;
}  // namespace Velmark
namespace Velmark::Core::Model {
struct NewGuideXCfg;
}

// What a trunk waits for.
enum class GUIDE_TYPE {
    None,
    Plot,
    Level,
    CardID,
    StarVideo,
    TaskID,
    GetItemNum,
    OpenGuild,
    StarSignSuccess,
    UIShowTemplateName
};

class NewGuideLinesModel final : public BaseModel {
public:
    using Row = Velmark::Core::Model::NewGuideXCfg;

    static constexpr int Weak_Guide_Min_Level = 20;  // features give hints of their own only below it

    void InitAddTocHandler() override;
    void Clear() override;

    // An arrow with a hint beside a button, until that is tapped.
    void SetNewGuideWeakUICfg(const std::string& desc, CustomButton* button, int arrowPos, int sortingOrder);

    // A feature whose introduction wasn't seen yet reports it and plays it.
    bool HasFuncGuildDone(int id) const;
    void CsFuncGuildDone(int id);

    // For the forms that show the steps.
    void EndStep(const Row& row, float delay);  // the next one comes after the delay, if the trunk has one
    void GuideTrunkOver(int trunkID);           // all is done
    void ClearGuide(const Row& row);            // the player doesn't want it now
    void HideGuideUI();

    int GetUnFinishedGuideXCfgCount() const { return static_cast<int>(unFinishedGuideXCfg.size()); }

private:
    void NtfGuideInfo(const Velmark::NTF_NEW_GUIDE_INFO& message);
    void ScFuncGuildDone(const Velmark::SC_FUNC_GUILD_DONE& message);
    void CsNewGuideDone(int trunkID);

    void OnPlotEnd(const GEvent& event);
    void PlayerLevelUp(const GEvent& event);
    void GetNewRoleCard(const GEvent& event);
    void GetStarVideoItem(const GEvent& event);
    void TaskFiished(const GEvent& event);
    void OnUpdateItemData(const GEvent& event);
    void OnOpenGuild(const GEvent& event);
    void OnStarSignSuccess(const GEvent& event);
    void UIShowTemplateName(const GEvent& event);
    void MainUIOnDisplay(const GEvent& event);

    bool QueueTrunk(GUIDE_TYPE type, const std::function<bool(const Row&)>& matches);
    bool QueueTrunk(GUIDE_TYPE type, int param);
    void DoNextNewGuide(const GEvent& event);
    void SetNewGuideLinesUICfg(const Row& row);
    static bool IsForTraining(const Row& row);
    void RemoveTrunk(int trunkID);
    void ClearGuides();

    std::vector<const Row*> unFinishedGuideXCfg;  // only these begin
    std::vector<const Row*> guideDoingList;       // the steps still to come
    std::vector<int> completePlotIDs;             // introductions that were seen
    eng::CallId m_NextStep = 0;                   // pending between two steps
    bool m_HasOpenedGuild = false, m_HasSigned = false;
};
