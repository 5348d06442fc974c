// One request on its way, as the web library sees it. Used by the worker's thread only.
#pragma once

#include <curl/curl.h>

#include <cstdio>
#include <memory>
#include <string>

#include "engine/host/web_worker.h"

namespace eng {

class WebTransfer {
public:
    explicit WebTransfer(std::unique_ptr<WebJob> job);
    ~WebTransfer();

    CURL* Handle() const { return m_Handle; }
    std::unique_ptr<WebJob> End(CURLcode code);  // with the answer filled in

private:
    void SetUp();
    void SetUpBody();
    void SetUpHeaders();
    void KeepFile();
    void FailFile();

    static size_t Receive(const char* bytes, size_t, size_t count, void* transfer);
    static int BeforeRequest(void* transfer, char*, char*, int, int);

    std::unique_ptr<WebJob> m_Job;
    CURL* m_Handle;
    curl_slist* m_Headers = nullptr;
    char m_Error[CURL_ERROR_SIZE] = "";
    bool m_Secure = false;  // an address so far was https

    std::string m_PartPath;  // where the body of a file lies until it is complete
    std::FILE* m_Part = nullptr;
};

}  // namespace eng
