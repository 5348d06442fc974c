// Owns a descriptor of the system.
#pragma once

#include <unistd.h>

#include <utility>

class SocketHandle {
public:
    SocketHandle() = default;
    explicit SocketHandle(int number) : m_Number(number) {}
    SocketHandle(SocketHandle&& other) noexcept : m_Number(std::exchange(other.m_Number, kNone)) {}
    // A swap, so the descriptor held before isn't closed here but when the other handle dies. With
    // a temporary, as in m_Socket = SocketHandle(), that is the end of the statement.
    SocketHandle& operator=(SocketHandle&& other) noexcept {
        std::swap(m_Number, other.m_Number);
        return *this;
    }
    ~SocketHandle() {
        if (m_Number != kNone) close(m_Number);
    }

    operator int() const { return m_Number; }

private:
    static constexpr int kNone = -1;
    int m_Number = kNone;
};
