#include "services/program/HttpDoor.h"

#include <algorithm>
#include <arpa/inet.h>
#include <chrono>
#include <httplib.h>
#include <iterator>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "services/LocalServices.h"
#include "services/program/Connection.h"

namespace services {

namespace {

constexpr std::size_t largestBody = 32 << 20;
constexpr std::size_t mostConnections = 64;  // each has a thread, and games keep theirs open for a while
constexpr double silence = 120;              // seconds; every caller has given up by then
constexpr std::size_t mostFields = 2'000;    // of a request

// A web page that the player looks at can send requests to this machine, under a name of its own that leads here. A
// game asks by an address, and tells no origin.
bool IsFromAPage(const httplib::Request& request) {
    std::string host = request.get_header_value("Host");
    if (!host.ends_with(']'))
        host.resize(std::min(host.size(), host.rfind(':')));
    in_addr four;
    in6_addr six;
    const bool isAddress = host == "localhost" || inet_pton(AF_INET, host.c_str(), &four) == 1 ||
                           (host.size() > 2 && inet_pton(AF_INET6, host.substr(1, host.size() - 2).c_str(), &six) == 1);
    return !isAddress || request.has_header("Origin");
}

// The library's ordinary handlers would sort the fields and refuse forms over 8 KB.
// False: it is too large or was cut off.
bool ReadBody(const httplib::Request& request, const httplib::ContentReader& body,
              std::vector<engine::WebField>& fields) {
    if (request.is_multipart_form_data())
        return body(
            [&](const httplib::MultipartFormData& part) {
                fields.push_back({part.name, {}, part.content_type, part.filename});
                return fields.size() <= mostFields;
            },
            [&](const char* bytes, std::size_t count) {
                fields.back().value.append(bytes, count);
                return true;
            });
    std::string form;
    const bool isWhole = body([&](const char* bytes, std::size_t count) {
        form.append(bytes, count);
        return true;
    });
    std::ranges::move(ReadForm(form, mostFields + 1), std::back_inserter(fields));
    return isWhole;
}

}  // namespace

// The library's own would let one caller take all threads.
class HttpDoor::Server : public httplib::Server {
public:
    explicit Server(Visitors& visitors) : visitors(visitors) {}

private:
    bool process_and_close_socket(socket_t socket) override {
        constexpr std::chrono::milliseconds step(50), unused(5'000);
        Connection connection(socket);
        if (!visitors.Enter(connection.Address()))
            return false;
        bool isClosed = false;
        for (auto waited = std::chrono::milliseconds(0); !isClosed && waited < unused && svr_sock_ != INVALID_SOCKET;)
            if (!connection.HasNext(step))
                waited += step;
            else if (waited = {}; !process_request(connection, false, isClosed, nullptr))
                break;
        visitors.Leave(connection.Address());
        return true;
    }

    Visitors& visitors;
};

HttpDoor::HttpDoor(LocalServices& services, std::mutex& lock, const std::string& address, int wanted)
    : services(services), lock(lock), run(engine::Singles::Now()), server(std::make_unique<Server>(visitors)) {
    server->set_payload_max_length(largestBody);
    server->new_task_queue = [] { return new httplib::ThreadPool(mostConnections); };
    server->set_socket_options([](socket_t socket) {  // the library's own let two programs share a port unseen
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    server->Get(".*", [this](const httplib::Request& request, httplib::Response& response) {
        Answer(request, nullptr, response);
    });
    server->Post(".*", [this](const httplib::Request& request, httplib::Response& response,
                              const httplib::ContentReader& body) { Answer(request, &body, response); });
    port = wanted == 0 ? server->bind_to_any_port(address) : server->bind_to_port(address, wanted) ? wanted : -1;
    if (port <= 0)
        throw engine::Error(address + ":" + std::to_string(wanted) + " is taken, or no address of this machine");
    listener = std::thread([this] { server->listen_after_bind(); });
}

HttpDoor::~HttpDoor() {
    {
        const std::lock_guard guard(closingLock);
        closing = true;
    }
    closes.notify_all();
    while (!server->is_running())
        std::this_thread::yield();  // it cannot be stopped before it has begun
    server->stop();
    listener.join();
}

bool HttpDoor::Wait(double seconds) {
    std::unique_lock guard(closingLock);
    return !closes.wait_for(guard, std::chrono::duration<double>(seconds), [this] { return closing; });
}

void HttpDoor::Answer(const httplib::Request& request, const httplib::ContentReader* body,
                      httplib::Response& response) {
    if (IsFromAPage(request)) {
        response.status = 421;
        response.set_content("Ask by address, such as 127.0.0.1", "text/plain");
        return;
    }
    const std::string_view target = request.target;
    WebCall call = ReadAddress("http://" + request.get_header_value("Host") + "/",
                               target.substr(std::min<std::size_t>(target.size(), 1)));
    if (body && !ReadBody(request, *body, call.fields))
        return;  // the library has set the status
    std::size_t bytes = 0;
    for (const engine::WebField& field : call.fields)
        bytes += field.name.size() + field.value.size();
    if (call.fields.size() > mostFields || !visitors.MayAsk(request.remote_addr, bytes)) {
        response.status = call.fields.size() > mostFields ? 413 : 429;
        return;
    }

    LocalServices::Reply reply;
    {
        const std::lock_guard guard(lock);
        engine::Singles* before = engine::Singles::Use(&run);
        reply = services.Ask(call);
        engine::Singles::Use(before);
    }
    if ((reply.silent || reply.delay > 0) && !Wait(reply.silent ? silence : reply.delay))
        return;
    response.status = reply.answer.status;
    response.set_content(reply.answer.body, "application/octet-stream");
}

}  // namespace services
