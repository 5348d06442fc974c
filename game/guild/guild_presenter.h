// How the model reaches the hall. The hall owns it.
#pragma once

#include <memory>
#include <string>

#include "engine/base/ref.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_presenter.h"
#include "ui/framework/names.h"

namespace CUI::View {

class GuildUI;

class GuildPresenter final : public BasePresenter {
public:
    static std::shared_ptr<GuildPresenter> Create(GuildUI* view);  // and makes it the model's

    Ref<GuildUI> View;

    void RefreshUI(const Velmark::GuildInfo* info);
    void SetName(const std::string& name);
    void SetTenet(const std::string& tenet);
    void SetBadge(int cid);
    void SetSetting() {}  // the hall doesn't show the conditions

    // Both end on the list of guilds.
    void Disband() { Exit(); }
    void Exit();
};

}  // namespace CUI::View
