#pragma once

#include <algorithm>
#include <cmath>
#include <functional>
#include <gtest/gtest.h>
#include <optional>
#include <string>
#include <string_view>

#include "app/Classes.h"
#include "engine/core/App.h"
#include "engine/data/TempFolder.h"
#include "engine/match/RoomClient.h"
#include "engine/web/Web.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/QNGC.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Saves.h"
#include "game/flow/net/PhotonManager.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/StartedGame.h"

namespace game {

// Two people, Greta and Falk, each with a game of his own, and the services that both reach.
class TwoPlayers : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    explicit TwoPlayers(float step = 1 / 60.0f) : step(step) {}

    struct Device {
        Device(std::optional<services::LocalServices>& services, float step)
            : stage({.scene = "Start", .step = step}, [&services] { Join(engine::App::Get(), *services); }) {}
        void In() const { stage.app->TakeTurn(); }
        std::string TextOf(std::string_view end) const {
            In();
            return framework::StartedGame::TextOf(stage, end);
        }
        bool Fights() const {
            In();
            return BattleManager::IsRunning();
        }
        engine::Stage stage;
    };

    void SetUp() override {
        ASSERT_TRUE(Until([this] {
            return std::ranges::all_of(both, [](Device* device) {
                device->In();
                return engine::Scenes::Get().Named("MenuScene") != nullptr;
            });
        }));
        for (Device* device : both) {
            device->In();
            framework::QNGC::Feature<framework::GameServerFeature>()->PlayerCore.RegisterPlayer(
                device == &here ? "Greta" : "Falk", nullptr, device == &here ? "de" : "no");
        }
        ASSERT_TRUE(Until([this] {
            return std::ranges::all_of(both, [](Device* device) {
                device->In();
                return PhotonManager::Get().InLobby();
            });
        }));
        Wait(1);
        for (Device* device : both) {
            device->In();
            Saves::Get().PutInt("tutorial_arena_number", 99);
            Saves::Get().PutArray("slots_units0", {101, 111});
        }
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            time += step;
            for (Device* device : both)
                device->stage.Frames();
        }
    }
    void Wait(float seconds) { Frames(static_cast<int>(std::ceil(seconds / step))); }
    bool Until(const std::function<bool()>& condition, float seconds = 30) {
        for (const double end = time + seconds; time < end && !condition();)
            Frames(1);
        return condition();
    }
    void Tap(Device& device, std::string_view path) {
        device.In();
        engine::Finger(*device.stage.app).Tap(path);
        Wait(0.5f);
    }

    // The program that answers both ends, and one that begins later remembers what it knew.
    void StopServices() {
        for (Device* device : both) {
            device->In();
            services::Join(engine::App::Get());
            engine::Web::Get().local = nullptr;
            engine::RoomClient::Get().local = nullptr;
        }
        services.reset();
    }
    void BeginServices() {
        services.emplace([this] { return time; }, folder.Path());
        for (Device* device : both) {
            device->In();
            Join(engine::App::Get(), *services);
        }
    }

    const float step;             // seconds a frame
    double time = 1'900'000'000;  // as on both devices
    const engine::TempFolder folder;
    std::optional<services::LocalServices> services{std::in_place, [this] { return time; }, folder.Path()};
    Device here{services, step}, there{services, step};
    Device* const both[2]{&here, &there};
};

}  // namespace game
