/*
 * Passes changes of the guild on to the hall's view and drops them when there is no view. Create
 * sets the view and registers with the model before it calls Init, and the caller must keep the
 * result, as the model holds only a weak pointer.
 */
#include "game/guild/guild_presenter.h"

#include "core/data_access.h"
#include "game/guild/guild_model.h"
#include "game/guild/guild_ui.h"
#include "game/guild/joining/guild_apply_ui.h"

namespace CUI::View {

std::shared_ptr<GuildPresenter> GuildPresenter::Create(GuildUI* view) {
    auto presenter = std::make_shared<GuildPresenter>();
    presenter->View = view;
    DataAccess::guildModel->Presenter = presenter;
    presenter->Init();
    return presenter;
}

void GuildPresenter::RefreshUI(const Velmark::GuildInfo* info) {
    if (View) View->RefreshUI(info);
}

void GuildPresenter::SetName(const std::string& name) {
    if (View) View->SetName(name);
}

void GuildPresenter::SetTenet(const std::string& tenet) {
    if (View) View->SetTenet(tenet);
}

void GuildPresenter::SetBadge(int cid) {
    if (View) View->SetBadge(cid);
}

void GuildPresenter::Exit() {
    GuildApplyUI::OpenOnMainScreen();
}

}  // namespace CUI::View
