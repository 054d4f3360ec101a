/*
 * Runs two copies of the game in one process against one shared room server, so that a test can
 * play a match between them and compare what they show. Each device has a stage of its own, while
 * the game's singletons answer for the app that is current, so a device's accessors call In()
 * before they ask anything. The fixture moves one clock and both stages together, and Meet() leads
 * the pair from the lobby into a running battle.
 */
#pragma once

#include <deque>
#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <utility>

#include "app/Classes.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/rooms/RoomServer.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameOverController.h"
#include "game/battle/Member.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/P.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/players/PlayerController.h"
#include "game/progress/Saves.h"
#include "game/start/LoadGameData.h"
#include "game/start/LoaderController.h"
#include "game/units/Effect.h"
#include "game/units/MapObject.h"
#include "game/units/worker/Worker.h"
#include "tests/stage/Stage.h"

namespace game {

inline constexpr int fighter = 101, archer = 111;

class Device {
public:
    // The room client is pointed at the shared server before PhotonManager is initialized, so that
    // it never starts without one. In() comes first because the other device's app may be the
    // current one.
    explicit Device(engine::RoomServer& server) {
        In().local = &server;
        engine::NewObject("Loaders")->Add<LoaderController>();
        Saves::Get().PutArray("slots_units0", {fighter, archer, 121, 131});
        PhotonManager::Get().Initialize();
    }

    // The app stays current after the call: a later Get() of any game singleton speaks to this
    // device until another app is made current.
    engine::RoomClient& In() {
        stage.app->MakeCurrent();
        return engine::RoomClient::Get();
    }
    PlayerController& Player(int id) {
        In();
        return *BattleManager::Players()[static_cast<std::size_t>(id)]->PlayerController;
    }
    int Me() {
        In();
        return BattleManager::ThisPlayer()->Id;
    }
    BattleState State() {
        In();
        return BattleManager::BattleState();
    }
    GameOverState Result() {
        In();
        return GameOverController::Get().State();
    }
    // The players' units and houses, by owner and number.
    std::map<std::pair<int, int>, const MapObject*> Objects() {
        In();
        // The key is owner and spawn number, so the maps of two devices can be compared entry by
        // entry. Of two objects with the same key, the one visited last stays.
        std::map<std::pair<int, int>, const MapObject*> all;
        for (const auto& player : BattleManager::Players())
            for (const NameAndMapObject& kind : player->PlayerController->SpawnObjects())
                for (const MapObject* object : kind.MapObjects)
                    all[{object->PlayerId, object->spawnId}] = object;
        return all;
    }

    // The comma registers the classes first and then yields the options, so registration is done
    // before the stage is constructed.
    engine::Stage stage{(app::RegisterClasses(), engine::AppOptions()), LoadGameData};
};

class TwoDevices : public testing::Test {
protected:
    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            time += 1 / 60.0;
            here.stage.Frames();
            there.stage.Frames();
        }
    }
    // Checks before each frame, so a condition that already holds costs no time, and once more
    // after the last frame. The seconds are game time: 30 of them are at most 1800 frames.
    bool Until(const std::function<bool()>& condition, float seconds = 30) {
        for (int i = 0; i < static_cast<int>(seconds * 60); ++i) {
            if (condition())
                return true;
            Frames();
        }
        return condition();
    }
    void Meet() {
        Launch(CastleConfigType::Arena, P::Get().castlesConfig->Arenas.front());
        ASSERT_TRUE(
            Until([&] { return here.State() == BattleState::Running && there.State() == BattleState::Running; }));
        Frames(60);
    }
    void Launch(CastleConfigType type, const MetaCastle& castle) {
        const auto ready = [](Device& device) {
            device.In();
            return PhotonManager::Get().InLobby();
        };
        ASSERT_TRUE(Until([&] { return ready(here) && ready(there); }));
        here.In();
        PhotonManager::Get().CreateRoom(GameMode::QuickPvP, type, castle, "castle", true, {}, {});
        // Gives the new room a few frames to reach the server. If the second device asked too
        // early, it could find no room and open its own.
        Frames(3);
        there.In();
        PhotonManager::Get().JoinRandomOrCreate(GameMode::QuickPvP, type, castle, true, {}, {}, {});
        ASSERT_TRUE(Until([&] { return here.In().Players().size() == 2 && there.In().Players().size() == 2; }));
        for (Device* device : {&here, &there}) {
            device->In();
            PhotonManager::Get().LaunchGame();
        }
    }

    // Moves the player's worker to a place, and waits until both devices show him there. The other device then believes
    // that he can build there.
    void SendWorker(Device& device, engine::Vec3 place) {
        const int player = device.Me();
        const auto workerOf = [player](Device& of) {
            return of.Player(player).FindListObjectsByName("Worker")->FirstMapObject<Worker>();
        };
        // The condition runs once per frame, so the worker is put back on the place each time and
        // can't wander off while the other device catches up.
        ASSERT_TRUE(Until([&] {
            workerOf(device)->SetPos(place);
            return engine::Distance(workerOf(here)->Position(), place) < 3 &&
                   engine::Distance(workerOf(there)->Position(), place) < 3;
        }));
    }

    // A deque doesn't move its elements when more are appended, so the address of a model stays
    // good.
    std::deque<EffectModel> models;
    double time = 0;
    // The order of these members matters: the server reads the time, and the devices point to the
    // server. They are destroyed in reverse, so the devices go before the server that they use.
    engine::RoomServer server{[this] { return time; }};
    Device here{server}, there{server};
};

}  // namespace game
