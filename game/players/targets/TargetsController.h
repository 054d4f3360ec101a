#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "game/common/Singleton.h"

namespace engine {
class Object;
}

namespace game {
class IEndTarget;

// One goal of a battle, as its castle's record names it: "collect_gold:500".
class TargetAndName {
public:
    std::string Name, Param;  // Param: all of it
    std::shared_ptr<IEndTarget> TargetInst;
};

// What decides a battle: a list of goals, shown and tested one after the other, once a second. Those that can only be
// lost are shown and tested all the time.
class TargetsController : public Singleton<TargetsController> {
public:
    void InitializeTargetsForBattle(engine::Object& targetsParent);  // throws when there is no such goal
    TargetAndName CreateTargetByName(std::string_view nameTarget) const;
    void BeginCheckTargets();
    void EndCheckTargets();

    const std::vector<TargetAndName>& CurrentTargets() const { return currentTargets; }  // those still to be reached
    bool AreReached() const;  // nothing is left to be done, though it may not be ticked off yet
    engine::Event<const TargetAndName&> OnTargetComplete;

private:
    engine::Task<> Check();
    bool CheckOnce();  // false: the battle is lost
    void Complete(std::size_t index);
    void BringForward(std::size_t index);  // what was to be done before it never has its turn

    std::vector<TargetAndName> currentTargets;
    engine::TaskHandle checking;
};

}  // namespace game
