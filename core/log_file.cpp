/*
 * Writes log lines to a file that is opened when the first one comes. Each Write makes sure that
 * the file is open, puts the description of the device before the first line, and flushes. There
 * is no lock in here: Log calls Write and Close while it holds its own.
 */
#include "core/log_file.h"

#include <cerrno>
#include <cstring>

#include "core/date_time.h"
#include "core/digits.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/host/device.h"
#include "engine/host/files.h"

// Parts of fixed width, from year to second, let the names sort by time. There are no colons,
// which Windows forbids in file names.
static std::string NameOfNow() {
    const DateTime now = DateTime::Now();
    return eng::Format("{0}_{1}_{2}T{3}_{4}_{5}.log", Digits(now.Year(), 4), Digits(now.Month(), 2),
                       Digits(now.Day(), 2), Digits(now.Hour(), 2), Digits(now.Minute(), 2), Digits(now.Second(), 2));
}

bool LogFile::Open() {
    if (m_Writer.is_open()) return true;
    try {
        const std::string folder = eng::Files::WritableFolder() + "/DebuggerLog/";
        eng::Files::MakeFolder(folder);
        // Appending keeps what is there if a file of the same second exists already.
        m_Writer.open(folder + NameOfNow(), std::ios::app);
        // A stream reports a failed open only by its state; the throw leads this case into the
        // same handler as an error from the folder calls.
        if (!m_Writer) throw eng::Error(std::strerror(errno));
        return true;
    } catch (const std::exception& error) {
        // Removes the failure flags, so that the next line can try to open a file again.
        m_Writer.clear();
        // This goes straight to the engine's console. Log holds its mutex while it calls Write, so
        // logging through it here would lock that mutex twice on one thread.
        eng::Log(eng::LogLevel::Info, eng::Format("LogToCache() {0}\n{1}", error.what(), eng::CallStack()));
        return false;
    }
}

void LogFile::Write(const std::string& line, bool withStack) {
    // Without a file the line is dropped here; it isn't kept for a later try.
    if (!Open()) return;
    m_Writer.clear();  // a full disk may have room again
    if (!m_HasDevice) WriteDevice();
    m_HasDevice = true;
    m_Writer << line << '\n';
    if (withStack) m_Writer << eng::CallStack();
    // Each line leaves the stream's buffer at once, so it isn't lost with the buffer if the
    // process crashes.
    m_Writer.flush();
}

void LogFile::Close() {
    if (m_Writer.is_open()) m_Writer.close();
}

void LogFile::WriteDevice() {
    const eng::Device& device = eng::Device::Instance();
    const DateTime now = DateTime::Now();
    const auto yesOrNo = [](bool value) { return value ? "True" : "False"; };
    const std::string line(105, '*');

    m_Writer << line << "start\n"
             << "By " << device.name << '\n'
             << now.Year() << "年" << now.Month() << "月" << now.Day() << "日  "  //
             << now.Hour() << ':' << now.Minute() << ':' << now.Second() << "\n\n"
             << "操作系统:  " << device.system << '\n'
             << "系统内存大小:  " << device.memory << '\n'
             << "设备模型:  " << device.model << '\n'
             << "设备唯一标识符:  " << device.id << '\n'
             << "处理器数量:  " << device.processors << '\n'
             << "处理器类型:  " << device.processorType << '\n'
             << "显卡标识符:  " << device.graphicsId << '\n'
             << "显卡名称:  " << device.graphicsName << '\n'
             << "显卡标识符:  " << device.graphicsVendorId << '\n'
             << "显卡厂商:  " << device.graphicsVendor << '\n'
             << "显卡版本:  " << device.graphicsVersion << '\n'
             << "显存大小:  " << device.graphicsMemory << '\n'
             << "显卡着色器级别:  " << device.shaderLevel << '\n'
             << "是否图像效果:  " << yesOrNo(device.imageEffects) << '\n'
             << "是否支持内置阴影:  " << yesOrNo(device.shadows) << '\n'
             << line << "end\n"
             << "LogInfo:\n\n";
}
