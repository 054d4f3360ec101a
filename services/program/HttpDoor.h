#pragma once

#include <atomic>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "services/program/Callers.h"

struct MHD_Connection;
struct MHD_Daemon;
struct sockaddr;

namespace engine {
class Singles;
}

namespace services {
class LocalServices;

// Lets other processes ask the local services: http://HOST:PORT/clans/clan/create
// One thread serves all who speak in the clear, another one all others: whoever says nothing costs no more than his
// place in a list.
class HttpDoor {
public:
    // Answers for as long as it exists; port 0 picks a free one. Whoever else uses the services holds `lock`.
    // certificate: whoever asks from another computer is answered with it, and encrypted; see Certificate::Text.
    HttpDoor(LocalServices& services, std::mutex& lock, const std::string& address, int port,
             const std::string& certificate = {});
    HttpDoor(const HttpDoor&) = delete;
    HttpDoor& operator=(const HttpDoor&) = delete;
    ~HttpDoor();

    void Step();  // often: answers that have waited for their time
    int Port() const { return port; }
    Callers callers;

private:
    class Request;
    struct Calls;  // how the library reaches us

    int Listen(const std::string& address, int port, const std::string& certificate);
    // False: the connection is of no more use.
    bool Hear(MHD_Connection* connection, Request& request, const std::string& method, const char* upload,
              std::size_t& size);
    bool Answer(MHD_Connection* connection, Request& request);
    bool Tell(MHD_Connection* connection, int status, const std::string& body);
    bool Suspend(MHD_Connection* connection, double seconds);

    LocalServices& services;
    std::mutex& lock;
    engine::Singles& run;                         // whose turn it is while a service works
    std::mutex turn;                              // each of the servers has a thread
    std::mutex lateLock;                          // for all below
    std::multimap<double, MHD_Connection*> late;  // by the time when they are answered
    double looked = 0;                            // at all callers
    bool closes = false;
    std::atomic<std::size_t> unanswered = 0;  // bytes of all questions that are here
    std::vector<std::unique_ptr<MHD_Daemon, void (*)(MHD_Daemon*)>> servers;
    int port = 0;
};

}  // namespace services
