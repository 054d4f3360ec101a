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

// Things that the whole game uses: its configuration, its long-lived managers and a few small helpers.
class P : public Singleton<P> {
public:
    static constexpr float Width = 2668, Height = 1500;  // the screen size for which the game was designed
    static constexpr float DefAspect = Width / Height;
    static constexpr int MaxCountAttackTarget = 99;  // most units that attack one object; castles have no limit

    static float DeltaAspect();  // 1 if the screen has the designed shape; above 1 if it is wider

    std::shared_ptr<const Config> config;
    std::shared_ptr<const CastlesConfig> castlesConfig;
    std::shared_ptr<const game::AiConfig> AiConfig;
    std::shared_ptr<const ArenaConfig> arenaConfig;
    std::shared_ptr<UpgradeWorker> MenuUpgradeWorker;  // the player's lasting upgrades

    engine::Vec2 sizeWorldFogCanvas{164, 164};
    std::vector<std::string> playerNicknames;
    std::int64_t FirstStartTime = 0;  // Unix time of the first start at which the time was known; 0: none yet

    // Features of the framework; null if the game runs without them.
    framework::LocalizationFeature* Localization() const;
    framework::ClansFeature* Clans() const;
    framework::PVPArenaFeature* Arena() const;
    framework::ScreensFeature* Screens() const;
    framework::CoreDefaultsFeature* Core() const;

    int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities) const;
    int GetRandomIndexFromProbabilityArray(std::span<const int> probabilities) const;

    std::string FormatTime(std::int64_t time, bool showHours) const;  // 01:05:09, or 05:09 without hours
    std::string ToRoman(int number) const;                            // up to 3999; empty for 0

    std::int64_t GetTimeSeconds() const;  // seconds since the first start, by the trusted clock

    // Pauses the game and tells all map objects. The game continues when no holder wants it paused any more.
    // isOnlyObjects: only tells the map objects, and the clock goes on for menus.
    void SetPause(const engine::Referable& holder, bool isPause, bool isOnlyObjects);
};

}  // namespace game
