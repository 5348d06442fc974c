/*
 * Turns the node each frame by the device's rotation rate and then pulls it part of the way back
 * to its first angles. The sliders for trying out values write straight into the same fields.
 */
#include "ui/effects/gyro_controller.h"

#include "engine/base/format.h"
#include "engine/host/device.h"

ENG_CLASS(GyroController, eng::Component, FIELD(vertRotateRateScale), FIELD(horiRotateRateScale), FIELD(restoreRate),
          FIELD(maxRotateRate), FIELD(showsSliders))

void GyroController::OnStart() {
    initEuler = node->LocalAngles();
    eng::Device::Instance().gyroscope = true;
}

void GyroController::OnFrame() {
    const eng::Device& device = eng::Device::Instance();
    if (!device.gyroscope) return;
    // maxRotateRate has to be above 0: it bounds both clamps and is the divisor below.
    const float vertical = std::clamp(device.rotationRate.x, -maxRotateRate, maxRotateRate);
    const float horizontal = std::clamp(device.rotationRate.y, -maxRotateRate, maxRotateRate);
    // Between 0 and 1, from the faster of the two axes.
    const float factor = std::max(std::abs(vertical), std::abs(horizontal)) / maxRotateRate;
    node->Rotate({vertRotateRateScale * vertical, horiRotateRateScale * horizontal, 0});
    // The pull comes after the turn, so a device at rest lets the node drift home. With a
    // restoreRate of 0.1 and a turn at half the maximum, it goes 0.1 + 0.1 * 0.5 = 0.15 of the
    // way.
    node->SetLocalRotation(
        Slerp(node->LocalRotation(), eng::Quat::FromEuler(initEuler), restoreRate + restoreRate * factor));
}

void GyroController::OnDebug(eng::Gui& gui) {
    if (!showsSliders) return;
    const eng::Vec3 rate = eng::Device::Instance().rotationRate;
    gui.Label({75, 350, 600, 40}, eng::Format("rotation rate unbiased:({0}, {1}, {2})", rate.x, rate.y, rate.z));
    const auto slide = [&](float y, const char* name, float& value, float most) {
        value = gui.Slider({75, y, 200, 40}, value, 0, most);
        gui.Label({300, y - 5, 200, 40}, name + eng::Format("{0}", value));
    };
    slide(400, "Vert Rotate Rate:", vertRotateRateScale, 1);
    slide(475, "Hori Rotate Rate:", horiRotateRateScale, 1);
    // The top value of 0.2 means 0.4 of the way per frame at full turning speed.
    slide(550, "Restore Rate:", restoreRate, 0.2f);
}
