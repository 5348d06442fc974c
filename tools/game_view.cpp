// The viewer of engine/programs/view.h with the game in it: forms open as they do there, pop-ups over the gallery.
//
//     game-view TextInputUI --size 1600x720 --png out.png
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/programs/view.h"
#include "tools/packaged_game.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_manager.h"

static bool OpenForm(const std::string& name) {
    const auto known = eng::Assets::Load<eng::Template>("UI/" + name);
    eng::Node* made = known ? known->Make() : nullptr;
    if (!made || !made->Get<BaseForms>()) return false;
    StartPackagedGame();
    if (made->Get<BasePop>()) UIManager::Instance().OpenUI("GalleryUI");
    Destroy(made);
    return UIManager::Instance().OpenUI(name);
}

int main(int argumentCount, char** arguments) {
    return eng::RunViewer(argumentCount, arguments, &OpenForm);
}
