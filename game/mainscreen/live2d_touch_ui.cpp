/*
 * Shows two Live2D figures, the player's lead and a cat, by way of a stage that draws them into a
 * texture. Show builds the stage once and has the models loaded after a delay; Clear drops the
 * models but keeps the stage. A press on this component arms a flag, and the stage's report of
 * what was hit counts only while it is armed. Timers and frame calls can arrive after the stage
 * has gone, so those entry points test for it again.
 */
#include "game/mainscreen/live2d_touch_ui.h"

#include "core/data_access.h"
#include "core/log.h"
#include "core/timer_heap.h"
#include "engine/input/input.h"
#include "engine/loop/calls.h"
#include "game/account/player_role_info.h"
#include "game/bar/lu_mao_model.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"

ENG_CLASS(Live2dTouchUI, eng::Component)

using eng::Bind;
using eng::Node;
using eng::Vec3;

namespace {

constexpr uint32_t kModelDelay = 200;  // ms until the screen has come to rest
constexpr float kAvatarPause = 0.02f;  // seconds between two outfits

constexpr const char* kCat = "zhujiemian";
constexpr Vec3 kCatOffset{0.1f, 0, 0};

// The order of avatars is that of the skin ids, which are also sent when the player changes
// outfit. The gaze is the name of a node created under the stage's root and later found again by
// that name.
struct Lead {
    std::array<const char*, 3> avatars;
    const char* gaze;
    Vec3 offset;
};
constexpr Lead kMan{{"nanzhu_hudong", "nanzhu_shizhuang02", "nanzhu_shizhuang01"}, "looktarget1", {0, 0.1f, 0}};
constexpr Lead kWoman{{"nvzhu_hudong", "nvzhu_shizhuang02", "nvzhu_shizhuang01"}, "looktarget2", {}};

// Null unless the sex is 1 or 2; then no lead is loaded and the cat stands alone.
const Lead* PresentLead() {
    return PlayerRoleInfo::Sex == 1 ? &kMan : PlayerRoleInfo::Sex == 2 ? &kWoman : nullptr;
}

}  // namespace

void Live2dTouchUI::OnCreate() {
    Instance = this;
    m_AvatarBtn->onClickCustom = Bind<&Live2dTouchUI::ShowAvatarBtn>(this);
    m_Avatars->BindClickAction({}, Bind<&Live2dTouchUI::OnClickChangeAvatar>(this));
}

void Live2dTouchUI::OnDestroy() {
    // The image lets go of the stage's texture before the stage is released.
    m_RT->SetTexture(nullptr);
    if (m_RTMgr) m_RTMgr->Release();
}

void Live2dTouchUI::Show(bool isShow) {
    if (isShow) Init();
    node->SetActive(isShow);
    if (m_RTMgr) m_RTMgr->ShowRTCamera(isShow);
}

void Live2dTouchUI::Clear() {
    // The queue goes first, because its end calls OnLoadAvatarsEnd, which works with the handler
    // dropped below.
    m_Loading.Reset();
    m_AavatarsNames = {};
    m_PlayerHandler.reset();
    m_CatHandler.reset();
    if (m_RTMgr) m_RTMgr->Clear(true);
}

void Live2dTouchUI::Init() {
    if (!m_RTMgr) InitStage();
    // The cat's handler marks the models as set up, since it is made even when there is no lead.
    if (!m_CatHandler) TimerHeap::AddTimer(kModelDelay, 0, Bind<&Live2dTouchUI::InitModels>(this));
}

void Live2dTouchUI::InitStage() {
    m_RTMgr = Live2dRTMgr::LoadL2dNode("Live2dRoot", true);
    m_RTMgr->IsInterAct = true;
    m_RTMgr->OnTouchEnd = Bind<&Live2dTouchUI::OnTouchEnd>(this);
    m_RT->SetTexture(m_RTMgr->RT());
    // Both nodes are made whatever the player's sex, each at the negated offset of its lead: the
    // man's at y -0.1, the woman's at the origin.
    for (const Lead* lead : {&kMan, &kWoman})
        Node::Create(lead->gaze, m_RTMgr->L2dRoot.Get())->SetLocalPosition(-lead->offset);
}

void Live2dTouchUI::InitModels() {
    if (!m_RTMgr || m_CatHandler) return;  // the player has left, or it was shown twice within the delay
    if (const Lead* lead = PresentLead()) {
        m_PlayerHandler =
            std::make_unique<TouchHandler>(this, m_RTMgr->L2dRoot->Find(lead->gaze), m_TalkBubble.Get(), LeadPos());
        // Outfits are loaded one at a time with a pause between them, and one is chosen only when
        // the queue has ended.
        m_Loading = FrameCall<std::string>(Bind<&Live2dTouchUI::OnLoadAvatarsEnd>(this));
        for (size_t i = 0; i < m_AavatarsNames.size(); ++i) {
            m_AavatarsNames[i] = lead->avatars[i];
            m_Loading.EnqueCommand(Bind<&Live2dTouchUI::LoadAvatar>(this), m_AavatarsNames[i]);
        }
        m_Loading.Run(m_RTMgr.Get(), kAvatarPause);  // goes on while this panel is hidden
    }
    m_CatHandler = std::make_unique<TouchHandler>(nullptr, nullptr, m_TalkBubble2.Get(), CatPos());
    m_CatHandler->BindCtrler(m_RTMgr->LoadL2dRole(kCat));
    m_CatHandler->Start();
}

// Callers check PresentLead() first, as it is dereferenced here.
Vec3 Live2dTouchUI::LeadPos() const {
    return m_RTMgr->UIToWorldPos(m_Center1.Get(), PresentLead()->offset);
}

Vec3 Live2dTouchUI::CatPos() const {
    return m_RTMgr->UIToWorldPos(m_Center2.Get(), kCatOffset);
}

// The window has another size. In the next frame everything around has it, too.
void Live2dTouchUI::OnRect() {
    if (m_RTMgr) eng::AfterFrames(1, Bind<&Live2dTouchUI::FitScreen>(this));
}

void Live2dTouchUI::FitScreen() {
    if (!m_RTMgr) return;
    m_RTMgr->InitRT();
    // The texture is handed over again because InitRT may have replaced it. Positions follow last,
    // as they are converted from the UI through the stage.
    m_RT->SetTexture(m_RTMgr->RT());
    UpdatePos();
}

void Live2dTouchUI::UpdatePos() {
    if (!m_RTMgr) return;
    if (m_PlayerHandler && PresentLead()) m_PlayerHandler->SetModelPos(LeadPos());
    if (m_CatHandler) m_CatHandler->SetModelPos(CatPos());
}

void Live2dTouchUI::LoadAvatar(const std::string& name) {
    m_RTMgr->LoadL2dRole(name)->ResetPos();
}

void Live2dTouchUI::OnLoadAvatarsEnd() {
    const RoleBase* player = DataAccess::rolesModel->Player();
    const auto skin = static_cast<size_t>(player ? player->SkinID() : 0);
    // A skin without an outfit falls back to the first: 5 is out of range, and so is -1, which the
    // cast makes huge.
    ChangeModel(m_AavatarsNames[skin < m_AavatarsNames.size() ? skin : 0]);
}

void Live2dTouchUI::ChangeModel(const std::string& avatar) {
    // Names are empty before loading and after Clear, when there may be no player handler either,
    // so this return also guards the calls below.
    if (avatar.empty()) return;
    for (const auto& model : m_RTMgr->L2dRoleCache()) {
        if (model->ResId() != avatar) continue;
        m_PlayerHandler->BindCtrler(model.Get());
        return m_PlayerHandler->Start();
    }
    Log::Error("avatar不存在:{0}", avatar);
}

void Live2dTouchUI::OnClickChangeAvatar(CustomButton* btn) {
    const std::string& name = btn->goName();
    for (size_t i = 0; i < m_AavatarsNames.size(); ++i) {
        // Buttons count from 1, outfits and the request from 0: "Avatar2" picks index 1 and sends
        // 1.
        if (name != "Avatar" + std::to_string(i + 1)) continue;
        ChangeModel(m_AavatarsNames[i]);
        DataAccess::rolesModel->SendChangeAvatarReq(static_cast<int32_t>(i));
    }
}

void Live2dTouchUI::ShowAvatarBtn() {
    m_Avatars->node->SetActive(!m_Avatars->node->ActiveSelf());
}

void Live2dTouchUI::OnPointerDown(eng::PointerEvent&) {
    m_IsTriggerOn = true;
}

// A finger that touched nobody doesn't count for the next one, which may press a button in front of a figure.
void Live2dTouchUI::OnPointerUp(eng::PointerEvent&) {
    m_IsTriggerOn = false;
}

void Live2dTouchUI::OnTouchEnd(const std::string& rolename, const std::string& hitid) {
    if (!m_IsTriggerOn) return;
    m_IsTriggerOn = false;
    if (m_PlayerHandler && rolename == m_PlayerHandler->RoleName()) {
        m_PlayerHandler->PlayAnimExp(rolename, hitid, false);
    } else if (m_CatHandler && rolename == m_CatHandler->RoleName()) {
        // Asked before the animation below starts, since that could make IsPlaying true. Touches
        // during an animation therefore send no request.
        if (m_CatHandler->IsActive && !m_CatHandler->IsPlaying()) DataAccess::luamaoModel->SendMainLumaoReq();
        m_CatHandler->PlayAnimExp(rolename, hitid, false);
    }
}

// Maps the first finger from pixels to -1..1 on both axes: x 750 on a screen 1000 wide gives 0.5.
// Without an armed touch the result is zero, the same as the centre of the screen.
Vec3 Live2dTouchUI::GetPosition() {
    const auto touches = eng::Input::Touches();
    if (!m_IsTriggerOn || touches.empty()) return {};
    const eng::Vec2 finger = touches.front().position;
    return {finger.x / static_cast<float>(eng::Screen::Width()) * 2 - 1,
            finger.y / static_cast<float>(eng::Screen::Height()) * 2 - 1, 0};
}
