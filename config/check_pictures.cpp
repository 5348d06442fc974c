#include "config/check_pictures.h"

#include <fstream>
#include <set>

#include "config/config_service.h"

namespace Velmark::Core::XProto {

namespace fs = std::filesystem;

namespace {

// A column and the place of what it names, below the data folder: a file without extension, or a sprite below its
// atlas.
struct Picture {
    std::string_view table, column, place;
};
constexpr Picture kPictures[] = {
    {"CardCfg", "HeadIcon", "res/Atlas/ui_headicon_Atlas/headicon1_*"},
    {"CardCfg", "BodyPic", "res/Textures/RoleCard_*"},
    {"CardCfg", "DialogueImg", "res/Textures/RoleCard_*"},
    {"CardCfg", "TransImg", "res/Textures/Transitions_*"},
    {"CardCfg", "CardNameBg", "res/Atlas/ui_rolls_Atlas/*"},
    {"CardCfg", "SpineName", "Android/spine/*"},
    {"CardCfg", "GUISpineName", "Android/uispine/*"},
    {"MonsterFacadeCfg", "HeadIcon", "res/Atlas/ui_headicon_Atlas/headicon1_*"},
    {"MonsterFacadeCfg", "DialogueImg", "res/Textures/RoleCard_*"},
    {"MonsterFacadeCfg", "SpineName", "Android/spine/*"},
    {"MonsterFacadeCfg", "MonsterBattlePic", "res/Textures/Transitions_*"},
    {"MonsterFacadeCfg", "MonsterBattlePic", "res/Textures/RoleCard_*"},
    {"SkillCfg", "Icon", "res/Atlas/ui_skill_Atlas/*"},
    {"SkillCfg", "SkillChangeShowImage", "res/Textures/Transitions_*"},
    {"PassiveSkillCfg", "Icon", "res/Atlas/ui_skill_Atlas/*"},
    {"BuffCfg", "Effect", "Android/spinebuff/*"},
    {"BuffCfg", "BuffBg", "res/Atlas/ui_fight1_Atlas/*"},
    {"BuffCfg", "BuffIcon", "res/Atlas/ui_fight1_Atlas/*"},
    {"StagesCfg", "SceneMap", "Android/battlescene/*"},
    {"AllianceCfg", "Icon", "res/Atlas/ui_common_Atlas/*"},
    {"AllianceCfg", "LargeIcon", "res/Atlas/ui_alliance_Atlas/*"},
    {"GradeCfg", "RankLabel", "res/Atlas/ui_common_Atlas/*"},
    {"FansPublicBenefitCfg", "PictureID", "res/Atlas/ui_donate_Atlas/*"},
    {"GuildContributeCfg", "Icon", "res/Atlas/ui_alliance_Atlas/*Bg"},
    {"GuildStageCfg", "ShowSource", "res/Textures/RoleCard_*"},
    {"SweepMainCfg", "BgImg", "Android/plottexturebg/*"},
    {"CourseCfg", "ImgFlag", "res/Atlas/ui_instance_Atlas/*"},
    {"TowerEventCfg", "Icon", "res/Atlas/ui_instance3_Atlas/*"},
    {"TowerBuffCfg", "BuffIcon", "res/Atlas/ui_itemicon2_Atlas/*"},
    {"PartnerCfg", "BgUI", "Android/plottexturebg/*"},
    {"PartnerDateCfg", "DateID", "res/Atlas/ui_partnerwall_Atlas/Date*"},
    {"PlayBarWineCfg", "WineIcon", "res/Atlas/ui_bar_Atlas/*"},
    {"PlayBarTreasureCfg", "Icon", "res/Atlas/ui_bar_Atlas/*"},
    {"InteractiveCfg", "Res", "res/Live2D/*/*"},
    {"PlotMain2Cfg", "BgResourceID", "Android/plottexturebg/*"},
    {"PlotResPreloadCfg", "BgRes", "Android/plottexturebg/*"},
    {"PlotResPreloadCfg", "RoleRes", "res/Live2D/*/*"},
    {"PlotReviewPartCfg", "BgResourceID", "Android/plottexturebg/*"},
};

std::string Fill(std::string_view place, std::string_view name) {
    std::string filled;
    for (const char letter : place) {
        if (letter == '*') {
            filled += name;
        } else {
            filled += letter;
        }
    }
    return filled;
}

std::set<std::string> FindPictures(const fs::path& data) {
    std::set<std::string> places;
    for (const auto& entry : fs::recursive_directory_iterator(data)) {
        const std::string place = entry.path().lexically_relative(data).replace_extension().string();
        places.insert(place);
        if (entry.path().extension() != ".atlas") continue;
        // The one for whole textures names files beside itself.
        const std::string folder = place == "res/Textures/pictures" ? "res/Textures/" : place + '/';
        // A sprite a line, two blanks before its name. `{1-6}` in it stands for each of the numbers.
        std::ifstream atlas(entry.path());
        for (std::string line; std::getline(atlas, line);) {
            if (!line.starts_with("  ") || line.starts_with("  //")) continue;
            const bool quoted = line[2] == '"';
            std::string name = folder + line.substr(2 + quoted, line.find(quoted ? '"' : ' ', 3) - 2 - quoted);
            const std::size_t open = name.find('{'), dash = name.find('-', open), close = name.find('}', open);
            if (open == std::string::npos) {
                places.insert(name);
                continue;
            }
            const int last = std::stoi(name.substr(dash + 1));
            for (int i = std::stoi(name.substr(open + 1)); i <= last; i++)
                places.insert(name.substr(0, open) + std::to_string(i) + name.substr(close + 1));
        }
    }
    return places;
}

std::vector<std::string> Names(const Column& column, Model::ConfigBase* row) {
    std::vector<std::string> names;
    column.With(row, [&](auto& value) {
        using Value = std::decay_t<decltype(value)>;
        if constexpr (std::is_same_v<Value, std::string>) names = {value};
        if constexpr (std::is_same_v<Value, int>) names = {std::to_string(value)};
        if constexpr (std::is_same_v<Value, Model::TextList>) names.assign(value.begin(), value.end());
    });
    std::erase_if(names, [](const std::string& name) { return name.empty() || name == "0"; });
    return names;
}

}  // namespace

std::vector<std::string> CheckPictures(const ConfigService& tables, const fs::path& data) {
    const std::set<std::string> places = FindPictures(data);
    std::vector<std::string> mistakes;
    const auto check = [&](std::string_view table, int id, const std::string& place) {
        if (!places.contains(place))
            mistakes.push_back(std::string(table) + " " + std::to_string(id) + ": there is no " + place);
    };
    for (const Model::IconsCfg& icon : tables.IconsCfgList) {
        check("IconsCfg", icon.Id, "res/Atlas/" + icon.Atlas + "_Atlas/" + icon.Sprite);
        if (const auto* large = tables.IconsCfgList.GetOne(icon.LargeSizeID))
            check("IconsCfg", icon.Id, "content/1.2.2/ArtUI/ui/MyPhone/" + large->Sprite);
    }
    for (const Model::FightEffectCfg& effect : tables.FightEffectCfgList) {
        const std::string& name = effect.EffectName;  // a_b lies in the folder a
        check("FightEffectCfg", effect.Id,
              "Android/effect/prefab/skill/" + name.substr(0, name.find('_')) + "/" + name);
    }
    for (const Picture& picture : kPictures) {
        const ConfigTable* table = tables.FindTable(picture.table);
        const Column* column = table->Type().FindColumn(picture.column);
        for (int i = 0; i < table->Count(); i++) {
            for (const std::string& name : Names(*column, table->RowAt(i))) {
                const bool isPlain = name == "-1" || name == "-2";  // a story's black and its clear background
                if (!isPlain) check(picture.table, table->RowAt(i)->Id, Fill(picture.place, name));
            }
        }
    }
    return mistakes;
}

}  // namespace Velmark::Core::XProto
