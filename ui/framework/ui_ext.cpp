/*
 * Fills texts and puts them on labels. SetTxt first puts the player's names in for their words and
 * then shortens the result, so the limit counts the names as they are shown. Values that come from
 * players are escaped before they get into rich text.
 */
#include "ui/framework/ui_ext.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/texts.h"
#include "engine/base/utf8.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_manager_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_tool.h"

// The search goes on behind what was put in. A name that contains the word itself is therefore not
// replaced again, and the loop ends.
static void Replace(std::string& text, std::string_view word, const std::string& by) {
    for (size_t at = text.find(word); at != text.npos; at = text.find(word, at + by.size()))
        text.replace(at, word.size(), by);
}

std::string UiExt::GetTextCfgContent(int textId) {
    const auto* row = ConfigService::Instance().TextCfgList.GetOne(textId);
    // A missing row gives a visible message with its id instead of an empty label.
    return row ? row->Content : eng::Format("未找到文本配置:{0}", textId);
}

std::string UiExt::FillKeys(std::string text, const KeyParams& params) {
    // The value is escaped before it goes in, so the tags of the text itself still work.
    for (const Velmark::KeyParam& param : params)
        text = FillKey(std::move(text), param.key(), eng::RichEscape(param.value()));
    return text;
}

void UiExt::DecodeText(std::string& str, NameFilter filter) {
    if (str.find('%') == str.npos) return;
    const auto shown = [=](const std::string& name) { return filter ? filter(name) : name; };
    Replace(str, "%player", shown(PlayerRoleInfo::Name));
    Replace(str, "%nickname", shown(PlayerRoleInfo::Nickname));
    // The model or its info can be absent; the word then vanishes from the text.
    const auto* fans = DataAccess::fansManagerModel ? DataAccess::fansManagerModel->GetPlayerFansInfo() : nullptr;
    Replace(str, "%fansname", fans ? shown(fans->fans_call()) : "");
}

void UiExt::SetTxt(eng::TextBase* text, std::string content, int lenth) {
    // Plain labels show tags as they are, so names are escaped for rich ones only.
    DecodeText(content, text->rich ? &eng::RichEscape : nullptr);
    const auto most = static_cast<size_t>(std::max(lenth, 0));
    // Lengths count UTF-16 units, and the dots come on top: with a limit of 5, a text of 8 is cut
    // to 5 and gets "..." after it. Zero or less means no limit.
    if (lenth > 0 && eng::Utf16Length(content) > most) content = eng::Utf16Cut(content, most) + "...";
    text->SetText(std::move(content));
}

void UiExt::SetNumTxt(eng::TextBase* text, int num) {
    text->SetText(UiTool::NumberToSimpleStr(num));
}

void UiExt::SetSpriteNum(eng::RichText* text, int num) {
    std::string content;
    // 207 becomes <sprite=2><sprite=0><sprite=7>.
    for (const char digit : std::to_string(num))
        content += eng::Format("<sprite={0}>", digit);
    text->SetText(std::move(content));
}

void UiExt::SetLocalPos(eng::Node* tran, eng::Vec3 pos) {
    tran->SetLocalPosition(pos);
    tran->SetLocalRotation({});
    tran->SetLocalScale({1, 1, 1});
}
