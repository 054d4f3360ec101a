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

    int NumberOfCheckedClicks = 70;       // a check follows after so many
    float PositionErrorTapsInUnits = 10;  // side of the square in which taps count as one place
    int NumberOfMatchesToTrigger = 4;     // of the same three places, one after the other
    int MinTriggers = 3;                  // checks that found them
};

// A machine that taps for its owner comes back to the same places, again and again. The makers are told; nothing else
// happens.
class AutoClickerDetectorFeature : public Feature {
public:
    explicit AutoClickerDetectorFeature(const AutoClickerDetectorConfig& config);

    void OnMouseButtonUp(engine::Vec2 screen);  // one tap
    void Take(engine::Vec2 place);              // the same, in the world
    int Reports() const { return reports; }

private:
    struct TapInfo {
        engine::Vec2 position;
        int id = 0;  // of the place it belongs to, since the last check
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void CheckIdenticalSegments();
    int CountMatches() const;
    bool CheckPosition(engine::Vec2 tap, engine::Vec2 place) const;

    const AutoClickerDetectorConfig config;
    std::vector<TapInfo> taps;  // the last ones, in a ring
    std::size_t currentTap = 0;
    int triggersCount = 0, reports = 0;
    engine::Subscription eachFrame;
};

}  // namespace framework
