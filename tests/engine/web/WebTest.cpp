/*
 * Drives Web by hand, with Step as its clock, and answers its requests from the test. Requests for
 * local addresses go to the web.local hook, which stores their Done functions; the test calls
 * these in any order, and the callbacks are heard in a later Step. The last two tests check that
 * neither a host search that hangs nor an answer after the end of Web does harm. A replaced
 * getaddrinfo and two semaphores make that search last as long as the test needs.
 */
#include <atomic>
#include <gtest/gtest.h>
#include <map>
#include <netdb.h>
#include <semaphore>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/web/Web.h"
#include "tests/folder/TestRun.h"

// Both start at 0, so whoever acquires one waits until the other side has released it.
static std::binary_semaphore lookupBegins(0), lookupEnds(0);
static std::atomic<bool> lookupGaveUp = false;

// Replaces the system's search for host names. A search lasts until the test ends it, but at most 5 seconds, and finds
// nothing.
extern "C" int getaddrinfo(const char*, const char*, const addrinfo*, addrinfo**) {
    lookupBegins.release();
    // The flag becomes true only if the 5 seconds run out before the test ends the search.
    lookupGaveUp = !lookupEnds.try_acquire_for(std::chrono::seconds(5));
    return EAI_AGAIN;
}

namespace engine {
namespace {

class WebTest : public testing::Test {
protected:
    WebTest() {
        // A second request for the same address replaces the stored Done of the first.
        web.local = [this](const WebRequest& request, Web::Done done) { asked[request.url] = std::move(done); };
    }

    void Ask(const std::string& url) {
        web.Send({.url = url}, [this, url](const WebAnswer& answer) {
            heard.push_back(url + " " + std::to_string(answer.status) + " " + answer.body + answer.error);
        });
    }
    // Empties the list as well, so each check sees just the answers since the one before.
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    TestRun run;
    Web web;
    std::map<std::string, Web::Done> asked;
    std::vector<std::string> heard;
};

using Lines = std::vector<std::string>;

TEST_F(WebTest, EveryRequestEndsInOneCallInALaterFrame) {
    Ask("local://a");
    Ask("local://silent");
    Ask("local://b");
    Ask("http://castles.example/plain");
    Ask("file:///etc/passwd");
    asked["local://b"](AnswerOf(200, "first"));
    asked["local://b"](AnswerOf(200, "again"));
    asked["local://a"](AnswerOf(503, "busy"));
    // The refused addresses, too, are reported by Step and not by Send. They come first, then the
    // answers in the order they were given, b before a. The second answer for b is dropped.
    EXPECT_EQ(Heard(), Lines{}) << "never inside the call that asked";
    web.Step(0.1f);
    EXPECT_EQ(Heard(), (Lines{"http://castles.example/plain -1 http://castles.example/plain may not be asked: "
                              "expected an https address",
                              "file:///etc/passwd -1 file:///etc/passwd may not be asked: expected an https address",
                              "local://b 200 first", "local://a 503 busyHTTP status 503"}));
    // This makes 9.9 s in all, just short of the limit of 10 s. The next step goes to 10.1 s and
    // passes it.
    web.Step(9.8f);
    EXPECT_EQ(Heard(), Lines{});
    web.Step(0.2f);
    EXPECT_EQ(Heard(), Lines{"local://silent -1 no answer within 10 s"});
    asked["local://silent"](AnswerOf(200, "too late"));
    web.Step(20);
    EXPECT_EQ(Heard(), Lines{});

    web.hasNetwork = [] { return false; };
    Ask("local://a");
    // A step of no time is enough to deliver an answer.
    web.Step(0);
    EXPECT_EQ(Heard(), Lines{"local://a -1 there is no network"});
}

TEST_F(WebTest, AnAnswerMayThrowAndMayAskAgain) {
    std::string logged;
    const LogListener listener([&](LogLevel, const std::string& line) { logged = line; });
    web.Send({.url = "local://a?key=secret"}, [](const WebAnswer&) { throw std::runtime_error("no room"); });
    web.Send({.url = "local://b"}, [this](const WebAnswer&) {
        Ask("local://c");
        // This answer is given while Step is delivering others, and must wait for the next Step.
        asked["local://c"](AnswerOf(200, ""));
    });
    for (const auto& [url, done] : std::map(asked))
        done(AnswerOf(200, ""));
    web.Step(0);
    // The failed callback is logged with its address, but without the query that holds the key.
    EXPECT_NE(logged.find("local://a: no room"), logged.npos) << logged;
    EXPECT_EQ(Heard(), Lines{});
    web.Step(0);
    EXPECT_EQ(Heard(), Lines{"local://c 200 "});
}

TEST_F(WebTest, AFileAppearsOnlyWhenItIsComplete) {
    const std::filesystem::path file = Files::Get().Path(Root::Cache, "files/castles.zip");
    const auto fetch = [&](const WebAnswer& given) {
        WebAnswer heard;
        // The callback refers to a local variable, which is fine because the Step below runs it
        // before fetch returns.
        web.Send({.url = "local://archive", .saveTo = file}, [&](const WebAnswer& answer) { heard = answer; });
        asked["local://archive"](given);
        web.Step(0);
        return heard;
    };
    EXPECT_EQ(fetch(AnswerOf(404, "no such file")).status, 404);
    EXPECT_FALSE(Files::Get().Read(file));
    const WebAnswer answer = fetch(AnswerOf(200, "zipped"));
    // The body has gone to the file, so the answer has just the count of its 6 bytes.
    EXPECT_EQ(answer.body, "");
    EXPECT_EQ(answer.received, 6);
    EXPECT_EQ(Files::Get().Read(file), "zipped");
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(file.parent_path()), {}), 1) << "nothing is left over";
}

TEST(WebEndTest, ATimeOutDoesNotWaitForASilentNetwork) {
    bool heard = false;
    Web web;
    web.Send({.url = "https://castles.example"}, [&](const WebAnswer&) { heard = true; });
    web.Step(0);
    // Waits until the search is really under way. The step of 11 s then passes the time limit
    // while the search still hangs.
    lookupBegins.acquire();
    web.Step(11);
    EXPECT_TRUE(heard);
    EXPECT_FALSE(lookupGaveUp) << "the game stood still until then";
    // Lets the search return before Web is destroyed at the end of the test.
    lookupEnds.release();
}

TEST(WebEndTest, AnAnswerMayComeAfterTheEndOfTheRun) {
    Web::Done late;
    {
        Web web;
        web.local = [&](const WebRequest&, Web::Done done) { late = std::move(done); };
        web.Send({.url = "local://a"}, [](const WebAnswer&) { FAIL(); });
    }
    // The Done outlives its Web. Calling it must neither touch the destroyed object nor run the
    // callback.
    late(AnswerOf(200, ""));
}

}  // namespace
}  // namespace engine
