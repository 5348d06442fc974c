// The page of commands.
#include "core/data_access.h"
#include "core/game_set.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "core/xml.h"
#include "debug/gm_tools_ui.h"
#include "debug/local_gm_tool.h"
#include "engine/assets/assets.h"
#include "engine/host/device.h"
#include "engine/host/files.h"
#include "engine/host/store.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(GMInfoItem, eng::Component)

namespace CUI::View {
namespace {

// A plain function pointer, so only functions and lambdas without captures fit; whatever an action
// needs comes through the output it is given.
struct DebugButton {
    const char* label;
    void (*run)(GMOutput&);
};

// Announces first and sends afterwards. Where commands are disabled it leaves the output as it
// was.
void PayForEverything(GMOutput& output) {
    if (!GameSet::GMClickEnabled) return;
    output = {"正在刷卡支付...\n\n", {}};
    LocalGMTool::Tyrant();
}

void DeleteLocalData(GMOutput& output) {
    Store::DeleteAll();
    // Assigning the whole object replaces the message and also empties the second part, so no
    // earlier server answer stays below it.
    output = {"清除成功\n\n", {}};
}

// Changes the message alone and keeps the rest of the output. Without the model nothing is written
// or logged.
void CountUnfinishedGuides(GMOutput& output) {
    if (!DataAccess::newGuideLinesModel) return;
    output.gmRspContent = Format("未完成引导数量:{0}", DataAccess::newGuideLinesModel->GetUnFinishedGuideXCfgCount());
    Log::RedInfo("{0}", output.gmRspContent);
}

void PrintVisibleForms() {
    UIManager::Instance().PrintVisible();
}

// Adapts a function without parameters to the signature the table needs. The action comes as a
// template argument, so each use becomes a distinct function whose address can stand in the table.
template <void (*action)()>
void WithoutAnswer(GMOutput& output) {
    action();
    output.gmContent.clear();
}

// The position here is the button's index in the pool, used for label and action alike. A new
// entry needs no other change, as the pool is sized from this table.
constexpr DebugButton kDebugButtons[] = {
    {"土豪", &PayForEverything},
    {"清除本地数据", &DeleteLocalData},
    {"本机persistentDataPath",
     [](GMOutput& output) {
         output = {Files::WritableFolder(), {}};
     }},
    {"打印服务器时间",
     [](GMOutput& output) {
         output = {DebugTexts::ServerTime(), {}};
     }},
    {"打印显示UI名", &WithoutAnswer<&PrintVisibleForms>},
    {"打印事件", &WithoutAnswer<&EventManager::Print>},
    {"清理内存", &WithoutAnswer<&ToolKit::ClearAllRes>},
    {"打印UnFinishedGuideXCfg.Count", &CountUnfinishedGuides},
};

}  // namespace

void GMInfoItem::BindData(const GMInfo& gmInfo) {
    m_CommandText->SetText(gmInfo.commandStr);
    m_ExplText->SetText(gmInfo.explStr);
    node->Get<CustomButton>()->onClickCustom = {
        // The command is captured as a copy: the entry comes from a list local to
        // OnGMInfoTabSelected, which is gone by the time of a click. The panel is looked up only
        // at the click.
        this, [this, command = gmInfo.commandStr] { node->InParents<GMToolsUI>()->OnAutofillGM(command); }};
}

void GMToolsUI::InitGMPanel() {
    m_SendToServerButton->onClickCustom = Bind<&GMToolsUI::SendToServer>(this);
    m_SendToLocalGMButton->onClickCustom = Bind<&GMToolsUI::SendToLocalGM>(this);
    // Prints the text on screen, which follows m_Output with the next refresh.
    m_PrintGMLogButton->onClickCustom = {this, [this] { Log::Info("{0}", m_GMLogText->GetText()); }};
    m_CopyGMLogButton->onClickCustom = {this, [this] { Device::Instance().SetClipboard(m_GMLogText->GetText()); }};
    InitDebugButtons();
    InitCatalogue();
}

void GMToolsUI::InitDebugButtons() {
    m_ButtonListPool->Create(static_cast<int>(std::size(kDebugButtons)), [this](int index) {
        auto* button = m_ButtonListPool->GetItemComponent<CustomButton>(index);
        button->SetLabel(kDebugButtons[index].label);
        // Captures the index by value and passes m_Output by reference, so the action's result
        // shows up at the next RefreshGMLog.
        button->onClickCustom = {this, [this, index] { kDebugButtons[index].run(m_Output); }};
    });
}

void GMToolsUI::InitCatalogue() {
    const auto asset = Assets::Load<TextAsset>("GMInfo");
    // Without the catalogue the page keeps its buttons and input field, and just the tabs and rows
    // stay empty.
    if (!asset) return;
    const pugi::xml_document catalogue = Xml::Parse(asset->text);
    for (const pugi::xpath_node& type : catalogue.select_nodes("//GMType"))
        m_GMTypeList.emplace_back(type.node().attribute("Name").value());
    for (const pugi::xpath_node& entry : catalogue.select_nodes("//GMInfo")) {
        const auto attribute = [&](const char* name) { return entry.node().attribute(name).value(); };
        // The attribute values point into the parsed document, which ends with this function;
        // storing them as strings makes the copies that outlive it. A missing attribute yields an
        // empty string.
        m_GMInfoList.push_back({attribute("CommandStr"), attribute("ExplStr"), attribute("Type")});
    }

    // Set before the tabs are created, so that a selection made during creation would already find
    // its handler.
    m_GMInfoTabBar->E_OnNotifyToggleOn = Bind<&GMToolsUI::OnGMInfoTabSelected>(this);
    // One tab more than there are types, for the tab that shows all: with 3 types the ids run from
    // 0 to 3, and id 1 takes its label from entry 0.
    m_GMInfoTabBar->Create(static_cast<int>(m_GMTypeList.size()) + 1,
                           {this, [this](CustomToggle* tab) {
                                const auto id = static_cast<size_t>(tab->ToggleId());
                                tab->Label->SetText(id == 0 ? "全部" : m_GMTypeList[id - 1]);
                            }});
}

void GMToolsUI::OnGMInfoTabSelected(CustomToggle* toggle) {
    m_GMInfoTabBar->SetOnIndex = toggle->ToggleId();  // for when the page comes back
    // Filters a copy, because the full list is needed again for the next tab.
    std::vector<GMInfo> shown = m_GMInfoList;
    if (toggle->ToggleId() > 0) {
        const std::string& type = m_GMTypeList[static_cast<size_t>(toggle->ToggleId() - 1)];
        std::erase_if(shown, [&](const GMInfo& entry) { return entry.type != type; });
    }
    m_GMInfoListPool->Create(shown);
}

void GMToolsUI::OnAutofillGM(const std::string& commandStr) {
    // "setlevel [等级]" has its bracket at position 9, so "setlevel " is left, with the blank ready
    // for the argument. Without a bracket the search gives npos and the whole command is taken.
    m_GMInputField->SetText(commandStr.substr(0, commandStr.find('[')));
    // The first entry with this command supplies the explanation, even if the catalogue repeats
    // the command.
    const auto entry = std::ranges::find(m_GMInfoList, commandStr, &GMInfo::commandStr);
    if (entry != m_GMInfoList.end()) m_Output = {"用法:\n" + commandStr + "\n" + entry->explStr, {}};
}

void GMToolsUI::SendToServer() {
    if (!GameSet::GMClickEnabled) return;
    // Replaces the message only; the text of the previous answer stays until OnScGM overwrites
    // both.
    m_Output.gmRspContent = "正在发送GM指令...\n\n";
    LocalGMTool::SendGM(m_GMInputField->GetText());
}

void GMToolsUI::SendToLocalGM() {
    if (!GameSet::GMClickEnabled) return;
    // The callback comes only for lines with an argument, so a single word such as "piano" leaves
    // the output unchanged.
    LocalGMTool::LocalGM(
        m_GMInputField->GetText(),
        {this, [this](bool success) { m_Output.gmRspContent = success ? "输入成功\n\n" : "本地GM失败\n\n"; }});
}

void GMToolsUI::OnScGM(const Velmark::SC_GM& message) {
    // Clears the waiting message and puts the server's result in its place.
    m_Output = {"", {message.result_msg()}};
}

}  // namespace CUI::View
