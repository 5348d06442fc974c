// A web server for one test, on a port of its own. It answers from a table; what isn't in it is 404.
//
//     TestHttp http{{"/list.xml", {.body = "<list/>"}}, {"/slow", {.held = true}}};
//     WebRequest request(http.Address("/list.xml"));
#pragma once

#include <condition_variable>
#include <cstddef>
#include <initializer_list>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <utility>
#include <vector>

namespace eng {

class TestHttp {
public:
    struct Answer {
        int status = 200;
        std::string body;
        std::string headers;                  // whole lines, "Location: /other\r\n"
        bool held = false;                    // until Release
        size_t cutAfter = std::string::npos;  // bytes of the body; then the connection breaks
        size_t times = 1;                     // how often the body is sent in a row, for long answers
        int refusals = 0;                     // how often it answers with 503 first
    };
    struct Request {
        std::string method;
        std::string path;
        std::string headers;
        std::string body;
    };

    TestHttp(std::initializer_list<std::pair<const std::string, Answer>> answers);  // by path, without query
    ~TestHttp();
    TestHttp(const TestHttp&) = delete;
    TestHttp& operator=(const TestHttp&) = delete;

    std::string Address(const std::string& path) const;
    void Release();                         // all that was held, and what would be from now on
    std::vector<Request> Requests() const;  // in the order of arrival
    int MostAtOnce() const;                 // how many were under way at the same time

private:
    void Accept();
    void Serve(int connection);
    static bool Write(int connection, std::string_view text);
    bool Read(int connection, Request& request) const;

    int m_Socket;
    int m_Port = 0;

    mutable std::mutex m_Mutex;  // of all below
    std::map<std::string, Answer> m_Answers;
    std::condition_variable m_Released;
    bool m_Open = false;
    std::vector<Request> m_Requests;
    int m_UnderWay = 0;
    int m_MostAtOnce = 0;
    std::vector<std::thread> m_Threads;

    std::thread m_Acceptor;
};

}  // namespace eng
