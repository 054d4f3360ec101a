#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <string>
#include <thread>

#include "services/program/Visitors.h"

namespace httplib {
class ContentReader;
struct Request;
struct Response;
}  // namespace httplib

namespace engine {
class Singles;
}

namespace services {
class LocalServices;

// Lets other processes ask the local services: http://HOST:PORT/clans/clan/create
class HttpDoor {
public:
    // Answers for as long as it exists; port 0 picks a free one. Whoever else uses the services holds `lock`.
    HttpDoor(LocalServices& services, std::mutex& lock, const std::string& address, int port);
    HttpDoor(const HttpDoor&) = delete;
    HttpDoor& operator=(const HttpDoor&) = delete;
    ~HttpDoor();

    int Port() const { return port; }
    Visitors visitors;

private:
    class Server;
    void Answer(const httplib::Request& request, const httplib::ContentReader* body, httplib::Response& response);
    bool Wait(double seconds);  // false: the door closes

    LocalServices& services;
    std::mutex& lock;
    engine::Singles& run;  // whose turn it is while a service works
    std::unique_ptr<Server> server;
    int port;
    std::mutex closingLock;
    std::condition_variable closes;
    bool closing = false;
    std::thread listener;
};

}  // namespace services
