#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <httplib.h>
#include <nlohmann/json.hpp>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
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

// Tells the fields as they arrived, in their order.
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
            web.Step(secondsAFrame);
        }
        return *heard;
    }
    Json Echo(WebKind kind, std::vector<WebField> fields) {
        return engine::ParseJson(Ask({"local://mirror/echo", kind, std::move(fields)}).body, "echo");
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
    EXPECT_EQ(Echo(WebKind::Multipart, {{"state", "{}", "application/json"}, {"file", large, "image/png", "a b.png"}}),
              Json({{"state", "{}", "application/json", ""}, {"file", large, "image/png", "a b.png"}}));
}

TEST_F(HttpDoorTest, HearsOnlyWholeCalls) {
    const std::string tooMuch(33 << 20, 'x');
    EXPECT_EQ(Ask({"local://mirror/echo", WebKind::Multipart, {{"a", "1"}, {"b", tooMuch}}}).status, 413);
    EXPECT_TRUE(Local("mirror").script.calls.empty());
}

// One who opens hundreds of connections and says nothing, or says far too much.
TEST_F(HttpDoorTest, NobodyShutsOutTheOthers) {
    std::vector<int> silent;
    for (int i = 0; i < 300; ++i) {
        sockaddr_in place{.sin_family = AF_INET, .sin_port = htons(static_cast<std::uint16_t>(door.Port()))};
        silent.push_back(socket(AF_INET, SOCK_STREAM, 0));
        sockaddr_in own{.sin_family = AF_INET};  // another address of this machine
        own.sin_addr.s_addr = htonl(INADDR_LOOPBACK + 1);
        bind(silent.back(), reinterpret_cast<const sockaddr*>(&own), sizeof own);
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        ASSERT_EQ(connect(silent.back(), reinterpret_cast<const sockaddr*>(&place), sizeof place), 0);
        EXPECT_EQ(write(silent.back(), "POST", 4), 4);
    }
    const auto begin = std::chrono::steady_clock::now();
    EXPECT_EQ(Ask({"local://mirror/echo"}).status, 200);
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(4)) << "before the silent ones give up";
    for (const int one : silent)
        close(one);

    std::string form;
    for (int i = 0; i < 200'000; ++i)
        form += std::to_string(i) + "=1&";
    httplib::Client talker("127.0.0.1", door.Port());
    EXPECT_EQ(talker.Post("/mirror/echo", form, "application/x-www-form-urlencoded")->status, 413);
    door.visitors.trustsOwnMachine = false;
    int served = 0;
    while (served < 2'000 && Ask({"local://mirror/echo"}).status == 200)
        ++served;
    EXPECT_GT(served, 100);
    EXPECT_LT(served, 1'000);
    EXPECT_EQ(Ask({"local://mirror/echo"}).status, 429);

    served = 0;  // each time from another address of his
    while (served < 2'000 && door.visitors.MayAsk("2001:db8::" + std::to_string(served), 1))
        ++served;
    EXPECT_LT(served, 1'000);
    EXPECT_TRUE(door.visitors.MayAsk("2001:db8:1::1", 1)) << "that is somebody else";
}

TEST_F(HttpDoorTest, SharesItsPortWithNobody) {
    EXPECT_THROW(HttpDoor(services, lock, "127.0.0.1", door.Port()), engine::Error);
}

TEST_F(HttpDoorTest, AnswersNoWebPage) {
    httplib::Client visitor("127.0.0.1", door.Port());
    const auto status = [&](const httplib::Headers& headers) { return visitor.Get("/mirror/echo", headers)->status; };
    EXPECT_EQ(status({}), 200);
    EXPECT_EQ(status({{"Host", "localhost:8090"}}), 200);
    EXPECT_EQ(status({{"Host", "[::1]:8090"}}), 200);
    EXPECT_EQ(status({{"Host", "evil.example:8090"}}), 421);
    EXPECT_EQ(status({{"Origin", "http://evil.example"}}), 421);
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

    web.services = "127.0.0.1:1";
    const WebAnswer refused = Ask({"local://mirror/echo"});
    EXPECT_EQ(refused.end, WebEnd::NetworkError);
    EXPECT_EQ(refused.status, -1);
    EXPECT_NE(refused.error, "");
}

}  // namespace
}  // namespace services
