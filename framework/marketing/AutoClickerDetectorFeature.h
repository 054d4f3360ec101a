#pragma once

#include <cstddef>
#include <vector>

#include "engine/base/Event.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class AutoClickerDetectorConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    int NumberOfCheckedClicks = 70;
    float PositionErrorTapsInUnits = 10;  // taps within a square of this size count as the same place
    int NumberOfMatchesToTrigger = 4;  // how often the same three places must occur in sequence among the checked taps
    int MinTriggers = 3;               // how many checks must find such a sequence before the player is reported
};

// Detects machines that tap for the player: they return to the same places again and again. This is only reported to
// the developers; it has no consequences for the player.
class AutoClickerDetectorFeature : public Feature {
public:
    explicit AutoClickerDetectorFeature(const AutoClickerDetectorConfig& config);

    void OnMouseButtonUp(engine::Vec2 screen);
    void Take(engine::Vec2 place);
    int Reports() const { return reports; }

private:
    struct TapInfo {
        engine::Vec2 position;
        int id = 0;  // the number of the place to which the tap belongs; set by each check
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void CheckIdenticalSegments();
    int CountMatches() const;
    bool CheckPosition(engine::Vec2 tap, engine::Vec2 place) const;

    const AutoClickerDetectorConfig config;
    std::vector<TapInfo> taps;
    std::size_t currentTap = 0;
    int triggersCount = 0, reports = 0;
    engine::Subscription eachFrame;
};

}  // namespace framework
