/*
 * Lets two phones, each a Stage with its own app and RoomClient, meet in the rooms of one
 * RoomServer. The server reads a clock that the fixture moves, so delays and waiting times pass in
 * simulated frames. A phone writes what its client reports into a log of short lines, and the
 * tests compare these lines after a few frames. Before a client or an object is used, the app it
 * belongs to has to be made current, which In and Seen do.
 */
#include <chrono>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/match/RoomClient.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/PhoneScript.h"
#include "engine/rooms/RoomLink.h"
#include "engine/rooms/RoomServer.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

using Lines = std::vector<std::string>;

// Notes the order in which its hooks run. OnRoomBorn reads the first value without a check, so
// whoever spawns an Archer must pass an int first.
class Archer : public Component, public RoomBorn {
public:
    void OnEnable() override { hooks += "awake "; }
    void OnStart() override { hooks += "start "; }
    void OnRoomBorn(RoomView& view) override { hooks += "born:" + std::to_string(*At<int>(view.Data(), 0)) + " "; }

    std::string hooks;
};

// A player's phone, which writes down the events from the rooms.
class Phone {
public:
    // In comes first, because it makes this phone's app current and so picks the client that the
    // listeners are tied to. They capture this, so a Phone must stay where it was built.
    explicit Phone(RoomServer& server) {
        RoomClient& rooms = In();
        rooms.local = &server;
        // Keeps the subscription in the phone, so the listener lasts as long as the log it writes
        // to.
        const auto hear = [this](auto& event, auto line) { subscriptions.push_back(event.Subscribe(line)); };
        const auto note = [this](const char* what) { return [this, what] { log.emplace_back(what); }; };
        hear(rooms.onConnected, note("connected"));
        hear(rooms.onLobby, note("lobby"));
        hear(rooms.onJoined, note("joined"));
        hear(rooms.onLeft, note("left"));
        hear(rooms.onMaster, note("master"));
        hear(rooms.onDisconnected, [this](const std::string& why) { log.push_back("lost: " + why); });
        // The reason is written as its number, as in "failed 5".
        hear(rooms.onFailed, [this](RoomRequest, RoomFailure why, const std::string&) {
            log.push_back("failed " + std::to_string(static_cast<int>(why)));
        });
        // A line such as "+castle 1/2 of 1" means that one of two players is inside and the lobby
        // sees one property. A minus in front marks a room that is no longer listed.
        hear(rooms.onRooms, [this](const std::vector<RoomInfo>& changed) {
            for (const RoomInfo& room : changed)
                log.push_back((room.removed ? "-" : "+") + room.name + " " + std::to_string(room.players) + "/" +
                              std::to_string(room.maxPlayers) + " of " + std::to_string(room.properties.size()));
        });
        hear(rooms.onPlayerEntered, [this](const RoomPlayer& player) { log.push_back("+" + player.nickname); });
        hear(rooms.onPlayerLeft, [this](const RoomPlayer& player) { log.push_back("-" + player.nickname); });
        // The word "whole" appears just when both values arrive with their types and contents
        // intact.
        hear(rooms.onEvent, [this](std::uint8_t code, const Values& data, int sender) {
            log.push_back("event " + std::to_string(code) + " from " + std::to_string(sender) +
                          (data == Values{7, "x"} ? " whole" : ""));
        });
        // Serves both the phone that spawns and the phone that gets the copy. The object is made
        // inactive, so that its components are complete before OnEnable runs. An unknown name
        // gives null.
        rooms.copyTemplate = [](std::string_view name, Vec3 place) -> Object* {
            if (name != "Archer")
                return nullptr;
            Object* archer = NewObject("Archer", nullptr, false);
            archer->SetPosition(place);
            archer->Add<Archer>();
            archer->Add<RoomView>()->sendsPosition = true;
            return archer;
        };
    }

    RoomClient& In() {
        stage.app->MakeCurrent();
        return RoomClient::Get();
    }
    // Empties the log as it reads it, so a check sees just what was told since the last one.
    Lines Heard() { return std::exchange(log, {}); }
    Object* Seen() {
        stage.app->MakeCurrent();
        return Scenes::Get().FindObject("Archer");
    }

    // Declared before the log and the subscriptions, so it is destroyed after them and the app
    // outlives the listeners.
    Stage stage;

private:
    Lines log;
    std::vector<Subscription> subscriptions;
};

class RoomsTest : public testing::Test {
protected:
    // One step moves the server's clock by a sixtieth of a second and then runs a frame on each
    // phone, here before there. Either phone's app may be current afterwards.
    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            time += 1 / 60.0;
            here.stage.Frames();
            there.stage.Frames();
        }
    }
    // Connecting and joining the lobby are separate requests, and the frames between them let the
    // first be answered. The name and properties are set before connecting.
    void IntoTheLobby(Phone& phone, const std::string& name, const std::string& version = "3") {
        phone.In().SetMe(name, {{"pd", Values{name, 1}}});
        EXPECT_TRUE(phone.In().Connect("local://rooms", version));
        Frames(2);
        EXPECT_TRUE(phone.In().JoinLobby("Custom"));
        Frames(2);
    }
    // Ada creates the room and becomes player 1 and master; Bo becomes player 2. Both logs are
    // emptied, so a test starts with silence.
    void IntoARoom() {
        IntoTheLobby(here, "Ada");
        IntoTheLobby(there, "Bo");
        here.In().Create("castle", {.properties = {{"gm", std::uint8_t{2}}, {"rs", 5}}, .shownInLobby = {"gm"}});
        Frames(2);
        there.In().Join("castle");
        Frames(3);
        here.Heard();
        there.Heard();
    }

    // The order matters: the server reads the time and the phones point to the server, so each is
    // built after what it uses and destroyed before it.
    double time = 0;
    RoomServer server{[this] { return time; }};
    Phone here{server}, there{server};
};

TEST_F(RoomsTest, TwoPlayersMeetAndPart) {
    EXPECT_FALSE(here.In().JoinLobby("Custom")) << "nobody is connected yet";
    IntoTheLobby(here, "Ada");
    IntoTheLobby(there, "Bo");
    EXPECT_EQ(here.Heard(), (Lines{"connected", "lobby"}));
    there.Heard();
    EXPECT_TRUE(
        here.In().Create("castle", {.properties = {{"gm", std::uint8_t{2}}, {"rs", 5}}, .shownInLobby = {"gm"}}));
    Frames(2);
    EXPECT_EQ(here.Heard(), Lines{"joined"});
    // The room has two properties, but only "gm" is shown in the lobby, hence "of 1".
    EXPECT_EQ(there.Heard(), Lines{"+castle 1/2 of 1"});

    // No room has the value 9, so this request is sent and fails later with an event. The second
    // call is refused at once with false and leaves no line in the log.
    EXPECT_TRUE(there.In().JoinRandom({{"gm", std::uint8_t{9}}}));
    EXPECT_FALSE(there.In().Join("castle")) << "one request at a time";
    Frames(2);
    EXPECT_EQ(there.Heard(), Lines{"failed 5"});
    EXPECT_TRUE(there.In().JoinRandom({{"gm", std::uint8_t{2}}}));
    Frames(3);
    EXPECT_EQ(there.Heard(), Lines{"joined"});
    EXPECT_EQ(here.Heard(), Lines{"+Bo"});
    for (Phone* phone : {&here, &there}) {
        const RoomClient& rooms = phone->In();
        ASSERT_EQ(rooms.Players().size(), 2u);
        EXPECT_EQ(rooms.Players()[0].nickname, "Ada");
        EXPECT_EQ(rooms.Players()[1].properties.at("pd"), Value(Values{"Bo", 1}));
        EXPECT_EQ(rooms.Room().properties.at("rs"), Value(5));
        EXPECT_EQ(rooms.Master(), 1);
    }

    // Player 2 is not the master and may not kick; player 1 may.
    EXPECT_FALSE(there.In().Kick(1));
    EXPECT_TRUE(here.In().Kick(2));
    Frames(2);
    // A kicked player is still connected but no longer in a lobby, so Bo has to join one again
    // before rooms are listed.
    EXPECT_EQ(there.Heard(), (Lines{"left", "connected"}));
    EXPECT_EQ(here.Heard(), Lines{"-Bo"});
    there.In().JoinLobby("Custom");
    Frames(2);
    there.In().Join("castle");
    Frames(2);
    EXPECT_EQ(there.Heard(), (Lines{"lobby", "+castle 2/2 of 1", "failed 3"})) << "the slot stays closed for 2 s";
    // 120 frames are 2 s on the server's clock. Until then, the closed slot counts as a player and
    // the room looks full with 2/2.
    Frames(120);
    there.In().Join("castle");
    Frames(2);
    EXPECT_EQ(there.Heard(), (Lines{"+castle 1/2 of 1", "joined"}));
    // When the master leaves, the player who stays takes over the role.
    here.In().Leave();
    Frames(2);
    EXPECT_EQ(there.Heard(), (Lines{"-Ada", "master"}));
}

TEST_F(RoomsTest, RoomsOfOtherVersionsOfTheGameAreNotListed) {
    IntoTheLobby(here, "Ada");
    IntoTheLobby(there, "Bo", "4");
    here.Heard();
    there.Heard();
    // Without a name, the server chooses one, here "Room 1".
    here.In().Create("", {});
    Frames(2);
    EXPECT_FALSE(here.In().Room().name.empty());
    EXPECT_EQ(there.Heard(), Lines{}) << "another version of the game";
    there.In().Disconnect();
    IntoTheLobby(there, "Bo");
    EXPECT_EQ(there.Heard(), (Lines{"connected", "lobby", "+Room 1 1/2 of 0"}));
    // A hidden room is reported to the lobby as removed, although its player is still inside.
    here.In().Show(false, true);
    Frames(2);
    EXPECT_EQ(there.Heard(), Lines{"-Room 1 1/2 of 0"});
}

TEST_F(RoomsTest, EventsComeInOrderAndWaitWhileHeld) {
    IntoARoom();
    // Set after the room is joined, as 0.1 s is 6 frames and IntoARoom waits for just 2 or 3 at a
    // time.
    server.delay = 0.1;
    there.In().Hold(true);
    here.In().Send(1, {7, "x"});
    here.In().Send(2);
    // 20 frames are 0.33 s, well over the delay, so the silence comes from holding and not from
    // the way.
    Frames(20);
    EXPECT_EQ(there.Heard(), Lines{});
    here.In().Leave();
    Frames(20);
    EXPECT_EQ(there.Heard(), (Lines{"-Ada", "master"})) << "told at once";
    // The held events are told in the order they were sent, and still name player 1, who has left
    // by now.
    there.In().Hold(false);
    Frames();
    EXPECT_EQ(there.Heard(), (Lines{"event 1 from 1 whole", "event 2 from 1"}));
}

TEST_F(RoomsTest, ObjectsAreCopiedToTheOtherDeviceAndFollowed) {
    IntoARoom();
    Object* archer = here.In().Spawn("Archer", {1, 2, 0}, {42});
    ASSERT_TRUE(archer);
    // Spawn wakes the object and hands it its data before it returns. OnStart comes with a later
    // frame, which is why the copy below has "start" as its last hook.
    EXPECT_EQ(archer->Get<Archer>()->hooks, "awake born:42 ");
    // The template gives null for this name, and so does Spawn.
    EXPECT_EQ(here.In().Spawn("Dragon", {}, {}), nullptr);
    Frames(2);
    Object* copy = there.Seen();
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->Get<Archer>()->hooks, "awake born:42 start ");
    RoomView& view = *copy->Get<RoomView>();
    EXPECT_FALSE(view.IsMine());
    EXPECT_EQ(view.OwnerNumber(), 1);

    Lines calls;
    const Subscription ear = view.On("hit").Subscribe([&](const Values& arguments, int sender) {
        calls.push_back(std::to_string(*At<int>(arguments, 0)) + " by " + std::to_string(sender));
    });
    // Seen made the other phone's app current, so this one has to be chosen again before its
    // objects are used.
    here.stage.app->MakeCurrent();
    archer->Get<RoomView>()->Call("hit", {3});
    // A call without a listener must do no harm to the calls and moves around it.
    archer->Get<RoomView>()->Call("nobody listens", {});
    archer->SetPosition({2, 2, 0});
    // Stops at the first frame in which the copy has moved. Running a fixed number could miss the
    // middle of the way, where x is between 1 and 2.
    for (int i = 0; i < 9 && copy->Position().x == 1; ++i)
        Frames();
    EXPECT_EQ(calls, Lines{"3 by 1"});
    EXPECT_GT(copy->Position().x, 1);
    EXPECT_LT(copy->Position().x, 2) << "it glides there";
    Frames(12);
    EXPECT_EQ(copy->Position().x, 2);
    // A way of 48 units is not glided over: the copy is exactly there within 8 frames.
    archer->SetPosition({50, 2, 0});
    Frames(8);
    EXPECT_EQ(copy->Position().x, 50) << "and jumps over long ways";

    there.In().Destroy(view);
    Frames(2);
    EXPECT_TRUE(there.Seen()) << "only the owner may";
    here.In().Destroy(*archer->Get<RoomView>());
    Frames(3);
    EXPECT_FALSE(there.Seen());
}

TEST_F(RoomsTest, OtherProcessesReachTheSameRooms) {
    // Port 0 lets the system choose a free one, and Listen returns it for the second address and
    // for the client.
    const std::uint16_t port = server.Listen("127.0.0.1", 0);
    server.Listen("127.0.0.2", port);
    const std::string address = "127.0.0.1:" + std::to_string(port);
    // Real sockets need real time, so each try runs a frame and then sleeps for a millisecond. The
    // condition is asked before the frame, so nothing more runs once it holds.
    const auto until = [&](auto condition) {
        bool holds = false;
        for (int i = 0; i < 10'000 && !(holds = condition()); ++i) {
            Frames();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(holds);
    };
    there.stage.app->MakeCurrent();
    RoomClient& far = there.In();
    ASSERT_TRUE(far.Connect(address, "3"));
    until([&] { return far.State() == RoomState::Connected; });
    far.JoinLobby("Custom");
    IntoTheLobby(here, "Ada");
    here.In().Create("castle", {});
    // The room must exist before the other phone asks for a random one.
    until([&] { return far.State() == RoomState::InLobby && here.In().State() == RoomState::InRoom; });
    far.JoinRandom({});
    until([&] { return far.State() == RoomState::InRoom; });
    here.In().Spawn("Archer", {}, {1});
    here.In().Send(1, {7, "x"});
    Lines heard;
    // Heard empties the log with each try, so the event may come with other lines or alone; as the
    // last line it is found either way.
    until([&] { return !(heard = there.Heard()).empty() && heard.back().starts_with("event"); });
    EXPECT_EQ(heard.back(), "event 1 from 1 whole");
    // The archer was spawned before the event was sent, so once the event is here, the copy must
    // be too.
    ASSERT_TRUE(there.Seen());
    here.Seen()->SetPosition({3, 0, 0});
    until([&] { return there.Seen()->Position().x == 3; });
    // The phone sleeps for 10 s and notices the loss in its first frame afterwards. The other
    // player learns of it from the server, which may take more frames.
    there.stage.Away(Seconds(10));
    there.stage.Frames();
    EXPECT_EQ(far.State(), RoomState::Offline) << "it need not wait to see that";
    here.Heard();
    until([&] { return here.In().Players().size() == 1; });
}

TEST_F(RoomsTest, ALostConnectionIsReportedAndNonsenseEndsIt) {
    IntoARoom();
    PhoneScript().Next("device/network", false);
    here.In();
    PhoneScript().Next("device/network", false);
    Frames(2);
    EXPECT_EQ(here.Heard(), Lines{"lost: there is no network"});
    EXPECT_EQ(here.In().State(), RoomState::Offline);

    // A bare link without a client, so that any bytes can be sent. Step lets the server read them
    // without a frame on the phones. It answers with a reason first and then closes the link.
    const std::unique_ptr<RoomLink> stranger = server.Connect();
    stranger->Send("\x07nonsense");
    server.Step();
    EXPECT_TRUE(stranger->Take()) << "why";
    EXPECT_TRUE(stranger->IsClosed());
    there.Heard();
    // Ada connects anew to the same server, which shows that it outlived both the lost connection
    // and the nonsense.
    IntoTheLobby(here, "Ada");
    EXPECT_EQ(here.Heard(), (Lines{"connected", "lobby"})) << "the others go on";
}

}  // namespace
}  // namespace engine
