// One request on its way, as the web library sees it. Used by the worker's thread only.
#pragma once

#include <cstdio>
#include <memory>
#include <string>

#include "engine/host/web_worker.h"

struct curl_slist;

namespace eng {

class WebTransfer {
public:
    explicit WebTransfer(std::unique_ptr<WebJob> job);
    ~WebTransfer();

    void* Handle() const { return m_Handle; }
    std::unique_ptr<WebJob> End(int code);  // of the library; with the answer filled in

private:
    void SetUp();
    void SetUpBody();
    void SetUpHeaders();
    void KeepFile();
    void FailFile();

    static size_t Receive(const char* bytes, size_t, size_t count, void* transfer);
    static int BeforeRequest(void* transfer, char*, char*, int, int);

    std::unique_ptr<WebJob> m_Job;
    void* m_Handle;
    curl_slist* m_Headers = nullptr;
    char m_Error[256] = "";
    bool m_Secure = false;  // an address so far was https

    std::string m_PartPath;  // where the body of a file lies until it is complete
    std::FILE* m_Part = nullptr;
};

}  // namespace eng
