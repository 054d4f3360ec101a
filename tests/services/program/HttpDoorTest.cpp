#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "services/program/Certificate.h"
#include "services/program/HttpDoor.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using engine::Json;
using engine::Web;
using engine::WebAnswer;
using engine::WebEnd;
using engine::WebField;
using engine::WebKind;
using engine::WebRequest;

constexpr remote::Service mirror{.name = "mirror"};

// Answers with the fields as they arrived, in their order.
class Mirror : public LocalService {
public:
    Mirror() : LocalService(mirror) {}
    engine::WebAnswer Handle(const WebCall& call) override {
        Json fields = Json::array();
        for (const WebField& field : call.fields)
            fields.push_back({field.name, field.value, field.type, field.fileName});
        return engine::AnswerOf(200, engine::WriteJson(fields));
    }
};

class HttpDoorTest : public testing::Test {
protected:
    HttpDoorTest() {
        services.Serve(web);
        web.services = "127.0.0.1:" + std::to_string(door.Port());
        services.Add<Mirror>();
    }

    WebAnswer Ask(WebRequest request, float secondsAFrame = 0) {
        std::optional<WebAnswer> heard;
        web.Send(std::move(request), [&](const WebAnswer& answer) { heard = answer; });
        while (!heard) {
            std::this_thread::yield();
            door.Step();
            web.Step(secondsAFrame);
        }
        return *heard;
    }
    Json Echo(WebKind kind, std::vector<WebField> fields) {
        return engine::ParseJson(Ask({"local://mirror/echo", kind, std::move(fields)}).body, "echo");
    }

    // Returns the status of the answer to a plain HTTP request. `head`: its first lines, such as "GET /mirror/echo
    // HTTP/1.1\r\nHost: ..."
    int Status(const std::string& head, const std::string& body = {}) const {
        const int caller = Connect(INADDR_LOOPBACK);
        const std::string said = head + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
        Write(caller, said);
        std::string heard(100, '\0');
        const ssize_t count = read(caller, heard.data(), heard.size());
        close(caller);
        return count > 12 ? std::stoi(heard.substr(9, 3)) : 0;
    }
    static void Write(int caller, const std::string& said) {
        for (std::size_t sent = 0; sent < said.size();)
            sent += static_cast<std::size_t>(std::max<ssize_t>(1, write(caller, &said[sent], said.size() - sent)));
    }
    int Connect(in_addr_t from) const {
        const int caller = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in own{.sin_family = AF_INET};
        own.sin_addr.s_addr = htonl(from);
        bind(caller, reinterpret_cast<const sockaddr*>(&own), sizeof own);
        sockaddr_in place{.sin_family = AF_INET, .sin_port = htons(static_cast<std::uint16_t>(door.Port()))};
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(connect(caller, reinterpret_cast<const sockaddr*>(&place), sizeof place), 0);
        return caller;
    }

    engine::TestRun run;
    LocalServices services{[] { return 0.0; }};
    std::mutex lock;
    HttpDoor door{services, lock, "127.0.0.1", 0};
    Web web;
};

TEST_F(HttpDoorTest, CarriesFieldsAsTheyAre) {
    const std::string strange = "ä +&=%\n\"\\", large(100'000, 'x');
    const std::vector<WebField> fields = {{"z", "1"}, {strange, strange}, {"a[0]", large}, {"z", "2"}};
    const Json expected = {{"z", "2", "", ""}, {strange, strange, "", ""}, {"a[0]", large, "", ""}};
    EXPECT_EQ(Echo(WebKind::Form, fields), expected);
    EXPECT_EQ(Echo(WebKind::Get, {{"q", strange}, {"b", ""}}), Json({{"q", strange, "", ""}, {"b", "", "", ""}}));
    const std::vector<WebField> parts = {
        {"state", "{}", "application/json"}, {"empty", ""}, {"file", large, "image/png", "a b.png"}, {"last", strange}};
    const Json heard = {{"state", "{}", "application/json", ""},
                        {"empty", "", "", ""},
                        {"file", large, "image/png", "a b.png"},
                        {"last", strange, "", ""}};
    EXPECT_EQ(Echo(WebKind::Multipart, parts), heard);
}

TEST_F(HttpDoorTest, ReadsAMessageThatArrivesInPieces) {
    const std::string part = "--edge\r\nContent-Disposition: form-data; name=";
    const std::string body = part + "\"a\"\r\n\r\n1\r\n" + part + "\"b\"\r\n\r\n\r\n-xy\r\n--edge--\r\n";
    const std::string head =
        "POST /mirror/echo HTTP/1.1\r\nHost: 127.0.0.1\r\nConnection: close\r\nContent-Type: "
        "multipart/form-data; boundary=edge\r\nContent-Length: " +
        std::to_string(body.size()) + "\r\n\r\n";
    for (std::size_t first = 1; first < body.size(); ++first) {
        const int caller = Connect(INADDR_LOOPBACK);
        Write(caller, head + body.substr(0, first));
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        Write(caller, body.substr(first));
        std::string heard, some(1'000, '\0');
        for (ssize_t count = 0; (count = read(caller, some.data(), some.size())) > 0;)
            heard.append(some, 0, static_cast<std::size_t>(count));
        close(caller);
        EXPECT_EQ(heard.substr(heard.find("\r\n\r\n") + 4), R"([["a","1","",""],["b","\r\n-xy","",""]])") << first;
    }
}

TEST_F(HttpDoorTest, ATooLargeRequestReachesNoService) {
    const std::string parts =
        "POST /mirror/echo HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Type: multipart/form-data; boundary=edge";
    EXPECT_EQ(Status(parts, "--edge\r\nContent-Type: a\r\n\r\nwithout a name\r\n--edge--\r\n"), 200);
    Local("mirror").script.calls.clear();
    const std::string tooMuch(9 << 20, 'x');
    EXPECT_EQ(Ask({"local://mirror/echo", WebKind::Multipart, {{"a", "1"}, {"b", tooMuch}}}).status, 413);
    EXPECT_TRUE(Local("mirror").script.calls.empty());
}

TEST_F(HttpDoorTest, AnswersWhileHundredsOfConnectionsAreSilent) {
    std::vector<int> silent;
    for (in_addr_t i = 0; i < 300; ++i) {  // from other addresses of this machine
        silent.push_back(Connect(INADDR_LOOPBACK + 1 + i / 100));
        EXPECT_EQ(write(silent.back(), "POST", i % 2 * 4), i % 2 * 4);
    }
    const auto begin = std::chrono::steady_clock::now();
    for (int i = 0; i < 100; ++i)
        EXPECT_EQ(Ask({"local://mirror/echo"}).status, 200);
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(2)) << "40 ms each, if they wait in a row";
    for (const int one : silent)
        close(one);

    std::string form;
    for (int i = 0; i < 200'000; ++i)
        form += std::to_string(i) + "=1&";
    EXPECT_EQ(Status("POST /mirror/echo HTTP/1.1\r\nHost: 127.0.0.1", form), 413);
}

// Strangers must not be able to fill the disk with lines about refused requests.
TEST_F(HttpDoorTest, LogsEachRefusalOnce) {
    std::vector<std::string> lines;
    const engine::LogListener listener(
        [&](engine::LogLevel, const std::string& line) { lines.push_back(line.substr(line.find("127.0.0."))); });
    const std::string host = " HTTP/1.1\r\nHost: ";
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(Status("GET /mirror/echo" + host + "evil.example"), 421);
        EXPECT_EQ(Status("POST /game/player/create" + host + "127.0.0.1"), 200);
    }
    EXPECT_EQ(lines,
              (std::vector<std::string>{
                  "127.0.0.1 was refused: web pages and host names are not allowed; use an address such as 127.0.0.1",
                  "127.0.0.1 was refused: wrong key (game)"}));
}

// The silent connections come from many addresses, each of which keeps to its limit of connections.
TEST_F(HttpDoorTest, ClosesSilentConnectionsWhenOthersNeedThem) {
    door.callers.limits.connections = 40;
    std::vector<int> silent;
    for (in_addr_t i = 0; i < 200; ++i) {
        silent.push_back(Connect(INADDR_LOOPBACK + 1 + i % 10));
        EXPECT_EQ(write(silent.back(), "POST", 4), 4);
    }
    for (int i = 0; i < 20; ++i) {
        Web another;  // with a connection of its own
        another.services = web.services;
        int status = 0;
        another.Send({"local://mirror/echo"}, [&](const WebAnswer& answer) { status = answer.status; });
        for (int step = 0; step < 2'000 && status == 0; ++step) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            another.Step(0);
        }
        EXPECT_EQ(status, 200);
    }
    int gone = 0;
    char heard = 0;
    for (const int one : silent) {
        gone += recv(one, &heard, 1, MSG_DONTWAIT) == 0 || errno != EAGAIN;
        close(one);
    }
    EXPECT_GE(gone, 160);
}

// Unfinished requests could take all of the services' memory.
TEST_F(HttpDoorTest, UnfinishedRequestsCountTowardsTheLimitOfAnAddress) {
    door.callers.trustsOwnMachine = false;
    const std::string head = "POST /mirror/echo HTTP/1.1\r\nHost: 127.0.0.1", some(1 << 20, 'x');
    EXPECT_EQ(Status(head, some), 200);
    std::vector<int> unending;
    for (int i = 0; i < 10; ++i) {
        unending.push_back(Connect(INADDR_LOOPBACK));
        Write(unending.back(), head + "\r\nContent-Length: 8000000\r\n\r\n");
        for (int sent = 0; sent < 7; ++sent)
            Write(unending.back(), some);
    }
    EXPECT_EQ(Status(head, some), 429);
    for (const int one : unending)
        close(one);
}

TEST_F(HttpDoorTest, AnswersSmallRequestsWhileUnfinishedOnesFillTheMemory) {
    door.callers.limits.unanswered = 4 << 20;
    const std::string head = "POST /mirror/echo HTTP/1.1\r\nHost: 127.0.0.1", some(900 << 10, 'x');
    std::vector<int> unending;
    const auto becomes = [&](int expected, const std::function<void()>& before) {
        for (int i = 0; i < 200; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(10))) {
            before();
            if (Status(head, some) == expected)
                return true;
        }
        return false;
    };
    const auto addOne = [&] {  // adds one unfinished request from another address; refused ones free their memory again
        unending.push_back(Connect(INADDR_LOOPBACK + 1 + static_cast<in_addr_t>(unending.size())));
        Write(unending.back(), head + "\r\nContent-Length: 1000000\r\n\r\n" + some);
    };
    EXPECT_TRUE(becomes(429, addOne));
    EXPECT_EQ(Status(head, some.substr(0, 10'000)), 200);
    for (const int one : unending)
        close(one);
    EXPECT_TRUE(becomes(200, [] {}));
}

// A caller who sends one character now and then could keep a connection forever.
TEST_F(HttpDoorTest, ClosesAConnectionWhoseRequestTakesTooLong) {
    door.callers.limits.silence = 0.5;
    const std::string head = "POST /mirror/echo HTTP/1.1\r\nHost: 127.0.0.1\r\n";
    for (const std::string& begin : {head + "X-Long: ", head + "Content-Length: 100000\r\n\r\n"}) {
        const int caller = Connect(INADDR_LOOPBACK);
        Write(caller, begin);
        bool isHeard = true;
        for (int i = 0; i < 40 && isHeard; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            door.Step();
            isHeard = send(caller, "x", 1, MSG_NOSIGNAL) == 1;
        }
        EXPECT_FALSE(isHeard) << begin;
        close(caller);
    }
    Local("mirror").script.Next("echo", {{"$delay", 2}});
    EXPECT_EQ(Ask({"local://mirror/echo"}).status, 200) << "a caller that waits for its answer isn't disconnected";
}

// All players of one address share these limits, so inventing players doesn't help.
TEST_F(HttpDoorTest, LimitsWorldChatAndSavesPerAddress) {
    const auto isHeard = [&](const char* path) {
        return Status("POST /" + std::string(path) + " HTTP/1.1\r\nHost: 127.0.0.1") == 200;
    };
    door.callers.trustsOwnMachine = false;
    int words = 0, saves = 0;
    while (words < 200 && isHeard("clans/chat/send") && isHeard("clans/chat/send-clan"))
        words += 2;
    while (saves < 200 && isHeard("saves/state/save"))
        ++saves;
    EXPECT_GE(words, 20) << "many may live at one address";
    EXPECT_LE(words, 60);
    EXPECT_GE(saves, 50);
    EXPECT_LE(saves, 150);
    EXPECT_TRUE(isHeard("clans/chat/read-all"));
}

class CallersTest : public testing::Test {
protected:
    CallersTest() { callers.trustsOwnMachine = false; }

    double time = 0;
    Callers callers{[this] { return time; }};
};

TEST_F(CallersTest, ACallerWhoHasUsedALotOfTimeWaits) {
    callers.SecondsUntilTurn("127.0.0.1");
    EXPECT_EQ(callers.SecondsUntilTurn("127.0.0.2"), 0);
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(callers.SecondsUntilTurn("127.0.0.1"), 0) << "a game asks as much at its start";
        callers.ChargeWait("127.0.0.1", 0.004);
    }
    callers.ChargeWait("127.0.0.1", 0.05);
    EXPECT_GT(callers.SecondsUntilTurn("127.0.0.1"), 0.05);
    EXPECT_EQ(callers.SecondsUntilTurn("127.0.0.2"), 0) << "somebody else";
    callers.ChargeWait("127.0.0.2", 1);
    EXPECT_GT(callers.SecondsUntilTurn("127.0.0.2"), 0);
    time += callers.limits.alone + 1;
    EXPECT_EQ(callers.SecondsUntilTurn("127.0.0.2"), 0) << "nobody else is there";
}

TEST_F(CallersTest, LimitsWorkAndNewPlayersPerAddress) {
    const auto served = [&](const std::string& front, double seconds, bool isNewEachTime = false) {
        int count = 0;
        for (std::string from = front; count < 20'000 && callers.MayAsk(from); ++count) {
            callers.ChargeWork(from, seconds);
            from = front + (isNewEachTime ? std::to_string(count) : "");
        }
        return count;
    };
    const int most = served("127.0.0.1", 0.001);
    EXPECT_GT(most, 50 * 50) << "fifty players begin at once";
    EXPECT_LT(most, 10'000);
    EXPECT_LT(served("10.0.0.2", 0.1), 100) << "expensive requests count more";
    EXPECT_LT(served("2001:db8::", 0.001, true), 10'000) << "he uses another of his addresses each time";
    EXPECT_TRUE(callers.MayAsk("2001:db8:1::1")) << "this address belongs to somebody else";
    EXPECT_TRUE(callers.MaySend("2001:db8:1::1", 8 << 20));
    EXPECT_FALSE(callers.MaySend("2001:db8:1::1", 100 << 20));
    callers.trustsOwnMachine = true;
    EXPECT_EQ(served("127.0.0.1", 1), 20'000) << "developers test on their own computer";

    int newcomers = 0;
    while (newcomers < 1'000 && callers.MayDo("10.0.0.3", DoorLimits::NewPlayer))
        ++newcomers;
    EXPECT_GE(newcomers, 50);
    EXPECT_LT(newcomers, 1'000);
}

TEST_F(CallersTest, LimitsConnectionsAndUnreadAnswersPerAddress) {
    const std::string home = "10.0.0.1";
    int last = -1;  // the number of the next connection; negative, so that it is no socket of this process
    const auto come = [&] {
        const bool isIn = callers.MayEnter(home);
        if (isIn)
            callers.Enter(last--, home);
        return isIn;
    };
    while (last > -5'000 && come()) {
    }
    EXPECT_LE(last, -50 * 4) << "fifty players";
    EXPECT_GT(last, -5'000);
    callers.Leave(-1);
    EXPECT_FALSE(come()) << "each greeting costs the services some work";
    time += 1;
    EXPECT_TRUE(come());

    constexpr std::size_t large = 512 << 10;
    int answers = 0;
    for (; answers < 1'000 && callers.MayTell(-2 - answers, large); ++answers)
        callers.Hear(-2 - answers);
    EXPECT_GE(answers, 50);
    EXPECT_LT(answers, 500) << "they would fill the memory";
    callers.NoteRead(-2);
    EXPECT_TRUE(callers.MayTell(-2, large));
}

// Other players at the same address may leave the game only four connections.
TEST_F(HttpDoorTest, TheGameKeepsToFourConnections) {
    door.callers.limits.connectionsOfAHome = 4;
    int heard = 0;
    for (int i = 0; i < 60; ++i)
        web.Send({"local://mirror/echo"}, [&](const WebAnswer& answer) { heard += answer.status == 200; });
    for (int step = 0; step < 4'000 && heard < 60; ++step) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        web.Step(0);
    }
    EXPECT_EQ(heard, 60);
}

TEST_F(HttpDoorTest, RefusesAPortThatIsInUse) {
    EXPECT_THROW(HttpDoor(services, lock, "127.0.0.1", door.Port()), engine::Error);
}

TEST_F(HttpDoorTest, AnswersNoWebPage) {
    const auto status = [&](const std::string& host) { return Status("GET /mirror/echo HTTP/1.1\r\nHost: " + host); };
    EXPECT_EQ(status("127.0.0.1"), 200);
    EXPECT_EQ(status("localhost:8090"), 200);
    EXPECT_EQ(status("[::1]:8090"), 200);
    EXPECT_EQ(status("evil.example:8090"), 421);
    EXPECT_EQ(status("127.0.0.1\r\nOrigin: http://evil.example"), 421);
    EXPECT_EQ(status("127.0.0.1\r\nSec-Fetch-Site: cross-site"), 421) << "a picture's address";
    EXPECT_EQ(Local("mirror").script.calls.size(), 3u);
}

TEST_F(HttpDoorTest, TellsWhatWentWrong) {
    engine::Script& script = Local("mirror").script;
    script.Next("echo", {{"$status", 500}, {"$body", "oops"}});
    script.Next("echo", "silent");
    const WebAnswer broken = Ask({"local://mirror/echo"});
    EXPECT_EQ(broken.end, WebEnd::HttpError);
    EXPECT_EQ(broken.status, 500);
    EXPECT_EQ(broken.body, "oops");
    EXPECT_EQ(Ask({"local://mirror/echo"}, 0.5f).error, "no answer within 10 s");
    script.Next("echo", {{"$delay", 0.05}});
    EXPECT_EQ(Ask({"local://mirror/echo"}).body, "[]") << "late";

    web.services = "127.0.0.1:1";
    const WebAnswer refused = Ask({"local://mirror/echo"});
    EXPECT_EQ(refused.end, WebEnd::NetworkError);
    EXPECT_EQ(refused.status, -1);
    EXPECT_NE(refused.error, "");
}

TEST_F(HttpDoorTest, OnlyTheInvitingServicesCanAnswerAnotherComputer) {
    const std::filesystem::path file = run.folder.Path() / "keys.json", older = run.folder.Path() / "certificate.pem";
    const auto read = [](const std::filesystem::path& from) {
        engine::Secrets keys(from, engine::Secrets::Missing::Create);
        return Certificate(keys);
    };
    const Certificate own = read(file), others = read(run.folder.Path() / "others.json");
    HttpDoor sealed(services, lock, "127.0.0.2", 0, own.Text());
    const std::string port = ":" + std::to_string(sealed.Port());
    const auto ask = [&](const std::string& host, const std::string& seal) {
        web.services = host + port;
        web.seal = seal;
        const WebAnswer answer = Ask({"local://mirror/echo"});
        return answer.end == WebEnd::Done ? "answered" : answer.error;
    };
    EXPECT_EQ(ask("127.0.0.2", own.Seal()), "answered");
    EXPECT_EQ(ask("127.0.0.2", others.Seal()), Web::otherSeal);
    EXPECT_NE(ask("127.0.0.2", ""), "answered");
    EXPECT_EQ(ask("127.0.0.1", ""), "answered") << "on this computer all is as before";
    EXPECT_EQ(read(file).Seal(), own.Seal()) << "and so is the next start";

    std::filesystem::remove(file);
    engine::Files::Replace(older, own.Text());
    EXPECT_EQ(read(file).Seal(), own.Seal()) << "older services kept it there";
    std::filesystem::remove(older);
    EXPECT_EQ(read(file).Seal(), own.Seal()) << "and may lose it now";
    std::filesystem::remove(file);
    engine::Files::Replace(older, own.Text().substr(100));
    try {
        read(file);
        ADD_FAILURE() << "nobody could join";
    } catch (const engine::Error& error) {
        EXPECT_TRUE(std::string(error.what()).starts_with(older.string())) << error.what();
    }
}

}  // namespace
}  // namespace services
