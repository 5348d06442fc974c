// A folder for one test, removed at its end. Filled with texts it serves as a small data folder:
//
//     TestFiles files{{"res/UI/Box.ui", "form Box 100x100"}};
//     TestApp app(1280, 720, {.dataFolder = files.Folder()});
#pragma once

#include <initializer_list>
#include <string>
#include <utility>

namespace eng {

class TestFiles {
public:
    TestFiles(std::initializer_list<std::pair<std::string, std::string>> files = {});
    ~TestFiles();
    TestFiles(const TestFiles&) = delete;
    TestFiles& operator=(const TestFiles&) = delete;

    const std::string& Folder() const { return m_Folder; }
    void Write(const std::string& name, const std::string& text) const;

private:
    std::string m_Folder;
};

}  // namespace eng
