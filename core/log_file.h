// The log on the device: one file for each run, in the folder DebuggerLog, with what is known of the device on top.
// Used by Log, one line at a time.
#pragma once

#include <fstream>
#include <string>

class LogFile {
public:
    // The first line opens the file. When that fails, the console says why and the next line tries again.
    void Write(const std::string& line, bool withStack);
    void Close();

private:
    bool Open();
    void WriteDevice();

    std::ofstream m_Writer;
    bool m_HasDevice = false;
};
