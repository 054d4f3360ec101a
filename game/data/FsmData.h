#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Record.h"

namespace game {
class FsmState;
class IRootStateAI;

// A way out of a state.
class TransitionState {
public:
    void Describe(engine::Archive& archive);

    std::string id;           // the name of the state to which it leads
    std::string conditionId;  // the registered name of its condition
    int weight = 0;           // the highest is tried first; -1: before all others
};

class DataState {
public:
    void Describe(engine::Archive& archive);

    std::string nameState;       // its class
    bool isFirstActive = false;  // the machine begins here
    bool allInOrder = false;     // one way out is tried at a time, in turn
    std::vector<TransitionState> connectStates;
};

class FsmParam {
public:
    void Describe(engine::Archive& archive);

    std::string nameParam;
    std::string value;  // a number with a point: "0.5"
};

// How workers, neutral creeps and opponents behave, as a graph: content/records/fsm/.
class FsmData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    // New objects of the classes that the graph names; none where that class is something else. Unknown ones throw.
    std::unique_ptr<IRootStateAI> GetRootState() const;
    std::unique_ptr<FsmState> CreateFsmState(const DataState& dataState) const;

    std::string rootClass;
    std::vector<std::string> usageStates;  // the classes that it may name; without a list: all that there are
    std::vector<FsmParam> paramsFsm;       // for all its states
    std::vector<DataState> states;

    // From such a range an opponent draws, both ends included:
    int ironBonusCpuHardMin = 20, ironBonusCpuHardMax = 35;          // his extra gold
    int pvpCpuLevelMetaCastleMin = 1, pvpCpuLevelMetaCastleMax = 3;  // levels above the other castles
    int pvpCpuLevelUnitsMin = 1, pvpCpuLevelUnitsMax = 3;            // and above their units
};

}  // namespace game
