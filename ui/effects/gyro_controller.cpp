#include "ui/effects/gyro_controller.h"

#include "engine/host/device.h"

ENG_CLASS(GyroController, eng::Component, FIELD(vertRotateRateScale), FIELD(horiRotateRateScale), FIELD(restoreRate),
          FIELD(maxRotateRate))

void GyroController::OnStart() {
    initEuler = node->LocalAngles();
    eng::Device::Instance().gyroscope = true;
}

void GyroController::OnFrame() {
    const eng::Device& device = eng::Device::Instance();
    if (!device.gyroscope) return;
    const float vertical = std::clamp(device.rotationRate.x, -maxRotateRate, maxRotateRate);
    const float horizontal = std::clamp(device.rotationRate.y, -maxRotateRate, maxRotateRate);
    const float factor = std::max(std::abs(vertical), std::abs(horizontal)) / maxRotateRate;
    node->Rotate({vertRotateRateScale * vertical, horiRotateRateScale * horizontal, 0});
    node->SetLocalRotation(
        Slerp(node->LocalRotation(), eng::Quat::FromEuler(initEuler), restoreRate + restoreRate * factor));
}
