// What comes out of one hole. It is hit when a finger is lifted on it, wherever that finger went down.
#pragma once

#include "config/config_service.h"
#include "engine/anim/tween.h"
#include "engine/input/pointer.h"
#include "engine/scene/node.h"
#include "ui/framework/names.h"

class WhacAMoleModel;

namespace CUI::View {

class MoleItem : public Component,
                 public PointerDownHandler,
                 public PointerUpHandler,
                 public PointerEnterHandler,
                 public PointerExitHandler {
public:
    static constexpr const char* kAtlas = "ui_mole_Atlas";

    virtual void Init() {}
    void InitData(int index, WhacAMoleModel* whacAMoleModel);  // the model of the form in which it stands
    void ReadConf(int monsterID);
    void Move();  // comes, stays and goes as its kind does
    void Pause(bool pause);
    void EndGame();

    void OnPointerDown(PointerEvent& event) override { OnPointerEnter(event); }
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;

protected:
    static constexpr float kDazedSeconds = 0.2f, kLeaveSeconds = 0.3f;

    virtual void ModiView(int hitTime);
    virtual void MoveToOriginPos();
    virtual void Move(float appearDuration, float idleDuration, float disappearDuration);

    Tween m_MoveSeq;

private:
    bool TakesTouches() const { return !m_EndFlag && !m_PauseFlag; }
    void PlayHitSound() const;

    int m_Index = 0;
    WhacAMoleModel* m_WhacAMoleModel = nullptr;
    const Velmark::Core::Model::MoleMonsterCfg* m_MoleMonsterCfg = nullptr;  // none before its first wave
    Tween m_ShakeTween;
    int m_HitTime = 0;
    bool m_EndFlag = false;
    bool m_PauseFlag = false;
    std::string m_Resuming;  // the delayed call that ends the pause
};

// Keeps its size, and rises out of a hole that clips it.
class MoleTowerItem final : public MoleItem {
public:
    float rotateAngle = 30;

    void Init() override;

private:
    void ModiView(int hitTime) override;
    void MoveToOriginPos() override;
    void Move(float appearDuration, float idleDuration, float disappearDuration) override;

    Vec2 m_Origin;
    float m_EndY = 0;
};

}  // namespace CUI::View
