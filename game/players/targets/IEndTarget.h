#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapController;
class MapTargetUI;

// A kind of goal. `param` is an entry of end_target in the battle's record (castles.json), split at each ":"; its first
// part is the goal's name. Register a goal with Classes::Get().Add<TimeLeftTarget, IEndTarget>("time_left").
class IEndTarget {
public:
    using Params = std::vector<std::string>;

    virtual ~IEndTarget() = default;

    // Called before the battle begins; may throw.
    virtual void InitTarget(const MapController& map, const Params& param) {}
    virtual void OnEnable() {}  // called when the goal's turn comes
    // Called about every second during the goal's turn; true: the goal is done.
    virtual bool CheckConfirmTarget(const MapController& map, const Params& param) { return IsReached(); }
    // True if the goal is reached. Can be called at any moment of the goal's turn; goals that only CheckConfirmTarget
    // can judge return false.
    virtual bool IsReached() const { return IsDecided(); }
    // Asked when the goal is done. True: the player has reached it. False: the battle is lost.
    virtual bool IsWinCondition() const { return true; }
    // True: skip the goal when its turn comes, because nothing is left to do.
    virtual bool ConditionToSkip() const { return false; }
    // True: a condition that must hold until the end of the battle, not a goal to reach.
    virtual bool IsStanding() const { return false; }
    // True: the goal is reached even if its turn hasn't come; earlier goals are dropped.
    virtual bool IsDecided() const { return false; }
    virtual std::string NameTarget() const = 0;

    virtual void SetTargetView(const engine::Ref<MapTargetUI>& view) { targetView = view; }
    MapTargetUI* TargetView() const { return targetView.Get(); }
    bool IsEnabled = false;

protected:
    // Both throw if the value isn't a number.
    static std::int64_t WholeParam(const Params& param, std::size_t index);
    static float FractionParam(const Params& param, std::size_t index);

    void ShowName() const;

private:
    engine::Ref<MapTargetUI> targetView;
};

}  // namespace game
