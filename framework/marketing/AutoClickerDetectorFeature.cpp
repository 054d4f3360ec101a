/*
 * Looks for tap sequences that repeat too exactly for a person. Each frame a finished touch is
 * turned into a world position and stored in a ring of taps. Whenever the ring has been filled,
 * the taps are grouped into places and the most frequent sequence of three places is counted.
 * Enough repetitions make a trigger, and enough triggers make a report.
 */
#include "framework/marketing/AutoClickerDetectorFeature.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "engine/base/Archive.h"
#include "engine/core/App.h"
#include "engine/map/Camera.h"
#include "engine/touch/Input.h"
#include "foundation/Logger.h"

namespace framework {

using engine::Vec2;

void AutoClickerDetectorConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("NumberOfCheckedClicks", NumberOfCheckedClicks)("PositionErrorTapsInUnits", PositionErrorTapsInUnits);
    archive("NumberOfMatchesToTrigger", NumberOfMatchesToTrigger)("MinTriggers", MinTriggers);
}

// The configuration is copied, since the one passed in may be a temporary default.
AutoClickerDetectorFeature::AutoClickerDetectorFeature(const AutoClickerDetectorConfig& config)
    : Feature(FeatureDependencyType::AutoClickerDetector, "AutoClickerDetector Feature"), config(config) {}

engine::Task<foundation::AsyncResult<>> AutoClickerDetectorFeature::InitProcess(const FeaturesInitOptions&,
                                                                                IFeatureStorage&) {
    eachFrame = engine::App::Get().Every(engine::Phase::Update, [this] {
        const auto touches = engine::Input::Get().Touches();
        // Only the first touch in the list is looked at; other fingers that lift in the same frame
        // are ignored.
        if (!touches.empty() && touches.front().phase == engine::Touch::Phase::Ended)
            OnMouseButtonUp(touches.front().position);
    });
    co_return foundation::AsyncResult<>();
}

void AutoClickerDetectorFeature::OnMouseButtonUp(Vec2 screen) {
    // Without a main camera the tap has no world position and is dropped.
    if (const engine::Camera* camera = engine::Camera::Main()) {
        const engine::Vec3 place = camera->ToWorld(screen);
        Take({place.x, place.y});
    }
}

void AutoClickerDetectorFeature::Take(Vec2 place) {
    // At least 1, because this is the divisor of the index below.
    const auto most = static_cast<std::size_t>(std::max(1, config.NumberOfCheckedClicks));
    if (taps.size() < most)
        taps.emplace_back();
    taps[currentTap].position = place;
    currentTap = (currentTap + 1) % most;
    // The index is back at 0 once per full round, so the ring then holds only taps of this round,
    // from oldest to newest. With the default 70, the check runs at taps 70, 140, 210 and so on.
    if (currentTap == 0)
        CheckIdenticalSegments();
}

bool AutoClickerDetectorFeature::CheckPosition(Vec2 tap, Vec2 place) const {
    // The size is that of the whole square, so half of it counts to each side. With the default
    // 10, a tap 4.9 away on both axes matches and one exactly 5 away doesn't.
    const float reach = config.PositionErrorTapsInUnits / 2;
    return std::abs(tap.x - place.x) < reach && std::abs(tap.y - place.y) < reach;
}

void AutoClickerDetectorFeature::CheckIdenticalSegments() {
    std::vector<Vec2> places;
    for (TapInfo& tap : taps) {
        const auto near = std::ranges::find_if(places, [&](Vec2 place) { return CheckPosition(tap.position, place); });
        // For a new place this is the index that it gets below. It must be computed before
        // push_back, which invalidates the iterator.
        tap.id = static_cast<int>(near - places.begin());
        if (near == places.end())
            places.push_back(tap.position);
        else
            *near = (*near + tap.position) * 0.5f;
    }
    // The trigger count rises only when there are enough matches, and a check without them doesn't
    // reset it. With the defaults, the third such check reports, so at least 210 taps are needed.
    if (CountMatches() < config.NumberOfMatchesToTrigger || ++triggersCount < config.MinTriggers)
        return;
    triggersCount = 0;
    ++reports;
    foundation::Logger::Exception("Autoclicker detected! Rogue found!");
}

// Taps that stay in one place don't count.
int AutoClickerDetectorFeature::CountMatches() const {
    std::map<std::array<int, 3>, int> counts;
    int most = 0;
    // Sequences may overlap. Places 0 1 2 repeated four times give the sequence 0 1 2 four times,
    // which reaches the default threshold. Adding 2 to the index, not subtracting it from the
    // unsigned size, keeps fewer than three taps from wrapping around.
    for (std::size_t at = 0; at + 2 < taps.size(); ++at) {
        const std::array way{taps[at].id, taps[at + 1].id, taps[at + 2].id};
        if (way[0] != way[1] || way[1] != way[2])
            most = std::max(most, ++counts[way]);
    }
    return most;
}

}  // namespace framework
