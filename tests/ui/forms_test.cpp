#include <gmock/gmock.h>

#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

namespace CUI::View {
class SamplePop final : public BasePop {
public:
    Widget<CustomButton> confirm{this, "ConfirmBtn"};
    int taps = 0;
    void InitUI() override {
        BasePop::InitUI();
        confirm->onClickCustom = Bind<&SamplePop::Count>(this);
    }
    void Count() { ++taps; }
};
}  // namespace CUI::View

ENG_CLASS(SamplePop, BasePop)

TEST(Forms, OpenAndTap) {
    const eng::TestFiles files{{"res/UI/a.ui", R"(
form Mask2Common fill: Image + CustomButton look=none
form SamplePop
  Image Panel 400x300
    Image ConfirmBtn 100x40 + CustomButton
    Image CloseBtn at=tr 40x40 + CustomButton
)"}};
    eng::TestApp app(1280, 720, {.dataFolder = files.Folder()});
    UINodesManager::InitRoot();
    auto* pop = UIManager::Instance().OpenUI<SamplePop>("SamplePop");
    ASSERT_TRUE(pop);
    app.Frame();
    app.Tap("ConfirmBtn");
    EXPECT_EQ(pop->taps, 1);
    app.Tap("CloseBtn");
    EXPECT_FALSE(UIManager::Instance().IsUIShow("SamplePop"));
}
