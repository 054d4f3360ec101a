#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/common/Singleton.h"

namespace engine {
class Referable;
}

namespace framework {
class ClansFeature;
class CoreDefaultsFeature;
class LocalizationFeature;
class PVPArenaFeature;
class ScreensFeature;
}  // namespace framework

namespace game {
class AiConfig;
class ArenaConfig;
class CastlesConfig;
class Config;
class UpgradeWorker;

// What the whole game reaches: its configuration, its long-lived managers, and a few small helpers.
// Each area adds what it owns, and fills it when the game starts.
class P : public Singleton<P> {
public:
    static constexpr float Width = 2668, Height = 1500;  // the screen that the game was drawn for
    static constexpr float DefAspect = Width / Height;
    static constexpr int MaxCountAttackTarget = 99;  // with so many attackers an object is no new target any more

    static float DeltaAspect();  // above 1: the screen is wider than that

    std::shared_ptr<const Config> config;
    std::shared_ptr<const CastlesConfig> castlesConfig;
    std::shared_ptr<const game::AiConfig> AiConfig;
    std::shared_ptr<const ArenaConfig> arenaConfig;
    std::shared_ptr<UpgradeWorker> MenuUpgradeWorker;  // the player's own

    engine::Vec2 sizeWorldFogCanvas{164, 164};
    std::vector<std::string> playerNicknames;
    std::int64_t FirstStartTime = 0;  // Unix seconds; 0 while no server has told the time

    // Features of the framework; none where it has not started.
    framework::LocalizationFeature* Localization() const;  // the languages; the texts are in engine::TextTable
    framework::ClansFeature* Clans() const;
    framework::PVPArenaFeature* Arena() const;
    framework::ScreensFeature* Screens() const;
    framework::CoreDefaultsFeature* Core() const;

    int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities) const;
    int GetRandomIndexFromProbabilityArray(std::span<const int> probabilities) const;

    std::string FormatTime(std::int64_t time, bool showHours) const;  // 01:05:09; without hours they are dropped
    std::string ToRoman(int number) const;                            // up to 3999; empty for 0

    std::int64_t GetTimeSeconds() const;  // of the trusted clock: chests, offers and pauses are measured by it

    // Stops the game's time until the same one lets go of it, and tells all map objects; or only tells them, while
    // menus go on in game time. It runs when nobody holds it any more.
    void SetPause(const engine::Referable& holder, bool isPause, bool isOnlyObjects);
};

}  // namespace game
