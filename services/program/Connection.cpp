/*
 * Wraps a connected socket as a stream for httplib, with time limits on waiting for the caller.
 * HasNext waits for a request and starts its clock; read then fills a buffer of 4096 bytes and
 * hands out its contents, and waits no longer once the clock has run out. HasNext must come before
 * the first read, because until then the deadline lies in the past.
 */
#include "services/program/Connection.h"

#include <algorithm>
#include <arpa/inet.h>
#include <cerrno>
#include <cstring>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace services {

namespace {

constexpr std::chrono::seconds silence(5), wholeRequest(30);

// An address that leads through both kinds of network is one and the same.
std::string NameOf(const sockaddr_storage& place, int& port) {
    std::array<char, INET6_ADDRSTRLEN> text{};
    if (place.ss_family == AF_INET) {
        const auto& four = reinterpret_cast<const sockaddr_in&>(place);
        port = ntohs(four.sin_port);
        inet_ntop(AF_INET, &four.sin_addr, text.data(), text.size());
    } else if (place.ss_family == AF_INET6) {
        const auto& six = reinterpret_cast<const sockaddr_in6&>(place);
        port = ntohs(six.sin6_port);
        inet_ntop(AF_INET6, &six.sin6_addr, text.data(), text.size());
    }
    const std::string name = text.data(), mapped = "::ffff:";
    return name.starts_with(mapped) ? name.substr(mapped.size()) : name;
}

}  // namespace

Connection::Connection(int socket) : number(socket) {
    sockaddr_storage place{};
    socklen_t size = sizeof place;
    // If this fails because the caller has already gone, place stays zeroed, so the address is
    // empty and the port 0.
    getpeername(number, reinterpret_cast<sockaddr*>(&place), &size);
    address = NameOf(place, port);
}

Connection::~Connection() {
    shutdown(number, SHUT_RDWR);
    close(number);
}

// A negative wait would make poll wait forever, so it is raised to 0. A hang-up counts as ready,
// so that the next recv reports the end.
bool Connection::Is(short event, std::chrono::milliseconds wait) const {
    pollfd asked{number, event, 0};
    int result = 0;
    do
        result = poll(&asked, 1, static_cast<int>(std::max(wait.count(), std::chrono::milliseconds::rep{0})));
    while (result < 0 && errno == EINTR);
    return result > 0 && (asked.revents & (event | POLLHUP)) != 0;
}

bool Connection::HasNext(std::chrono::milliseconds wait) {
    if (begin == end && !Is(POLLIN, wait))
        return false;
    until = Clock::now() + wholeRequest;
    return true;
}

bool Connection::is_readable() const {
    // Bytes in the buffer can be read even after the deadline. Otherwise the shorter limit counts:
    // the wait is 2 seconds if 2 are left, and 5 if 20 are left.
    const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(until - Clock::now());
    return begin < end || (left.count() > 0 && Is(POLLIN, std::min<std::chrono::milliseconds>(left, silence)));
}

bool Connection::is_writable() const { return Is(POLLOUT, silence); }

ssize_t Connection::read(char* to, std::size_t size) {
    if (begin == end) {
        // 0 means that the caller has closed the connection, -1 that he was too slow or that recv
        // failed.
        const ssize_t count = is_readable() ? recv(number, heard.data(), heard.size(), 0) : -1;
        if (count <= 0)
            return count;
        begin = 0;
        end = static_cast<std::size_t>(count);
    }
    const std::size_t count = std::min(size, end - begin);
    std::memcpy(to, heard.data() + begin, count);
    begin += count;
    return static_cast<ssize_t>(count);
}

ssize_t Connection::write(const char* from, std::size_t size) {
    // Without MSG_NOSIGNAL, writing to a closed connection would raise SIGPIPE, which ends the
    // process by default.
    return is_writable() ? send(number, from, size, MSG_NOSIGNAL) : -1;
}

void Connection::get_remote_ip_and_port(std::string& ip, int& at) const {
    ip = address;
    at = port;
}

void Connection::get_local_ip_and_port(std::string& ip, int& at) const {
    sockaddr_storage place{};
    socklen_t size = sizeof place;
    getsockname(number, reinterpret_cast<sockaddr*>(&place), &size);
    ip = NameOf(place, at);
}

}  // namespace services
