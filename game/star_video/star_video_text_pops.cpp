#include "game/star_video/star_video_text_pops.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(StarVideoNameModifyPop, BasePop)
ENG_CLASS(StarVideoBriefModifyPop, BasePop)

namespace CUI::View {
namespace {

enum class RenameSetting { Price = 4, Currency = 5 };

int ValueOf(RenameSetting setting) {
    const auto* row =
        Velmark::Core::XProto::ConfigService::Instance().AVWorksConfCfgList.GetOne(static_cast<int>(setting));
    return row ? row->Value : 0;
}

// All phrases of the work when the name lacks one of them, else nothing.
std::string WantedPhrases(int cid, const std::string& name) {
    const auto* row = StarVideoRules::BaseRowOf(cid);
    if (!row) return "";
    std::string all;
    bool lacksOne = false;
    for (const std::string& phrase : row->Phrase) {
        all += phrase + " ";
        lacksOne |= name.find(phrase) == std::string::npos;
    }
    return lacksOne ? all : "";
}

}  // namespace

void StarVideoNameModifyPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&StarVideoNameModifyPop::OnClickConfirm>(this);
    SpriteTool::SetCurrencyIconByType(ValueOf(RenameSetting::Currency), m_ResIcon.Get());
    m_ResNum->SetText(Format("<color=#E19CA8>{0}</color> 修改作品名字", ValueOf(RenameSetting::Price)));
}

void StarVideoNameModifyPop::OnClickConfirm() {
    constexpr int kWidest = 14;
    constexpr bool kTellsShortage = true;
    if (!m_Work) return Log::Error("AVWorkInfo数据是空");
    const std::string name = m_NameInput->GetText();
    if (ToolKit::GetStringLength(name) > kWidest) return MsgCenter::ShowToast("作品名称不得超过7个汉字/14个字符");
    if (name.empty()) return MsgCenter::ShowToast("项目命名不能为空");
    if (const std::string wanted = WantedPhrases(m_Work->cid(), name); !wanted.empty())
        return MsgCenter::ShowToast(Format("名字必须包含题材名：{0}", wanted));
    if (ItemPropManager::Instance().IsMoneyEnough(ValueOf(RenameSetting::Currency), ValueOf(RenameSetting::Price),
                                                  kTellsShortage))
        DataAccess::starVideoModel->CsAvworksModifyName(m_Work->uuid(), name);
    OnClickCloseBtn(nullptr);
}

void StarVideoBriefModifyPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&StarVideoBriefModifyPop::OnClickConfirm>(this);
}

void StarVideoBriefModifyPop::SetData(const AVWorkPtr& info) {
    m_Work = info;
    m_BriefInput->SetText(info->av_brief());
}

void StarVideoBriefModifyPop::OnClickConfirm() {
    constexpr int kWidest = 160;
    if (!m_Work) return Log::Error("AVWorkInfo数据是空");
    const std::string brief = m_BriefInput->GetText();
    if (ToolKit::GetStringLength(brief) > kWidest) return MsgCenter::ShowToast("作品简介不得超过80个汉字");
    DataAccess::starVideoModel->CsAvworksModifyBrief(m_Work->uuid(), brief);
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
