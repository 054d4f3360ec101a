#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapController;
class MapTargetUI;

// One kind of goal. `param` is what its castle's record says, split at each ":"; the first is the goal's name.
// Registered as Classes::Get().Add<TimeLeftTarget, IEndTarget>("time_left").
class IEndTarget {
public:
    using Params = std::vector<std::string>;

    virtual ~IEndTarget() = default;

    virtual void InitTarget(const MapController& map, const Params& param) {}  // before the battle begins; may throw
    virtual void OnEnable() {}                                                 // its turn has come
    virtual bool CheckConfirmTarget(const MapController& map, const Params& param) {
        return IsReached();
    }                                                       // each second
    virtual bool IsReached() const { return IsDecided(); }  // asked at any moment of its turn; false: only a look tells
    virtual bool IsWinCondition() const { return true; }    // of one that has come true; false: the battle is lost
    virtual bool ConditionToSkip() const { return false; }  // its turn comes, and there is nothing left to do
    virtual bool IsStanding() const { return false; }       // no goal: it can only be lost, all through the battle
    virtual bool IsDecided() const { return false; }        // even before its turn: what was to be done first is void
    virtual std::string NameTarget() const = 0;             // for the player

    virtual void SetTargetView(const engine::Ref<MapTargetUI>& view) { targetView = view; }
    MapTargetUI* TargetView() const { return targetView.Get(); }
    bool IsEnabled = false;

protected:
    // The value behind the goal's name. Throw when it is no such number.
    static std::int64_t WholeParam(const Params& param, std::size_t index);
    static float FractionParam(const Params& param, std::size_t index);

    void ShowName() const;  // anew: it has changed

private:
    engine::Ref<MapTargetUI> targetView;
};

}  // namespace game
