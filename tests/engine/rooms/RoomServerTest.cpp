#include <chrono>
#include <gtest/gtest.h>
#include <thread>

#include "engine/base/Error.h"
#include "engine/rooms/EnetLink.h"
#include "engine/rooms/RoomMessages.h"
#include "engine/rooms/RoomServer.h"

namespace engine {
namespace {

// A device that says what it likes.
class Guest {
public:
    Guest(RoomServer& server, std::unique_ptr<RoomLink> link) : server(server), link(std::move(link)) {}
    explicit Guest(RoomServer& server) : Guest(server, server.Connect()) {
        Say(Message(RoomAsk::Hello, "3"));
        Say(Message(RoomAsk::Lobby, "Custom"));
    }

    void Say(const Values& message) {
        link->Send(Pack(message));
        server.Step();
    }
    bool Hears(RoomTell kind) {
        bool heard = false;
        while (const std::optional<std::string> bytes = link->Take())
            if (const auto message = Unpack(*bytes))
                heard |= *At<std::uint8_t>(*message, 0) == static_cast<std::uint8_t>(kind);
        return heard;
    }
    std::size_t Listen() {  // bytes
        std::size_t heard = 0;
        while (const std::optional<std::string> bytes = link->Take())
            heard += bytes->size();
        return heard;
    }
    bool IsCutOff() {
        Listen();
        return link->IsClosed();
    }

private:
    RoomServer& server;
    std::unique_ptr<RoomLink> link;
};

// The largest message of that kind that a device can send.
Values Largest(const std::function<Values(int size)>& make, int most) {
    int fits = 0;
    for (int step = most; step > 0; step /= 2)
        try {
            Pack(make(fits + step));
            fits += step;
        } catch (const Error&) {
        }
    return make(fits);
}

Value Nested(int levels) { return levels == 0 ? Value(1) : Value(Values{Nested(levels - 1)}); }

class RoomServerTest : public testing::Test {
protected:
    double time = 0;
    RoomServer server{[this] { return time; }};
};

TEST_F(RoomServerTest, NobodyCanSayWhatKeepsTheNextOneOut) {
    const Values none;
    const std::string text(60, 'x');
    const auto born = [&](Value data) { return Message(RoomAsk::Born, 1, "Archer", Vec3(), Values{std::move(data)}); };
    const struct {
        const char* what;
        Values message;
    } cases[] = {
        {"a long text", Largest([&](int size) { return born(std::string(size, 'x')); }, 1 << 20)},
        {"deep data", Largest([&](int size) { return born(Nested(size)); }, 64)},
        {"much data", Largest([&](int size) { return born(Values(size)); }, 8000)},
        {"deep properties", Largest(
                                [&](int size) {
                                    return Message(RoomAsk::Me, "Ada", Values{"pd", Nested(size)});
                                },
                                64)},
        {"many properties", Largest(
                                [&](int size) {
                                    return Message(RoomAsk::Me, "Ada", Values{"pd", Values(size)});
                                },
                                4000)},
    };
    for (const auto& [what, message] : cases) {
        Guest mean(server), fair(server);
        mean.Say(Message(RoomAsk::Create, "castle", 2, 0, none, none));
        mean.Say(message);
        fair.Say(Message(RoomAsk::JoinRandom, none));
        const bool isIn = fair.Hears(RoomTell::Joined);
        EXPECT_TRUE(isIn || mean.IsCutOff()) << what;
        EXPECT_FALSE(fair.IsCutOff()) << what;
    }
}

TEST_F(RoomServerTest, WhoTalksWithoutEndIsCutOff) {
    const Values none, order{std::string(200, 'x')};
    Guest player(server), flood(server), breeder(server);
    player.Say(Message(RoomAsk::Create, "castle", 3, 0, none, none));
    flood.Say(Message(RoomAsk::Join, "castle"));
    breeder.Say(Message(RoomAsk::Join, "castle"));
    for (int i = 0; i < 3000; ++i) {
        time += 1 / 60.0;  // a busy battle
        player.Say(Message(RoomAsk::Event, std::uint8_t{0}, order));
        if (!breeder.IsCutOff())
            breeder.Say(Message(RoomAsk::Born, i, "Archer", Vec3(), none));
    }
    EXPECT_FALSE(player.IsCutOff());
    EXPECT_TRUE(breeder.IsCutOff()) << "what he makes is kept for all who come later";
    for (int i = 0; i < 3000 && !flood.IsCutOff(); ++i)
        flood.Say(Message(RoomAsk::Event, std::uint8_t{0}, order));
    EXPECT_TRUE(flood.IsCutOff());
}

// A few short words, and the server would send without end.
TEST_F(RoomServerTest, NobodyMakesItTalkWithoutEnd) {
    const Values none, large{"p", std::string(900, 'x')}, shown{"p"}, birth{std::string(1'000, 'x')};
    Guest player(server), breeder(server);
    player.Say(Message(RoomAsk::Create, "castle", 4, 0, large, shown));
    breeder.Say(Message(RoomAsk::Join, "castle"));
    for (int i = 0; i < 60; ++i)
        breeder.Say(Message(RoomAsk::Born, i, "Archer", Vec3(), birth));
    ASSERT_FALSE(breeder.IsCutOff());
    const struct {
        const char* what;
        std::vector<Values> words;
    } cases[] = {{"comes and goes", {Message(RoomAsk::Join, "castle"), Message(RoomAsk::Leave)}},
                 {"looks", {Message(RoomAsk::Lobby, "Custom")}}};
    for (const auto& [what, words] : cases) {
        Guest mean(server);
        std::size_t heard = 0;
        for (int i = 0; i < 1'000 && !mean.IsCutOff(); ++i) {
            time += 1 / 60.0;
            for (const Values& word : words)
                mean.Say(word);
            heard += mean.Listen();
        }
        EXPECT_LT(heard, 2u << 20) << what;
        EXPECT_TRUE(mean.IsCutOff()) << what;
    }
    EXPECT_FALSE(player.IsCutOff());
}

TEST_F(RoomServerTest, SilentStrangersDoNotFillTheHouse) {
    const std::uint16_t port = server.Listen("127.0.0.1", 0);
    std::vector<std::unique_ptr<EnetLink>> strangers;
    for (int i = 0; i < 300; ++i)
        strangers.push_back(std::make_unique<EnetLink>("127.0.0.1", port));
    const auto pass = [&] {
        time += 0.001;
        server.Step();
        for (const auto& stranger : strangers)
            stranger->Take();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    };
    for (int i = 0; i < 200; ++i)
        pass();
    EnetLink player("127.0.0.1", port);
    for (int i = 0; i < 3000 && !player.IsReady(); ++i) {
        pass();
        player.Take();
    }
    ASSERT_TRUE(player.IsReady());
    player.Send(Pack(Message(RoomAsk::Hello, "3")));
    std::optional<std::string> answer;
    for (int i = 0; i < 1000 && !answer; ++i) {
        pass();
        answer = player.Take();
    }
    EXPECT_TRUE(answer);
}

}  // namespace
}  // namespace engine
