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

// A goal of a battle, created from an entry of end_target in castles.json, such as "collect_gold:500".
class TargetAndName {
public:
    std::string Name, Param;  // Param: the whole entry
    std::shared_ptr<IEndTarget> TargetInst;
};

// Decides whether the player wins or loses. The battle's goals come one after the other. Conditions that must hold
// until the end (IEndTarget::IsStanding) are checked all the time.
class TargetsController : public Singleton<TargetsController> {
public:
    void InitializeTargetsForBattle(engine::Object& targetsParent);
    TargetAndName CreateTargetByName(std::string_view nameTarget) const;
    void BeginCheckTargets();
    void EndCheckTargets();

    const std::vector<TargetAndName>& CurrentTargets() const { return currentTargets; }
    bool AreReached() const;  // true from when the last goal is reached until it is ticked off on the screen
    engine::Event<const TargetAndName&> OnTargetComplete;

private:
    engine::Task<> Check();
    bool CheckOnce();  // returns false if the battle is lost
    void Complete(std::size_t index);
    void BringForward(std::size_t index);

    std::vector<TargetAndName> currentTargets;
    engine::TaskHandle checking;
};

}  // namespace game
