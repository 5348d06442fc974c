/*
 * Carries one job through the curl library: prepares a handle from the request, collects the body
 * in memory or in a part file, and turns the result into the job's answer. The constructor
 * prepares everything, and the worker then runs the handle. Meanwhile curl calls BeforeRequest
 * ahead of each request, redirects included, and Receive for each piece of the body. End gives the
 * job away, so it can be called only once. Curl keeps pointers to this object, its error buffer,
 * the header list and the request's body, so these have to stay in place while the handle is in
 * use.
 */
#include "engine/host/web_transfer.h"

#include <curl/curl.h>

#include <cerrno>
#include <cstring>

#include "engine/base/format.h"

namespace eng {
namespace {

constexpr long kMostRedirects = 10;
constexpr long kLongestSilence = 30;       // seconds
constexpr size_t kLargestBody = 64 << 20;  // bytes in memory; what is larger belongs in a file

}  // namespace

WebTransfer::WebTransfer(std::unique_ptr<WebJob> job) : m_Job(std::move(job)), m_Handle(curl_easy_init()) {
    SetUp();
    SetUpBody();
    SetUpHeaders();
    if (m_Job->request->file.empty()) return;
    // Two transfers may have the same target.
    m_PartPath = Format("{}.{}", m_Job->request->file, static_cast<const void*>(this));
    // A failure isn't reported here: Receive and KeepFile check for the null pointer and put the
    // error in the answer.
    m_Part = std::fopen(m_PartPath.c_str(), "wb");
}

WebTransfer::~WebTransfer() {
    // The handle goes first, since it still points to the header list.
    curl_easy_cleanup(m_Handle);
    curl_slist_free_all(m_Headers);
    if (m_Part) std::fclose(m_Part);
    // After a success the part file has been renamed and there is nothing to remove; after a
    // failure this clears away the incomplete one.
    if (!m_PartPath.empty()) std::remove(m_PartPath.c_str());
}

void WebTransfer::SetUp() {
    static_assert(sizeof m_Error >= CURL_ERROR_SIZE);
    const WebRequest& request = *m_Job->request;
    curl_easy_setopt(m_Handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(m_Handle, CURLOPT_ERRORBUFFER, m_Error);
    // Curl may otherwise use signals for its time limits, which doesn't go well with several
    // threads.
    curl_easy_setopt(m_Handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(m_Handle, CURLOPT_URL, request.address.c_str());
    curl_easy_setopt(m_Handle, CURLOPT_PROTOCOLS_STR, "http,https");
    // The line before covers the request's own address, this one the addresses that redirects lead
    // to.
    curl_easy_setopt(m_Handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(m_Handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(m_Handle, CURLOPT_MAXREDIRS, kMostRedirects);
    curl_easy_setopt(m_Handle, CURLOPT_PREREQFUNCTION, &BeforeRequest);
    curl_easy_setopt(m_Handle, CURLOPT_PREREQDATA, this);
    curl_easy_setopt(m_Handle, CURLOPT_WRITEFUNCTION, &Receive);
    curl_easy_setopt(m_Handle, CURLOPT_WRITEDATA, this);
    // 2.5 seconds become 2500, and 0 stays 0, which means no limit to curl.
    curl_easy_setopt(m_Handle, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeLimit * 1000));
    // A connection may go dead without notice, as when a phone changes its network.
    curl_easy_setopt(m_Handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
    // Less than one byte a second for 30 seconds ends the transfer, while a slow one that keeps
    // moving may go on.
    curl_easy_setopt(m_Handle, CURLOPT_LOW_SPEED_TIME, kLongestSilence);
    curl_easy_setopt(m_Handle, CURLOPT_CONNECTTIMEOUT, kLongestSilence);
}

void WebTransfer::SetUpBody() {
    const WebRequest& request = *m_Job->request;
    if (request.method == "HEAD") curl_easy_setopt(m_Handle, CURLOPT_NOBODY, 1L);
    // A HEAD request sends no body even if one is set, and a plain GET is what curl does by
    // itself. Everything else is set up as a POST, and the method's word is replaced below where
    // it differs, as for PUT.
    if (request.method == "HEAD" || (request.method == "GET" && request.body.empty())) return;
    // Without the size, curl would take the body to end at its first zero byte.
    curl_easy_setopt(m_Handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
    curl_easy_setopt(m_Handle, CURLOPT_POSTFIELDS, request.body.data());
    if (request.method != "POST") curl_easy_setopt(m_Handle, CURLOPT_CUSTOMREQUEST, request.method.c_str());
}

void WebTransfer::SetUpHeaders() {
    // Without these two the library adds a type that may be wrong, and waits for leave to send a long body.
    m_Headers = curl_slist_append(m_Headers, "Content-Type:");
    // A name with nothing behind the colon takes out the library's own header. A Content-Type set
    // on the request is still sent, from its own line further on.
    m_Headers = curl_slist_append(m_Headers, "Expect:");
    for (const auto& [name, value] : m_Job->request->Headers()) {
        // An empty header has to end in a semicolon, or it would be left out.
        const std::string line = value.empty() ? name + ";" : name + ": " + value;
        m_Headers = curl_slist_append(m_Headers, line.c_str());
    }
    curl_easy_setopt(m_Handle, CURLOPT_HTTPHEADER, m_Headers);
}

// Returning anything but count makes curl end the transfer with CURLE_WRITE_ERROR.
size_t WebTransfer::Receive(const char* bytes, size_t, size_t count, void* transfer) {
    auto* self = static_cast<WebTransfer*>(transfer);
    if (self->m_PartPath.empty()) {
        WebAnswer& answer = self->m_Job->answer;
        // Checked before the bytes are added, so memory stays within the limit of 67108864: with
        // 67108000 there, a piece of 1000 is refused.
        if (answer.bytes.size() + count > kLargestBody) {
            answer.error = Format("the answer is longer than {} bytes", kLargestBody);
            return 0;
        }
        answer.bytes.append(bytes, count);
    } else if (!self->m_Part || std::fwrite(bytes, 1, count, self->m_Part) != count) {
        self->FailFile();
        return 0;
    }
    return count;
}

// Runs when the connection stands, before anything is sent.
int WebTransfer::BeforeRequest(void* transfer, char*, char*, int, int) {
    auto* self = static_cast<WebTransfer*>(transfer);
    const char* address = "";
    curl_easy_getinfo(self->m_Handle, CURLINFO_EFFECTIVE_URL, &address);
    const bool secure = strncasecmp(address, "https:", 6) == 0;
    // m_Secure tells of the step before. Going from http to https is allowed and sets it; a
    // redirect back to http then ends the transfer before the request is sent.
    if (self->m_Secure && !secure) {
        self->m_Job->answer.error = "refused to be sent from https to http";
        return CURL_PREREQFUNC_ABORT;
    }
    self->m_Secure = secure;
    return CURL_PREREQFUNC_OK;
}

std::unique_ptr<WebJob> WebTransfer::End(int code) {
    WebAnswer& answer = m_Job->answer;
    long status = 0;
    curl_easy_getinfo(m_Handle, CURLINFO_RESPONSE_CODE, &status);
    answer.status = status;
    answer.httpError = status >= 400;
    if (code != CURLE_OK) {
        // A write error means that Receive gave up, over a file or a body that is too long. The
        // server did answer, so this isn't the network's failure.
        answer.networkFailure = code != CURLE_WRITE_ERROR;
        answer.bytes.clear();
        // A reason left by Receive or BeforeRequest is more exact and stays. Next comes the text
        // in curl's buffer, and last the general one for the code.
        if (answer.error.empty()) answer.error = *m_Error ? m_Error : curl_easy_strerror(static_cast<CURLcode>(code));
    } else if (answer.httpError) {
        // A body in memory is kept beside the error; a part file is left to the destructor, and
        // the target stays untouched.
        answer.error = Format("the server answered with status {}", status);
    } else if (!m_PartPath.empty()) {
        KeepFile();
    }
    return std::move(m_Job);
}

void WebTransfer::KeepFile() {
    // fclose writes out the last buffered bytes, so its result counts too. The pointer is cleared
    // first, so that the destructor doesn't close the file again. The part file lies beside its
    // target, which lets the rename replace it in one step.
    if (!m_Part || std::fclose(std::exchange(m_Part, nullptr)) ||
        std::rename(m_PartPath.c_str(), m_Job->request->file.c_str()))
        FailFile();
}

void WebTransfer::FailFile() {
    m_Job->answer.error = Format("{}: {}", m_Job->request->file, std::strerror(errno));
}

}  // namespace eng
