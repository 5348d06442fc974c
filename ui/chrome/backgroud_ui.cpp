#include "ui/chrome/backgroud_ui.h"

#include "core/log.h"
#include "engine/assets/bundle.h"
#include "res/path_manager.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(BackgroudUI, SharedPart)

namespace CUI::View {

constexpr float kFadeSeconds = 0.35f;
constexpr Color kBlack{0, 0, 0, 1};
constexpr Color kWhite{1, 1, 1, 1};

BackgroudUI* BackgroudUI::Instance() {
    static Ref<BackgroudUI> s_Instance;
    return Shared(s_Instance, "BackgroudUI");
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
    m_Fade.Complete();
    return true;
}

// Of several pictures that load at once, only the last one is wanted.
void BackgroudUI::Load(Callback<const Picture&> show) {
    const auto onLoaded = [this, name = m_LastbgName, show](const AssetList& content) {
        const auto picture = std::dynamic_pointer_cast<Texture>(content.front());
        if (picture && name == m_LastbgName) show(picture);
    };
    const std::string path = PathManager::ABFilePath() + PathManager::AB_PlottexTurebg + m_LastbgName + ".assetbundle";
    Bundle::Open(path, {this, [this, path, onLoaded](Ref<Bundle> bundle) {
                            if (!bundle) return Log::Error("error -> ab load fail  {0}", path);
                            bundle->LoadAll({this, onLoaded});
                            bundle->Close();
                        }});
}

void BackgroudUI::ShowPicture(const Picture& picture) {
    m_RawImage->SetTexture(picture);
    m_RawImage->SetColor(kWhite);
}

void BackgroudUI::FadeInto(const Picture& picture) {
    m_TempImage->SetTexture(picture);
    m_Fade = FadeTo(m_RawImage, 0, kFadeSeconds);
    m_Fade.SetEase(Ease::Linear).OnDone(Bind<&BackgroudUI::EndFade>(this));
}

void BackgroudUI::EndFade() {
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
