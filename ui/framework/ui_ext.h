// Texts with words for the player in them, and places.
#pragma once

#include <string>

#include "engine/base/format.h"
#include "engine/text/text.h"
#include "proto/messages_fwd.h"

namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}

class UiExt {
public:
    static std::string GetTextCfgContent(int textId);  // from the text table

    // The same with values at {0}, {1} …
    template <class... A>
    static void SetTxtById(eng::TextBase* text, int txtid, bool isdecode, const A&... args);

    // The server's values at {their key}, one after another. Players have typed some, so tags in them don't count.
    using KeyParams = google::protobuf::RepeatedPtrField<Velmark::KeyParam>;
    static std::string FillKeys(std::string text, const KeyParams& params);

    // %player, %nickname and %fansname. Players have typed these names: the filter takes out what must not count.
    using NameFilter = std::string (*)(std::string_view name);
    static void DecodeText(std::string& str, NameFilter filter = nullptr);

    // Decodes the text, and ends it with "..." behind that many characters.
    static void SetTxt(eng::TextBase* text, std::string content, int lenth = -1);

    static void SetNumTxt(eng::TextBase* text, int num);     // 10万
    static void SetSpriteNum(eng::RichText* text, int num);  // digits are pictures

    static void SetLocalPos(eng::Node* tran, eng::Vec3 pos);
    static void SetPos_Z0(eng::Node* tran, eng::Vec3 pos) { tran->SetPosition(GetPos_Z0(pos)); }
    static eng::Vec3 GetPos_Z0(eng::Vec3 pos) { return {pos.x, pos.y, 0}; }

    template <class T>
    static T* GetChildComp(const eng::Node* tran, std::string_view compName) {
        const eng::Node* child = tran->Find(compName);
        return child ? child->Get<T>() : nullptr;
    }
};

template <class... A>
void UiExt::SetTxtById(eng::TextBase* text, int txtid, bool isdecode, const A&... args) {
    std::string content = eng::Format(GetTextCfgContent(txtid), args...);
    isdecode ? SetTxt(text, std::move(content)) : text->SetText(std::move(content));
}
