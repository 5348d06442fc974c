#include "config/check_pictures.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <fstream>

#include "config/config_service.h"
#include "config/text_table.h"

namespace Velmark::Core::XProto {
namespace {

namespace fs = std::filesystem;

TEST(CheckPictures, NamesWhatIsNotThere) {
    const fs::path data = fs::path(testing::TempDir()) / ("pictures" + std::to_string(getpid()));
    const std::pair<const char*, const char*> files[] = {
        {"res/Atlas/ui_rolls_Atlas.atlas",
         "atlas ui_rolls_Atlas\n\n  // hat file=a\n  box_{1-2}_b file=a\n  \"big box\" file=b"},
        {"res/Textures/RoleCard_ada.svg", ""},
        {"res/Textures/pictures.atlas", "atlas pictures\n  RoleCard_bo file=c"},
        {"Android/plottexturebg/7.svg", ""},
    };
    for (const auto& [name, text] : files) {
        fs::create_directories((data / name).parent_path());
        std::ofstream(data / name) << text;
    }
    ConfigService tables;
    ReadTextTable(
        "Id\tAtlas\tSprite\tLargeSizeID\n1\tui_rolls\tbox_2_b\n2\tui_rolls\tbig box\t1\n3\tui_rolls\tbox_3_b\n"
        "4\tui_x\that",
        tables.IconsCfgList);
    ReadTextTable("Id\tBodyPic\n1\tada\n2\tbo\n3\t\n4\tcy", tables.CardCfgList);
    ReadTextTable("Id\tBgRes\n1\t7;8", tables.PlotResPreloadCfgList);
    EXPECT_THAT(CheckPictures(tables, data),
                testing::UnorderedElementsAre("IconsCfg 3: there is no res/Atlas/ui_rolls_Atlas/box_3_b",
                                              "IconsCfg 4: there is no res/Atlas/ui_x_Atlas/hat",
                                              "IconsCfg 2: there is no content/1.2.2/ArtUI/ui/MyPhone/box_2_b",
                                              "CardCfg 4: there is no res/Textures/RoleCard_cy",
                                              "PlotResPreloadCfg 1: there is no Android/plottexturebg/8"));
    fs::remove_all(data);
}

}  // namespace
}  // namespace Velmark::Core::XProto
