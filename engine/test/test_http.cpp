/*
 * Serves prepared answers on the loopback address, with one thread for each connection. Accept
 * starts a Serve for every client; Serve reads one request, picks its answer, waits for Release if
 * the answer is held, writes it and closes the connection. These threads and the test share the
 * table, the recorded requests and the counters under m_Mutex. Shutting down needs its order: held
 * answers are let go, the listening socket is shut down so that Accept ends, and then the threads
 * are joined.
 */
#include "engine/test/test_http.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <strings.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/base/error.h"
#include "engine/base/format.h"

namespace eng {

TestHttp::TestHttp(std::initializer_list<std::pair<const std::string, Answer>> answers)
    : m_Socket(socket(AF_INET, SOCK_STREAM, 0)), m_Answers(answers) {
    // Keeps clients that heed this variable from sending local requests through a proxy. It holds
    // for the whole process and stays set.
    setenv("no_proxy", "*", 1);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* any = reinterpret_cast<sockaddr*>(&address);
    // The port is still zero at bind, so the system picks a free one, and getsockname writes it
    // back into the address.
    if (bind(m_Socket, any, size) || listen(m_Socket, 256) || getsockname(m_Socket, any, &size))
        throw Error("the test's web server can't start");
    m_Port = ntohs(address.sin_port);
    m_Acceptor = std::thread(&TestHttp::Accept, this);
}

TestHttp::~TestHttp() {
    Release();
    shutdown(m_Socket, SHUT_RDWR);
    m_Acceptor.join();
    // With the acceptor joined, no thread can be added any more, so the list is walked without the
    // lock.
    for (std::thread& thread : m_Threads)
        thread.join();
    close(m_Socket);
}

std::string TestHttp::Address(const std::string& path) const {
    return Format("http://127.0.0.1:{}{}", m_Port, path);
}

void TestHttp::Release() {
    const std::lock_guard lock(m_Mutex);
    m_Open = true;
    m_Released.notify_all();
}

std::vector<TestHttp::Request> TestHttp::Requests() const {
    const std::lock_guard lock(m_Mutex);
    return m_Requests;
}

int TestHttp::MostAtOnce() const {
    const std::lock_guard lock(m_Mutex);
    return m_MostAtOnce;
}

void TestHttp::Accept() {
    for (int connection; (connection = accept(m_Socket, nullptr, nullptr)) >= 0;) {
        const std::lock_guard lock(m_Mutex);
        m_Threads.emplace_back(&TestHttp::Serve, this, connection);
    }
}

void TestHttp::Serve(int connection) {
    Request request;
    if (Read(connection, request)) {
        Answer answer{.status = 404};
        {
            std::unique_lock lock(m_Mutex);
            // The query is cut off for the lookup only; the recorded path keeps it.
            const auto found = m_Answers.find(request.path.substr(0, request.path.find('?')));
            // The count goes down in the table itself: with refusals = 2 the first two requests
            // get 503 and the third the real answer. A refusal is never held.
            if (found != m_Answers.end()) answer = found->second.refusals-- > 0 ? Answer{.status = 503} : found->second;
            m_Requests.push_back(request);
            // Counted before the wait, which gives up the mutex, so three requests held together
            // make 3.
            m_MostAtOnce = std::max(m_MostAtOnce, ++m_UnderWay);
            m_Released.wait(lock, [&] { return m_Open || !answer.held; });
            --m_UnderWay;
        }
        // The length announced is that of the uncut body: 10 bytes with cutAfter = 4 promise 10
        // and send 4, which the client sees as a broken connection.
        const std::string head = Format("HTTP/1.1 {} Answer\r\n{}Content-Length: {}\r\nConnection: close\r\n\r\n",
                                        answer.status, answer.headers, answer.body.size() * answer.times);
        bool sent = Write(connection, head);
        for (size_t i = 0; sent && i < answer.times; ++i)
            sent = Write(connection, std::string_view(answer.body).substr(0, answer.cutAfter));
    }
    close(connection);
}

bool TestHttp::Write(int connection, std::string_view text) {
    while (!text.empty()) {
        // send may take only part of the text. MSG_NOSIGNAL turns a client that has hung up into
        // an error instead of a signal that would end the process.
        const ssize_t count = send(connection, text.data(), text.size(), MSG_NOSIGNAL);
        if (count <= 0) return false;
        text.remove_prefix(static_cast<size_t>(count));
    }
    return true;
}

bool TestHttp::Read(int connection, Request& request) const {
    std::string text;
    size_t bodyStart = std::string::npos;
    size_t bodySize = 0;
    while (bodyStart == std::string::npos || text.size() < bodyStart + bodySize) {
        char block[65536];
        const ssize_t count = recv(connection, block, sizeof block, 0);
        if (count <= 0) return false;
        text.append(block, static_cast<size_t>(count));
        // Searched in all the text so far, as the blank line may be split between two blocks.
        const size_t end = text.find("\r\n\r\n");
        if (bodyStart != std::string::npos || end == std::string::npos) continue;
        bodyStart = end + 4;
        const size_t length = text.find("Content-Length: ");
        // A match behind the headers belongs to the body and is ignored, as is npos. The 16 skips
        // the name, the colon and the blank.
        if (length < end) bodySize = std::strtoul(text.c_str() + length + 16, nullptr, 10);
    }
    const size_t first = text.find(' ');
    const size_t second = text.find(' ', first + 1);
    request.method = text.substr(0, first);
    request.path = text.substr(first + 1, second - first - 1);
    const size_t headers = text.find("\r\n") + 2;
    // Keeps the line end of the last header and drops the blank line.
    request.headers = text.substr(headers, bodyStart - 2 - headers);
    request.body = text.substr(bodyStart);
    return true;
}

}  // namespace eng
