/*
 * Keeps one picture at the back of the screen and swaps it, either over black or by a fade. Both
 * open calls pass IsNew, which records the wanted name, and then Load, which hands the loaded
 * picture to ShowPicture or FadeInto. m_LastbgName decides which loaded picture still counts.
 * m_TempImage holds the coming picture during a fade, until EndFade moves it to m_RawImage.
 */
#include "ui/chrome/backgroud_ui.h"

#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(BackgroudUI, SharedPart)

using NS_Datalite::DataLite;
using NS_Datalite::ResLoadInfo;

namespace CUI::View {

constexpr float kFadeSeconds = 0.35f;
constexpr Color kBlack{0, 0, 0, 1};
constexpr Color kWhite{1, 1, 1, 1};

BackgroudUI* BackgroudUI::Instance() {
    static Ref<BackgroudUI> background;
    return Shared(background, "BackgroudUI");
}

void BackgroudUI::OpenBackgroupUI(const std::string& bgName) {
    if (!IsNew(bgName)) return;
    m_RawImage->SetTexture(nullptr);
    m_RawImage->SetColor(kBlack);
    Load(Bind<&BackgroudUI::ShowPicture>(this));
}

void BackgroudUI::OpenChangeBackgroupUI(const std::string& bgName) {
    if (!IsNew(bgName)) return;
    Load(Bind<&BackgroudUI::FadeInto>(this));
}

// Comes behind all forms in any case.
bool BackgroudUI::IsNew(const std::string& bgName) {
    Show(true);
    node->ToFirst();
    if (bgName == m_LastbgName) return false;
    m_LastbgName = bgName;
    // Ends a running fade now, so that its EndFade does not later put the older picture over a
    // newer one.
    m_Fade.Complete();
    return true;
}

// Of several pictures that load at once, only the last one is wanted.
void BackgroudUI::Load(const Callback<const Picture&>& show) {
    const auto onLoaded = [this, name = m_LastbgName, show](ResLoadInfo& info) {
        const Picture picture = info.content->success ? info.content->AssetBundle()->Load<Texture>(name) : nullptr;
        // If "112008" is asked for and then "112009", the first result finds another name here and
        // is dropped. Unload follows in either case.
        if (picture && name == m_LastbgName) show(picture);
        info.Unload();
    };
    DataLite::LoadOne(PathManager::BundlePath(PathManager::AB_PlottexTurebg, m_LastbgName), {this, onLoaded});
}

void BackgroudUI::ShowPicture(const Picture& picture) {
    m_RawImage->SetTexture(picture);
    // White undoes both the black of OpenBackgroupUI and the zero alpha with which a fade ends.
    m_RawImage->SetColor(kWhite);
}

void BackgroudUI::FadeInto(const Picture& picture) {
    m_TempImage->SetTexture(picture);
    m_Fade = FadeTo(m_RawImage, 0, kFadeSeconds);
    m_Fade.SetEase(Ease::Linear).OnDone(Bind<&BackgroudUI::EndFade>(this));
}

void BackgroudUI::EndFade() {
    // The texture must be read before the next line clears it.
    ShowPicture(m_TempImage->GetTexture());
    m_TempImage->SetTexture(nullptr);
}

// Pictures keep their shape and cover the screen.
void BackgroudUI::Cover() {
    const UIUtils::Size size = UIUtils::GetScaleScreenSize(false);
    for (Node* picture : node->Children())
        picture->SetSize({static_cast<float>(size.width), static_cast<float>(size.height)});
}

}  // namespace CUI::View
