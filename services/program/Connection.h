#pragma once

#include <array>
#include <chrono>
#include <httplib.h>
#include <string>

namespace services {

// One way from a caller to the services. What trickles in so slowly that it only keeps others out is cut off.
class Connection : public httplib::Stream {
public:
    explicit Connection(int socket);
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;
    ~Connection() override;

    const std::string& Address() const { return address; }
    bool HasNext(std::chrono::milliseconds wait);  // a request begins; false: none does so soon, or he has gone

    bool is_readable() const override;
    bool is_writable() const override;
    ssize_t read(char* to, std::size_t size) override;
    ssize_t write(const char* from, std::size_t size) override;
    void get_remote_ip_and_port(std::string& ip, int& port) const override;
    void get_local_ip_and_port(std::string& ip, int& port) const override;
    socket_t socket() const override { return number; }

private:
    using Clock = std::chrono::steady_clock;
    bool Is(short event, std::chrono::milliseconds wait) const;

    const int number;
    std::string address;
    int port = 0;
    Clock::time_point until;  // the present request must have come
    std::array<char, 4096> heard{};
    std::size_t begin = 0, end = 0;  // of what was heard and is not read yet
};

}  // namespace services
