/*
 * Tests a room server with guests who send too much, stay silent or break the network protocol,
 * and checks that other players still get in and stay connected. In the first tests a Guest packs
 * a message into its link, steps the server at once and reads the answers from the same link. The
 * server takes its time from a field of the fixture, so whole minutes pass without waiting. The
 * later tests send real packets between loopback addresses, so they repeat small steps until
 * something arrives. CrowdTest sets whole EnetHost clients against the server, while EnetHostTest
 * connects hosts to each other without a room server.
 */
#include <chrono>
#include <enet/enet.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/rooms/EnetLink.h"
#include "engine/rooms/RoomLimits.h"
#include "engine/rooms/RoomMessages.h"
#include "engine/rooms/RoomServer.h"

namespace engine {
namespace {

// A device that can send any message.
class Guest {
public:
    // Sends nothing by itself, so a test can choose the first message, such as a Hello with
    // another version.
    Guest(RoomServer& server, std::unique_ptr<RoomLink> link) : server(server), link(std::move(link)) {}
    explicit Guest(RoomServer& server) : Guest(server, server.Connect()) {
        // The same version that AGameHearsWhyItIsRefused sets on the server, so this guest is let
        // in there and one with "2" is not.
        Say(Message(RoomAsk::Hello, "3"));
        Say(Message(RoomAsk::Lobby, "Custom"));
    }

    // Steps the server right after sending, so a test can read the answer with Hears or Listen
    // without a wait of its own.
    void Say(const Values& message) {
        link->Send(Pack(message));
        server.Step();
    }
    // Empties the link while it looks, so messages of other kinds are lost for later calls. The
    // kind is the first value of a message; bytes that can't be unpacked are skipped.
    bool Hears(RoomTell kind) {
        bool heard = false;
        while (const std::optional<std::string> bytes = link->Take())
            if (const auto message = Unpack(*bytes))
                heard |= *At<std::uint8_t>(*message, 0) == static_cast<std::uint8_t>(kind);
        return heard;
    }
    // Empties the link and counts its bytes, which shows how much the server has sent to this
    // guest since the last reading.
    std::size_t Listen() {
        std::size_t heard = 0;
        while (const std::optional<std::string> bytes = link->Take())
            heard += bytes->size();
        return heard;
    }
    // Throws away all waiting messages first. A test that also needs an answer must therefore call
    // Hears or Listen before this.
    bool IsCutOff() {
        Listen();
        return link->IsClosed();
    }

private:
    // Only a reference, so the server must outlive its guests. It does, as a member of the
    // fixture.
    RoomServer& server;
    std::unique_ptr<RoomLink> link;
};

// The largest message from `make` that a device can send.
Values Largest(const std::function<Values(int size)>& make, int most) {
    // Adds halved steps and keeps each one that Pack accepts. With `most` = 64 and a limit of 10,
    // the steps 64, 32 and 16 throw, 8 fits, 4 throws, 2 fits and 1 throws, which leaves 10. This
    // needs every size below a fitting one to fit too. The result can exceed `most`, because the
    // steps add up to nearly twice as much.
    int fits = 0;
    for (int step = most; step > 0; step /= 2)
        try {
            Pack(make(fits + step));
            fits += step;
        } catch (const Error&) {
        }
    return make(fits);
}

// Puts the number 1 into `levels` lists, one inside the other: Nested(2) is {{1}}.
Value Nested(int levels) { return levels == 0 ? Value(1) : Value(Values{Nested(levels - 1)}); }

// Packets take a moment to arrive, and longer on a busy machine. Repeats `step` until it succeeds, at most 10,000
// times.
bool Soon(const std::function<bool()>& step) {
    // The first try comes at once, and 1 ms of sleep follows each failure. Giving up therefore
    // takes at least ten seconds, plus the time that `step` itself needs.
    for (int i = 0; i < 10'000; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(1)))
        if (step())
            return true;
    return false;
}

// Sends any packets to a port, without a connection.
class Stranger {
public:
    explicit Stranger(std::uint16_t port, std::uint32_t address = htonl(INADDR_LOOPBACK))
        : place{.sin_family = AF_INET, .sin_port = htons(port)} {
        // The sender's port stays 0, so the system picks a free one and several strangers can
        // share an address.
        sockaddr_in own{.sin_family = AF_INET};
        own.sin_addr.s_addr = address;
        bind(out, reinterpret_cast<const sockaddr*>(&own), sizeof own);
        // The packets go to the loopback address in any case; `address` only chooses the sender.
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    }
    ~Stranger() { close(out); }
    void Send(const std::string& bytes) const {
        sendto(out, bytes.data(), bytes.size(), 0, reinterpret_cast<const sockaddr*>(&place), sizeof place);
    }

private:
    const int out = socket(AF_INET, SOCK_DGRAM, 0);
    sockaddr_in place;
};

// CrowdTest expects the server to report this packet through onRefused, with a reason that
// contains the word "older".
std::string OlderGamesCall() {
    std::string call(52, '\0');
    call[0] = '\x8f', call[1] = '\xff', call[4] = '\x82';
    return call;
}

class RoomServerTest : public testing::Test {
protected:
    // In seconds. It stands before the server, so it already has a value if the server asks for
    // the time while it is constructed.
    double time = 0;
    RoomServer server{[this] { return time; }};
};

// Each message is as large as Pack allows. Afterwards the server must either let the next guest in
// or have disconnected the sender. The test fails if the sender stays and the next guest gets no
// answer.
TEST_F(RoomServerTest, NoGuestsMessagesKeepTheNextGuestOut) {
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
        // Asked before IsCutOff, which would empty the link and lose the answer.
        const bool isIn = fair.Hears(RoomTell::Joined);
        EXPECT_TRUE(isIn || mean.IsCutOff()) << what;
        EXPECT_FALSE(fair.IsCutOff()) << what;
    }
}

// The player sends one order per frame for 3,000 frames, which is 50 seconds of play, and must
// stay. The breeder adds an object in each frame and takes none away, so he must go. The flood
// sends the same orders as the player, but all at one moment.
TEST_F(RoomServerTest, AGuestWhoFloodsTheRoomIsDisconnected) {
    const Values none, order{std::string(200, 'x')};
    Guest player(server), flood(server), breeder(server);
    player.Say(Message(RoomAsk::Create, "castle", 3, 0, none, none));
    flood.Say(Message(RoomAsk::Join, "castle"));
    breeder.Say(Message(RoomAsk::Join, "castle"));
    for (int i = 0; i < 3000; ++i) {
        time += 1 / 60.0;  // one frame; the battle is busy, and the player sends an order in every frame
        player.Say(Message(RoomAsk::Event, std::uint8_t{0}, order));
        if (!breeder.IsCutOff())
            breeder.Say(Message(RoomAsk::Born, i, "Archer", Vec3(), none));
    }
    EXPECT_FALSE(player.IsCutOff());
    EXPECT_TRUE(breeder.IsCutOff()) << "the room keeps his objects for players who join later";
    // The time stands still from here on, so any allowance that grows with time is not refilled.
    for (int i = 0; i < 3000 && !flood.IsCutOff(); ++i)
        flood.Say(Message(RoomAsk::Event, std::uint8_t{0}, order));
    EXPECT_TRUE(flood.IsCutOff());
}

// The server disconnects a guest whose messages would fill the other player's weak connection. Otherwise that player
// would lose the duel.
TEST_F(RoomServerTest, AGuestCannotFillAnothersWeakConnection) {
    // `eachSecond` is how many bytes the weak connection carries in a second, `patience` how many may wait to be sent.
    constexpr double eachSecond = 40'000, patience = 256'000;
    const Values none, nothing{std::string(4'000, 'x')};
    Guest player(server), mean(server);
    player.Say(Message(RoomAsk::Create, "castle", 2, 0, none, none));
    mean.Say(Message(RoomAsk::Join, "castle"));
    // A model of the weak connection: `waiting` is the number of bytes in its queue, and `most` is
    // the longest that the queue has been.
    double waiting = 0, most = 0;
    for (int i = 0; i < 600 && !mean.IsCutOff(); ++i) {
        // The first 70 messages come in one instant. Passed on in full, they alone would be
        // 280,000 bytes, more than `patience`. After that come 14 messages a second, about 56,000
        // bytes, while the connection carries only 40,000.
        if (i >= 70)
            time += 1 / 14.0;
        mean.Say(Message(RoomAsk::Event, std::uint8_t{0}, nothing));
        // Each step after the burst removes 40,000 / 14, about 2,857 bytes, but never goes below
        // zero. During the burst no time passes, so the factor is 0 and nothing drains. Then comes
        // what the player has just received.
        waiting = std::max(0.0, waiting - (i >= 70) * eachSecond / 14) + static_cast<double>(player.Listen());
        most = std::max(most, waiting);
    }
    EXPECT_LT(most, patience / 2);
}

// A player can't enter a room for a while if three opponents have waited for him in vain, for half a minute each.
TEST_F(RoomServerTest, APlayerWhoMissesHisBattlesCannotEnterRoomsForAWhile) {
    // The pass itself becomes the name, so a guest who returns over a new link with the same pass
    // is the same player.
    server.nameOf = [](const std::string& pass) { return pass; };
    const Values none;
    // The event by which a player shows that he has loaded the battle.
    const Values isReady = Message(RoomAsk::Event, std::uint8_t{2}, none);
    // Waits of 31 and 29 seconds lie on both sides of the half minute. A guest who waits for his
    // host counts even if he isn't ready himself, as in the first case. A host counts only if he
    // is ready, as the second and fourth cases show. In the last case the player comes to battle
    // 1, so he misses only battles 0 and 2.
    const struct {
        const char* what;
        bool isHost;
        double waits;  // seconds until the opponent leaves
        int comesTo;   // the one of the three battles (0 to 2) that the player loads; -1: none
        bool otherIsReady;
        bool mayEnter;
    } cases[] = {{"a host who never comes", true, 31, -1, false, false},
                 {"a guest who never comes", false, 31, -1, true, false},
                 {"a host for whom nobody waits", true, 29, -1, false, true},
                 {"a guest whose host is late", false, 31, -1, false, true},
                 {"a guest who was late once or twice", false, 31, 1, true, true}};
    // The text of a case is also the name of its player and its room, so no case inherits missed
    // battles from the one before, though all share one server.
    for (const auto& [what, isHost, waits, comesTo, otherIsReady, mayEnter] : cases) {
        const auto come = [&](const std::string& name) {
            auto guest = std::make_unique<Guest>(server);
            guest->Say(Message(RoomAsk::Pass, name));
            return guest;
        };
        for (int battle = 0; battle < 3; ++battle) {
            // The opponent has a new name in each battle, so the player lets down three different
            // people.
            const auto late = come(what), other = come(what + std::to_string(battle));
            (isHost ? late : other)->Say(Message(RoomAsk::Create, what, 2, 0, none, none));
            (isHost ? other : late)->Say(Message(RoomAsk::Join, what));
            if (otherIsReady)
                other->Say(isReady);
            if (battle == comesTo)
                late->Say(isReady);
            // No step runs meanwhile. The server sees the whole wait at once, when the opponent's
            // Leave arrives.
            time += waits;
            other->Say(Message(RoomAsk::Leave));
        }
        const auto back = come(what);
        back->Say(Message(RoomAsk::Create, what, 2, 0, none, none));
        // Hears also empties the link, so a Joined that is heard ten minutes later can't be this
        // one.
        EXPECT_EQ(back->Hears(RoomTell::Joined), mayEnter) << what;
        // He may have been let in, so he leaves to make the second Create start outside a room in
        // every case.
        back->Say(Message(RoomAsk::Leave));
        time += 600;
        back->Say(Message(RoomAsk::Create, what, 2, 0, none, none));
        EXPECT_TRUE(back->Hears(RoomTell::Joined)) << what << ", ten minutes later";
    }
}

// Some short messages make the server send a lot.
TEST_F(RoomServerTest, AGuestWhoMakesTheServerSendTooMuchIsDisconnected) {
    // These make the room costly to enter: 900 characters of properties, and then 60 objects with
    // 1,000 characters each. One short Join can so be answered with more than 60,000 bytes.
    const Values none, large{"p", std::string(900, 'x')}, shown{"p"}, birth{std::string(1'000, 'x')};
    Guest player(server), breeder(server);
    player.Say(Message(RoomAsk::Create, "castle", 4, 0, large, shown));
    breeder.Say(Message(RoomAsk::Join, "castle"));
    for (int i = 0; i < 60; ++i)
        breeder.Say(Message(RoomAsk::Born, i, "Archer", Vec3(), birth));
    // The cases below would prove little if the room had not taken all the objects.
    ASSERT_FALSE(breeder.IsCutOff());
    const struct {
        const char* what;
        std::vector<Values> words;
    } cases[] = {{"comes and goes", {Message(RoomAsk::Join, "castle"), Message(RoomAsk::Leave)}},
                 {"looks", {Message(RoomAsk::Lobby, "Custom")}}};
    for (const auto& [what, words] : cases) {
        Guest mean(server);
        std::size_t heard = 0;
        // One round per frame, for at most 1,000 / 60, about 17 seconds. Unlike in a burst, time
        // passes between the rounds.
        for (int i = 0; i < 1'000 && !mean.IsCutOff(); ++i) {
            time += 1 / 60.0;
            for (const Values& word : words)
                mean.Say(word);
            // Counted here because the loop condition calls IsCutOff, which would throw the bytes
            // away uncounted.
            heard += mean.Listen();
        }
        // 2u << 20 is 2 MiB, or 2,097,152 bytes. The server has to give up on the guest before it
        // has sent him that much.
        EXPECT_LT(heard, 2u << 20) << what;
        EXPECT_TRUE(mean.IsCutOff()) << what;
    }
    EXPECT_FALSE(player.IsCutOff());
}

TEST_F(RoomServerTest, AGameHearsWhyItIsRefused) {
    server.version = "3";
    std::string told;
    server.onRefused = [&](std::uint32_t, const std::string& why) { told = why; };
    // The older guest uses the constructor without a greeting, so that "2" is the first version he
    // names.
    Guest fits(server), older(server, server.Connect());
    older.Say(Message(RoomAsk::Hello, "2"));
    EXPECT_TRUE(older.Hears(RoomTell::Refused));
    EXPECT_TRUE(older.IsCutOff());
    EXPECT_NE(told, "");
    // Nothing has been read from this link yet, so the answer to the greeting in the constructor
    // is still waiting.
    EXPECT_TRUE(fits.Hears(RoomTell::Lobby));
}

TEST_F(RoomServerTest, SilentConnectionsDoNotKeepPlayersOut) {
    // Port 0 lets the system pick a free port, and Listen returns its number.
    const std::uint16_t port = server.Listen("127.0.0.1", 0);
    std::vector<std::unique_ptr<EnetLink>> strangers;
    for (int i = 0; i < 300; ++i)
        strangers.push_back(std::make_unique<EnetLink>("127.0.0.1", port));
    // Take is called for its effect, not its result: it is the only call the strangers' links get,
    // so their handshakes depend on it. The server's time moves by 1 ms, like the sleep, so its
    // time limits run at about the real pace.
    const auto pass = [&] {
        time += 0.001;
        server.Step();
        for (const auto& stranger : strangers)
            stranger->Take();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    };
    // Gives the 300 strangers time to take their places before the player calls.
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

// Guests from several addresses, who can break the rules of the network protocol.
class CrowdTest : public RoomServerTest {
protected:
    struct Home {
        std::shared_ptr<EnetHost> host;
        std::vector<std::shared_ptr<EnetHost::Peer>> guests;
    };
    // Calls the server from 127.0.0.`address` and gives the handshakes 100 steps to finish. The
    // reference stays valid when later calls add homes, because push_back moves no elements of a
    // deque; with a vector it would dangle.
    Home& Call(int address, int guests) {
        homes.push_back({EnetHost::Listen("127.0.0." + std::to_string(address), 0), {}});
        for (int i = 0; i < guests; ++i)
            homes.back().guests.push_back(homes.back().host->Call(htonl(INADDR_LOOPBACK), port));
        Pass(100);
        return homes.back();
    }
    void Step() {
        time += 0.001;
        server.Step();
        for (const Home& home : homes)
            home.host->Service();
    }
    void Pass(int times) {
        for (int i = 0; i < times; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(1)))
            Step();
    }
    // Only hands the messages to the host. Step or Pass must follow, so that they travel and get
    // answered.
    static void Greet(const Home& home) {
        for (const auto& guest : home.guests)
            home.host->Send(*guest, Pack(Message(RoomAsk::Hello, "3")), true);
    }
    // The home needs at least one guest, as only the first is checked. The comma runs a step for
    // both sides before each look at what has arrived.
    bool IsAnswered(const Home& player) {
        Greet(player);
        return Soon([&] { return Step(), !player.guests[0]->arrived.empty(); });
    }

    const std::uint16_t port = server.Listen("127.0.0.1", 0);
    std::deque<Home> homes;
};

// Games up to 1.1.0 send no checksum.
TEST_F(CrowdTest, RefusingAnOlderGameIsLogged) {
    std::vector<std::string> told;
    server.onRefused = [&](std::uint32_t, const std::string& why) { told.push_back(why); };
    const Stranger older(port);
    // Sent in addition to the call, but it must not be reported: the test expects exactly one
    // entry.
    older.Send("x");
    older.Send(OlderGamesCall());
    ASSERT_TRUE(Soon([&] { return server.Step(), !told.empty(); }));
    EXPECT_EQ(told.size(), 1);
    EXPECT_NE(told[0].find("older"), std::string::npos) << told[0];
}

// A packet that asks for a connection may have a forged sender, who never answers. Such packets must not keep real
// players out.
TEST_F(CrowdTest, CallsFromForgedAddressesKeepNobodyOut) {
    // 20 addresses with 60 calls each make 1,200 calls.
    constexpr int guests = 60;
    std::vector<std::shared_ptr<EnetHost>> flood;
    for (int address = 30; address < 50; ++address) {
        flood.push_back(EnetHost::Listen("127.0.0." + std::to_string(address), 0));
        for (int i = 0; i < guests; ++i)
            flood.back()->Call(htonl(INADDR_LOOPBACK), port);
        // Flush sends the calls, but these hosts never run Service. The server's answers stay
        // unread, as they would with a forged sender.
        flood.back()->Flush();
        server.Step();
    }
    const Home& player = Call(2, 1);
    EXPECT_TRUE(IsAnswered(player));
}

// The first message is lost forever, so all others have to wait for it.
TEST_F(CrowdTest, MessagesThatWaitForALostOneDoNotFillTheMemory) {
    // The first case sends few large messages, 3,000,000 bytes in all, and the second sends many
    // tiny ones, 5,000 bytes in all. A limit on bytes alone would hardly notice the second.
    const struct { std::size_t messages, bytes; } cases[] = {{50, 60'000}, {5'000, 1}};
    for (const auto& [messages, bytes] : cases) {
        const Home& home = Call(static_cast<int>(2 + homes.size()), 1);
        EnetHost::Peer& guest = *home.guests[0];
        ASSERT_TRUE(guest.ready);
        // Skips a number in ENet's sequence for channel 0. The server then waits for a message
        // that is never sent, and may not deliver the later ones before it.
        ++guest.peer->channels[0].outgoingReliableSequenceNumber;
        for (std::size_t i = 0; i < messages; ++i)
            home.host->Send(guest, std::string(bytes, 'x'), true);
        Pass(500);
        // Without a closed connection or unconfirmed bytes, the server would have accepted every
        // message and would have to store them all.
        EXPECT_TRUE(guest.closed || guest.peer->reliableDataInTransit > 0) << "all " << messages << " are kept";
    }
}

TEST_F(CrowdTest, IdleConnectionsMakeRoomForPlayers) {
    // 18 addresses with 60 connections each make 1,080 guests, who say Hello and then nothing
    // more.
    for (int address = 2; address < 20; ++address)
        Greet(Call(address, 60));
    // The greetings of the last home still have to travel; those of the others did so during the
    // next Call.
    Pass(100);
    const Home& player = Call(20, 1);
    Pass(300);
    EXPECT_TRUE(IsAnswered(player));
}

// The player connects first and stays silent while 100 connections from one other address arrive.
// If the server needs room, it must not take his place.
TEST_F(CrowdTest, AnAddressWithManyCallsPushesOutNoOtherPlayer) {
    const Home& player = Call(2, 1);
    Call(3, 100);
    EXPECT_TRUE(IsAnswered(player));
}

TEST_F(CrowdTest, AFloodDoesNotDelayOtherPackets) {
    const Stranger flood(port);
    std::uint32_t heard = 0, sent = INADDR_LOOPBACK;
    server.onRefused = [&](std::uint32_t address, const std::string&) { heard = ntohl(address); };
    EXPECT_TRUE(Soon([&] {
        for (int i = 0; i < 400; ++i)
            flood.Send("x");
        // Each round calls from a new address after 400 other packets. `heard == sent` therefore
        // holds only if a single step of the server got through to the call of the same round, not
        // to an earlier one.
        Stranger(port, htonl(++sent)).Send(OlderGamesCall());
        server.Step();
        return heard == sent;
    }));
}

// `door` is the side that listens. The entries of `homes` and `callers` with the same index belong
// to the same Call.
class EnetHostTest : public testing::Test {
protected:
    // Serves both ends in turn until the caller is ready and the door has accepted him. After
    // 1,000 tries it gives up and may return null, so the tests check the result.
    std::unique_ptr<RoomLink> Call(int address) {
        homes.push_back(EnetHost::Listen("127.0.0." + std::to_string(address), 0));
        callers.push_back(homes.back()->Call(htonl(INADDR_LOOPBACK), door->Port()));
        std::unique_ptr<RoomLink> guest;
        for (int i = 0; i < 1'000 && !(callers.back()->ready && guest); ++i) {
            homes.back()->Service();
            door->Service();
            // Accept is asked only while there is no guest, so its next result can't replace the
            // one already held.
            guest = guest ? std::move(guest) : door->Accept();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
        return guest;
    }

    const std::shared_ptr<EnetHost> door = EnetHost::Listen("127.0.0.1", 0);
    std::vector<std::shared_ptr<EnetHost>> homes;
    std::vector<std::shared_ptr<EnetHost::Peer>> callers;
};

// A third computer can forge packets with a player's address, but doesn't know the number of the player's connection.
TEST_F(EnetHostTest, AForgedPacketCannotEndAConnection) {
    const std::unique_ptr<RoomLink> guest = Call(2), other = Call(2);
    ASSERT_TRUE(guest && other);
    // Only the numbers of these two connections matter, so nobody has to answer the calls.
    const auto next = homes[0]->Call(htonl(INADDR_LOOPBACK), door->Port());
    const auto last = homes[0]->Call(htonl(INADDR_LOOPBACK), door->Port());
    EXPECT_NE(last->peer->connectID, next->peer->connectID + 1) << "anybody can guess it";
    // The forged packet goes first and the real one second. When the real one has ended its
    // connection, the forged one has had its chance too.
    for (const bool isHers : {false, true}) {
        _ENetPeer& caller = *callers[isHers]->peer;
        // Adds 1 for the forged packet and 0 for the real one.
        caller.connectID += !isHers;
        // ENet sends this at once and waits for no answer, so the caller's host needs no further
        // Service.
        enet_peer_disconnect_now(&caller, 0);
    }
    EXPECT_TRUE(Soon([&] { return door->Service(), other->IsClosed(); }));
    EXPECT_FALSE(guest->IsClosed());
}

// The work for each guest must not grow with the number of guests.
TEST_F(EnetHostTest, ReadingFromOneGuestDoesNotServeOthers) {
    const std::unique_ptr<RoomLink> guest = Call(2);
    ASSERT_TRUE(guest);
    homes[0]->Send(*callers[0], "x", true);
    homes[0]->Flush();
    // The packet should already lie at the door's socket, so that Take would find it if it read
    // from the network itself.
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(guest->Take());
    EXPECT_TRUE(Soon([&] { return door->Service(), guest->Take().has_value(); }));
}

// The server repeats each message until the guest confirms it, so a guest who never does costs too much.
TEST_F(EnetHostTest, AGuestWhoConfirmsNoMessagesIsDisconnected) {
    const std::unique_ptr<RoomLink> deaf = Call(2), isAwayForAMoment = Call(3);
    ASSERT_TRUE(deaf && isAwayForAMoment);
    // The guests' hosts are no longer served, so neither guest confirms anything. The deaf one
    // gets one message more than RoomLimits::unconfirmed, the other one at most 1,000.
    for (std::size_t i = 0; i <= RoomLimits::unconfirmed; ++i) {
        deaf->Send("x");
        if (i < 1'000)
            isAwayForAMoment->Send("x");
    }
    EXPECT_TRUE(Soon([&] { return door->Service(), deaf->IsClosed(); }));
    EXPECT_FALSE(isAwayForAMoment->IsClosed());
}

}  // namespace
}  // namespace engine
