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

// Lets other processes send requests to the local services: http://HOST:PORT/clans/clan/create
class HttpDoor {
public:
    // Answers requests as long as it exists. Port 0 picks a free port. Everyone else who uses the services must hold
    // `lock`. certificate: a Certificate::Text() with which connections from other computers are encrypted; or empty.
    HttpDoor(LocalServices& services, std::mutex& lock, const std::string& address, int port,
             const std::string& certificate = {});
    HttpDoor(const HttpDoor&) = delete;
    HttpDoor& operator=(const HttpDoor&) = delete;
    ~HttpDoor();

    void Step();  // call it often: requests that had to wait go on only then
    int Port() const { return port; }
    Callers callers;

private:
    class Request;
    struct Calls;  // callbacks for the HTTP library

    int Listen(const std::string& address, int port, const std::string& certificate);
    // False: the connection must be closed.
    bool Hear(MHD_Connection* connection, Request& request, const std::string& method, const char* upload,
              std::size_t& size);
    bool Answer(MHD_Connection* connection, Request& request);
    bool Tell(MHD_Connection* connection, int status, const std::string& body);
    bool Suspend(MHD_Connection* connection, double seconds);

    LocalServices& services;
    std::mutex& lock;
    engine::Singles& run;  // the run in which the services work
    std::mutex turn;  // held while a request is received or answered, because each of the `servers` has its own thread
    std::mutex lateLock;  // guards `late`, `silenceChecked` and `closes`
    // Connections that wait for their turn or for a delayed answer, by the time when they go on.
    std::multimap<double, MHD_Connection*> late;
    double silenceChecked = 0;
    bool closes = false;
    std::atomic<std::size_t> unanswered = 0;  // bytes of all requests that are arriving or wait for an answer
    std::vector<std::unique_ptr<MHD_Daemon, void (*)(MHD_Daemon*)>> servers;
    int port = 0;
};

}  // namespace services
