/*
 * Fetches Config.xml for this game version and turns the attributes of its root into global
 * settings. Read has filled them in before Init's callback runs, so the next start-up step can
 * rely on them.
 */
#include "core/game_set.h"

#include "core/log.h"
#include "core/needed_files.h"
#include "core/texts.h"
#include "core/xml.h"
#include "engine/base/error.h"

void GameSet::Init(const eng::Callback<>& act) {
    HotConfigPath = GameCosBrowserPath + GameVersion + "/";
    const std::string url = HotConfigPath + "Config.xml";
    Log::RedInfo("ConfigPath == {0}", url);
    NeededFiles::GetPastCaches(url, [act](const std::string& text) {
        Read(text);
        act.CallSafely();
    });
}

// Throws on bad text, so Read breaks off and Init's callback is not reached.
static int32_t WholeNumber(const std::string& text) {
    const auto number = ParseNumber<int32_t>(text);
    if (!number) throw eng::Error("Config.xml: \"" + text + "\" is no number");
    return *number;
}

void GameSet::Read(const std::string& text) {
    const pugi::xml_document document = Xml::Parse(text);
    const pugi::xml_node root = document.document_element();
    // Only "1" switches a setting on; "true" counts as off.
    const auto isOn = [&](const char* name) { return Xml::Attribute(root, name) == "1"; };
    mPlat = static_cast<e_Platform>(WholeNumber(Xml::Attribute(root, "mPlat")));
    Log::EnableLog = isOn("EnableLog");
    Log::EnableSave = isOn("EnableSave");
    JumpPlot = isOn("JumpPlot");
    GMClickEnabled = isOn("GMClickEnabled");
    ServerPortList = HotConfigPath + Xml::Attribute(root, "ServerPortList");
    ShowNewGuide = isOn("ShowNewGuide");
    // Has to follow the assignment of ServerPortList, which would otherwise overwrite the choice.
    ChooseServerList();
}

void GameSet::ChooseServerList() {
    static constexpr const char* kLists[] = {"IPaPortList_QUV.xml", "IPaPortList_ZV.xml", "IPaPortList_VQ.xml"};
    // ServerPlat 2 takes kLists[1], IPaPortList_ZV.xml; outside 1 to 3 the list from the file
    // stays.
    if (ServerPlat >= 1 && ServerPlat <= 3) ServerPortList = HotConfigPath + kLists[ServerPlat - 1];
}
