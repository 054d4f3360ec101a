/*
 * Serves the HTTP door with libmicrohttpd, which calls the functions in Calls. Enter and Notice
 * report connections to Callers, Begin makes a Request, Hear gets its headers, the pieces of its
 * body and its end, and End deletes it. Answer checks the complete request and asks the services.
 * A request that must wait is suspended and put into `late`. Step, which must be called regularly,
 * resumes it when its time has come, and the library then calls Hear again.
 */
#include "services/program/HttpDoor.h"

#include <algorithm>
#include <arpa/inet.h>
#include <chrono>
#include <ctime>
#include <iterator>
#include <microhttpd.h>
#include <netdb.h>
#include <optional>
#include <sys/socket.h>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "remote/Saves.h"
#include "remote/clans/WorldChat.h"
#include "remote/gameserver/PlayerCommands.h"
#include "services/LocalServices.h"

namespace services {

namespace {

// The two kinds of chat message share one allowance, so the 30 at once are for both together.
const std::map<std::string, DoorLimits::Rare, std::less<>> rareDeeds{
    {remote::CreatePlayer::path, DoorLimits::NewPlayer},
    {remote::SendGlobalMessage::path, DoorLimits::WordToTheWorld},
    {remote::SendClan::path, DoorLimits::WordToTheWorld},
    {remote::ExportSave::path, DoorLimits::Save},
};

enum Status { badRequest = 400, notAllowed = 405, tooLarge = 413, wrongAddress = 421, tooMany = 429 };

// The processor time that this thread has used. Waiting for others doesn't count.
double Worked() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + time.tv_nsec / 1e9;
}

// Returns an IPv4 address in its usual form, even if it arrives as an IPv6 address.
std::string NameOf(const sockaddr* place) {
    char text[NI_MAXHOST] = "";
    const socklen_t size = place->sa_family == AF_INET6 ? sizeof(sockaddr_in6) : sizeof(sockaddr_in);
    getnameinfo(place, size, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
    const std::string name = text, mapped = "::ffff:";
    return name.starts_with(mapped) ? name.substr(mapped.size()) : name;
}

std::string CallerOf(MHD_Connection* connection) {
    return NameOf(MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS)->client_addr);
}

int SocketOf(MHD_Connection* connection) {
    return MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
}

std::string HeaderOf(MHD_Connection* connection, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
}

std::string SchemeOf(MHD_Connection* connection) {
    return MHD_get_connection_info(connection, MHD_CONNECTION_INFO_GNUTLS_SESSION) ? "https://" : "http://";
}

// True for requests that a web page in a browser may have sent. Games ask by an address, not by a host name, and send
// neither an Origin nor a Sec-Fetch-Site header.
bool IsFromAPage(MHD_Connection* connection) {
    // "[::1]:80" loses its port here, and its brackets below. "[::1]" ends with a bracket and a
    // host without a colon has no port, so both stay whole. A missing Host header gives an empty
    // host, which isn't an address, so the request counts as one from a page. The size is tested
    // before substr(1), which would throw on an empty host.
    std::string host = HeaderOf(connection, "Host");
    if (!host.ends_with(']'))
        host.resize(std::min(host.size(), host.rfind(':')));
    in_addr four;
    in6_addr six;
    const bool isAddress = host == "localhost" || inet_pton(AF_INET, host.c_str(), &four) == 1 ||
                           (host.size() > 2 && inet_pton(AF_INET6, host.substr(1, host.size() - 2).c_str(), &six) == 1);
    const auto tells = [&](const char* header) {
        return MHD_lookup_connection_value(connection, MHD_HEADER_KIND, header) != nullptr;
    };
    return !isAddress || tells("Origin") || tells("Sec-Fetch-Site");
}

bool Send(MHD_Connection* connection, int status, const std::string& body) {
    MHD_Response* response =
        MHD_create_response_from_buffer(body.size(), const_cast<char*>(body.data()), MHD_RESPMEM_MUST_COPY);
    MHD_add_response_header(response, "Content-Type", "application/octet-stream");
    const bool isQueued = MHD_queue_response(connection, static_cast<unsigned>(status), response) == MHD_YES;
    MHD_destroy_response(response);
    return isQueued;
}

}  // namespace

// The part of a request that has arrived so far.
class HttpDoor::Request {
public:
    Request(const char* target, const DoorLimits& limits, std::atomic<std::size_t>& unanswered)
        : target(target), limits(limits), unanswered(unanswered) {}
    // The form parser keeps a pointer to this object, and a copy would give back the held bytes
    // twice.
    Request(const Request&) = delete;
    Request& operator=(const Request&) = delete;
    ~Request() { Hold(0); }

    void Begin(MHD_Connection* connection) {
        constexpr std::size_t buffer = 4'096;
        hasBegun = true;
        // Other bodies, and those for which the library can't make a parser, are collected in
        // `form` and read by Call.
        if (HeaderOf(connection, "Content-Type").starts_with("multipart/form-data"))
            parts.reset(MHD_create_post_processor(connection, buffer, &Request::TakePart, this));
    }
    bool HasBegun() const { return hasBegun; }

    // Requests that are too large are received to their end, but not stored, because otherwise the caller wouldn't read
    // the refusal. Returns false if a request is too large even for that; its connection is then closed without an
    // answer.
    bool Take(const char* bytes, std::size_t count, bool isAllowed) {
        size += count;
        // A refusal is final for the request. Small requests get in even when the memory is full:
        // with 100 MB unanswered, one of 10 KB is stored and one of 20 KB isn't.
        isRefused = isRefused || !isAllowed || (size > limits.small && unanswered + count > limits.unanswered);
        const bool isKept = size <= limits.body && !isRefused;
        // Hold takes the new total, not the piece: for pieces of 4000 and 3000 bytes it is called
        // with 4000 and then 7000.
        Hold(isKept ? size : 0);
        if (!isKept) {
            std::string().swap(form);  // clear() would keep the memory
            std::vector<engine::WebField>().swap(fields);
        } else if (!parts) {
            form.append(bytes, count);
        } else if (fields.size() <= limits.fields) {
            // Parsing stops one field above the limit, which is enough for Answer to see that
            // there are too many.
            MHD_post_process(parts.get(), bytes, count);
        }
        return size < limits.heard;
    }

    // Moves the fields out, so it works once. Answer sees to that: it doesn't come here before the
    // request's wait, nor after it has stored an answer.
    WebCall Call(const std::string& root) {
        parts.reset();  // completes the last part
        const std::string_view place = target;
        WebCall call = ReadAddress(root, place.substr(std::min<std::size_t>(place.size(), 1)));
        std::ranges::move(fields, std::back_inserter(call.fields));
        std::ranges::move(ReadForm(form, limits.fields + 1), std::back_inserter(call.fields));
        return call;
    }
    std::size_t Size() const { return size; }
    bool IsRefused() const { return isRefused; }

    std::optional<engine::WebAnswer> answer;
    bool hasWaited = false;  // true: the request has waited for its home's turn

private:
    // When the share shrinks, the unsigned difference wraps around, and adding it subtracts: from
    // 5000 to 0, `unanswered` falls by 5000. The counter is atomic because End deletes requests
    // without holding `turn`.
    void Hold(std::size_t bytes) { unanswered += bytes - std::exchange(held, bytes); }
    static MHD_Result TakePart(void* self, MHD_ValueKind, const char* told, const char* fileName, const char* type,
                               const char*, const char* bytes, std::uint64_t begin, std::size_t count) {
        const std::string name = told ? told : "";
        std::vector<engine::WebField>& fields = static_cast<Request*>(self)->fields;
        // The library may call this twice for the beginning of a part: first only with its name.
        const bool isBegun = !fields.empty() && fields.back().value.empty() && fields.back().name == name;
        if (begin == 0 && !isBegun)
            fields.push_back({name, {}, type ? type : "", fileName ? fileName : ""});
        fields.back().value.append(bytes, count);
        return fields.size() <= static_cast<Request*>(self)->limits.fields ? MHD_YES : MHD_NO;
    }

    const std::string target;
    const DoorLimits& limits;
    std::atomic<std::size_t>& unanswered;
    bool hasBegun = false, isRefused = false;
    std::size_t size = 0, held = 0;
    std::string form;
    std::vector<engine::WebField> fields;
    // Declared last and so destroyed first: destroying the parser may still call TakePart, which
    // needs `fields`.
    std::unique_ptr<MHD_PostProcessor, MHD_Result (*)(MHD_PostProcessor*)> parts{nullptr, MHD_destroy_post_processor};
};

struct HttpDoor::Calls {
    static MHD_Result Enter(void* door, const sockaddr* caller, socklen_t) {
        return static_cast<HttpDoor*>(door)->callers.MayEnter(NameOf(caller)) ? MHD_YES : MHD_NO;
    }
    static void Notice(void* door, MHD_Connection* connection, void**, MHD_ConnectionNotificationCode what) {
        Callers& callers = static_cast<HttpDoor*>(door)->callers;
        if (what == MHD_CONNECTION_NOTIFY_STARTED)
            callers.Enter(SocketOf(connection), CallerOf(connection));
        else
            callers.Leave(SocketOf(connection));
    }
    // Runs as soon as the request's address is known. The library passes the result on to Hear and
    // End as `request`, and End deletes it, even if the request was broken off.
    static void* Begin(void* door, const char* target, MHD_Connection*) {
        return new Request(target, static_cast<HttpDoor*>(door)->callers.limits,
                           static_cast<HttpDoor*>(door)->unanswered);
    }
    static MHD_Result Hear(void* door, MHD_Connection* connection, const char*, const char* method, const char*,
                           const char* upload, std::size_t* size, void** request) {
        // With two servers, two threads come here; `turn` lets one in at a time.
        const std::lock_guard guard(static_cast<HttpDoor*>(door)->turn);
        // An exception mustn't pass through the C library. MHD_NO closes the connection instead.
        try {
            return static_cast<HttpDoor*>(door)->Hear(connection, *static_cast<Request*>(*request), method, upload,
                                                      *size)
                       ? MHD_YES
                       : MHD_NO;
        } catch (...) {
            engine::ReportException("A request");
            return MHD_NO;
        }
    }
    static void End(void* door, MHD_Connection* connection, void** request, MHD_RequestTerminationCode) {
        static_cast<HttpDoor*>(door)->callers.NoteRead(SocketOf(connection));
        delete static_cast<Request*>(std::exchange(*request, nullptr));
    }
};

HttpDoor::HttpDoor(LocalServices& services, std::mutex& lock, const std::string& address, int wanted,
                   const std::string& certificate)
    : services(services), lock(lock), run(engine::Singles::Now()) {
    // If `wanted` is 0, the system chooses a port, so the second server must use the one that the
    // first really got. It serves this machine without encryption.
    port = Listen(address, wanted, certificate);
    if (!certificate.empty())
        Listen("127.0.0.1", port, {});
}

int HttpDoor::Listen(const std::string& address, int wanted, const std::string& certificate) {
    const addrinfo hints{.ai_flags = AI_PASSIVE | AI_NUMERICSERV, .ai_socktype = SOCK_STREAM};
    addrinfo* found = nullptr;
    getaddrinfo(address.c_str(), std::to_string(wanted).c_str(), &hints, &found);
    const std::unique_ptr<addrinfo, void (*)(addrinfo*)> place(found, [](addrinfo* all) {
        if (all)
            freeaddrinfo(all);
    });
    auto* pem = const_cast<char*>(certificate.c_str());
    MHD_OptionItem sealed[] = {{MHD_OPTION_HTTPS_MEM_KEY, 0, pem},
                               {MHD_OPTION_HTTPS_MEM_CERT, 0, pem},
                               // Allows a second server for a more specific address, which then gets that address's
                               // connections.
                               {MHD_OPTION_LISTENING_ADDRESS_REUSE, 1, nullptr},
                               {MHD_OPTION_END, 0, nullptr}};
    const DoorLimits& limits = callers.limits;
    // These two choose where the server's options begin in `sealed`: at 0 for key, certificate and
    // reuse, at 2 for a second server, which needs just the reuse, and at 3 for a single plain
    // server, which gets none of them and so fails if its port is taken.
    const bool isSealed = !certificate.empty(), isBeside = !servers.empty();
    if (place) {
        const unsigned kind =
            (place->ai_family == AF_INET6 ? MHD_USE_DUAL_STACK : MHD_NO_FLAG) | (isSealed ? MHD_USE_TLS : MHD_NO_FLAG);
        // Connections that Callers is closing still take a place until the server's thread has
        // closed them, so the library's limit is twice that of Callers. Suspend needs
        // MHD_ALLOW_SUSPEND_RESUME.
        if (MHD_Daemon* server = MHD_start_daemon(
                kind | MHD_USE_EPOLL_INTERNAL_THREAD | MHD_ALLOW_SUSPEND_RESUME, 0, &Calls::Enter, this, &Calls::Hear,
                this, MHD_OPTION_SOCK_ADDR, place->ai_addr, MHD_OPTION_CONNECTION_LIMIT,
                static_cast<unsigned>(2 * limits.connections), MHD_OPTION_CONNECTION_TIMEOUT, limits.idle,
                MHD_OPTION_NOTIFY_CONNECTION, &Calls::Notice, this, MHD_OPTION_URI_LOG_CALLBACK, &Calls::Begin, this,
                MHD_OPTION_NOTIFY_COMPLETED, &Calls::End, this, MHD_OPTION_ARRAY,
                sealed + (isSealed   ? 0
                          : isBeside ? 2
                                     : 3),
                MHD_OPTION_END)) {
            servers.emplace_back(server, MHD_stop_daemon);
            return MHD_get_daemon_info(server, MHD_DAEMON_INFO_BIND_PORT)->port;
        }
    }
    throw engine::Error(address + ":" + std::to_string(wanted) + " is in use, or isn't an address of this machine");
}

HttpDoor::~HttpDoor() {
    {
        // From here on, Suspend refuses, so no connection can begin to wait after the loop has
        // woken the others.
        const std::lock_guard guard(lateLock);
        closes = true;
        for (const auto& [time, connection] : late)  // a waiting connection would keep the server from stopping
            MHD_resume_connection(connection);
        late.clear();
    }
    // Must happen without lateLock: stopping a server waits for its thread, which may itself be
    // waiting for that lock in Suspend. It happens here because the callbacks still use the other
    // members.
    servers.clear();
}

void HttpDoor::Step() {
    constexpr double lookEvery = 1;  // seconds
    const std::lock_guard guard(lateLock);
    if (const double now = Callers::RealTime(); now - silenceChecked > lookEvery) {
        silenceChecked = now;
        callers.SendOffSlow();
    }
    // Relies on `late` being ordered by time, so that it can stop at the first connection that
    // isn't due.
    for (; !late.empty() && late.begin()->first <= Callers::RealTime(); late.erase(late.begin()))
        MHD_resume_connection(late.begin()->second);
}

// Called first with the headers alone, then with pieces of the body, and at last with size 0.
// Returning true without an answer makes the library go on; false closes the connection.
bool HttpDoor::Hear(MHD_Connection* connection, Request& request, const std::string& method, const char* upload,
                    std::size_t& size) {
    if (!request.HasBegun()) {
        request.Begin(connection);
        return true;
    }
    if (size > 0) {  // requests are counted while they arrive, because unfinished ones could fill the memory
        const bool isAllowed = callers.MaySend(CallerOf(connection), size);
        // Setting size to 0 tells the library that the bytes were used; otherwise it would offer
        // them again.
        return request.Take(upload, std::exchange(size, 0), isAllowed);
    }
    callers.Hear(SocketOf(connection));
    if (method != "GET" && method != "POST")
        return Tell(connection, notAllowed, {});
    return Answer(connection, request);
}

// The answer counts as unread until the caller has received it.
bool HttpDoor::Tell(MHD_Connection* connection, int status, const std::string& body) {
    if (callers.MayTell(SocketOf(connection), body.size()))
        return Send(connection, status, body);
    services.refusals.Tell(Callers::HomeOf(CallerOf(connection)), "too many unread answers");
    return Send(connection, tooMany, {});
}

// The cheap checks come before the parsing and the services' work, so that a refusal costs little.
// After a suspension this runs again from the top, and a stored answer is then sent without asking
// the services twice.
bool HttpDoor::Answer(MHD_Connection* connection, Request& request) {
    if (request.answer)  // a script has delayed the answer until now
        return Tell(connection, request.answer->status, request.answer->body);
    const std::string caller = CallerOf(connection);
    const auto refuse = [&](Status status, const std::string& why) {
        services.refusals.Tell(Callers::HomeOf(caller), why);
        return Tell(connection, status, why);
    };
    if (IsFromAPage(connection))
        return refuse(wrongAddress, "web pages and host names are not allowed; use an address such as 127.0.0.1");
    if (request.Size() > callers.limits.body)
        return Tell(connection, tooLarge, {});
    if (request.IsRefused())
        return refuse(tooMany, "too much data in a short time");
    // After the wait, hasWaited keeps the request from being charged and suspended for its turn a
    // second time.
    if (const double wait = request.hasWaited ? 0 : callers.SecondsUntilTurn(caller); wait > 0) {
        request.hasWaited = true;
        return Suspend(connection, wait);
    }
    WebCall call = request.Call(SchemeOf(connection) + HeaderOf(connection, "Host") + "/");
    if (call.fields.size() > callers.limits.fields)
        return Tell(connection, tooLarge, {});
    call.caller = Callers::HomeOf(caller);
    const auto rare = rareDeeds.find(call.path);
    // Comes before MayDo, so that a home without working time left doesn't also lose one of its
    // rare actions.
    if (!callers.MayAsk(caller))
        return refuse(tooMany, "too many requests in a short time");
    if (rare != rareDeeds.end() && !callers.MayDo(caller, rare->second))
        return refuse(tooMany, "too many requests of one kind: " + rare->first);
    // Work is measured in processor time, so waiting for the lock or the disk adds almost nothing.
    // ChargeWait gets the real time from the moment the lock was obtained, because that is how
    // long others are held up.
    const double begin = Worked();
    LocalServices::Reply reply;
    {
        const std::lock_guard guard(lock);
        const double since = Callers::RealTime();
        // The services run with the Singles that the constructor took over; afterwards the
        // thread's former ones are put back.
        engine::Singles* before = engine::Singles::Use(&run);
        reply = services.Ask(call);
        engine::Singles::Use(before);
        callers.ChargeWait(caller, Callers::RealTime() - since);
    }
    callers.ChargeWork(caller, Worked() - begin);
    if (!reply.silent && reply.delay == 0)
        return Tell(connection, reply.answer.status, reply.answer.body);
    // A silent reply is held back for 120 seconds and then becomes an empty answer with status
    // 200.
    request.answer = reply.silent ? engine::AnswerOf(200, {}) : std::move(reply.answer);
    return Suspend(connection, reply.silent ? callers.limits.silence : reply.delay);
}

// The lock is held until the connection is suspended; otherwise Step could find it in `late` and
// resume it too early. While the door closes, false makes the library drop the connection.
bool HttpDoor::Suspend(MHD_Connection* connection, double seconds) {
    const std::lock_guard guard(lateLock);
    if (closes)
        return false;
    late.emplace(Callers::RealTime() + seconds, connection);
    MHD_suspend_connection(connection);
    return true;
}

}  // namespace services
