/*
 * Builds the debugging texts from values held elsewhere: a command's output, the device's
 * properties and the server's time. Nothing is cached, so each call reads the present values anew.
 */
#include "debug/debug_texts.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "engine/host/device.h"
#include "game/account/player_info_model.h"

std::string GMOutput::Text() const {
    // The head gets no line break of its own, so the first line follows it directly unless the
    // head ends with one.
    std::string text = gmRspContent;
    for (const std::string& line : gmContent)
        text += line + "\n";
    return text;
}

std::vector<std::string> DebugTexts::DeviceLines() {
    using eng::Format;
    // Indexed by the value of the device's battery state, so the order and number of names must
    // match that enumeration.
    constexpr const char* kBatteryStates[] = {"Unknown", "Charging", "Discharging", "NotCharging", "Full"};
    const eng::Device& device = eng::Device::Instance();
    return {
        "操作系统:  " + device.system,
        Format("系统内存大小:  {0}", device.memory),
        Format("电池电量大小:  {0}", device.batteryLevel),
        Format("电池状态:  {0}", kBatteryStates[static_cast<size_t>(device.batteryState)]),
        "设备模型:  " + device.model,
        "设备唯一标识符:  " + device.id,
        Format("处理器数量:  {0}", device.processors),
        Format("主频:{0}", device.processorFrequency),
        "处理器类型:  " + device.processorType,
        Format("显卡标识符:  {0}", device.graphicsId),
        "显卡名称:  " + device.graphicsName,
        Format("显卡标识符:  {0}", device.graphicsVendorId),
        "显卡厂商:  " + device.graphicsVendor,
        "显卡版本:  " + device.graphicsVersion,
        Format("显存大小:  {0}", device.graphicsMemory),
        Format("显卡着色器级别:  {0}", device.shaderLevel),
        Format("是否图像效果:  {0}", device.imageEffects ? "True" : "False"),
        Format("是否支持内置阴影:  {0}", device.shadows ? "True" : "False"),
    };
}

std::string DebugTexts::ServerTime() {
    // The model pointer is tested first because this may be called before the model exists.
    return DataAccess::playerInfoModel ? DataAccess::playerInfoModel->GetNowTime().ToString() : "";
}
