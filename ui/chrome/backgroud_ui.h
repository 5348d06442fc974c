#pragma once

#include "engine/anim/tween.h"
#include "engine/ui/image.h"
#include "ui/chrome/shared_part.h"

namespace CUI::View {

// The picture behind full-screen forms. Their names are those of the files in data/Android/plottexturebg:
//
//     BackgroudUI::Instance()->OpenBackgroupUI("112008");
//     BackgroudUI::Instance()->Show(false);
class BackgroudUI final : public SharedPart {
public:
    static BackgroudUI* Instance();

    void OpenBackgroupUI(const std::string& bgName);        // black until it is loaded
    void OpenChangeBackgroupUI(const std::string& bgName);  // the present picture fades into it

    void OnRect() override { Cover(); }

private:
    Widget<RawImage> m_TempImage{this, "TempImage"};  // behind the other one, which fades
    Widget<RawImage> m_RawImage{this, "RawImage"};

    void InitUI() override { Cover(); }

    using Picture = std::shared_ptr<Texture>;

    bool IsNew(const std::string& bgName);
    void Load(const Callback<const Picture&>& show);
    void ShowPicture(const Picture& picture);
    void FadeInto(const Picture& picture);
    void EndFade();
    void Cover();

    std::string m_LastbgName;
    Tween m_Fade;
};

}  // namespace CUI::View
