#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Record.h"

namespace game {
class FsmState;
class IRootStateAI;

class TransitionState {
public:
    void Describe(engine::Archive& archive);

    std::string id;  // the name of the next state
    std::string conditionId;
    // Transitions with a higher weight are tried first. -1 is only for states with allInOrder: this transition doesn't
    // wait for its turn.
    int weight = 0;
};

class DataState {
public:
    void Describe(engine::Archive& archive);

    std::string nameState;  // the class of the state
    bool isFirstActive = false;
    bool allInOrder = false;  // true: the transitions take turns to be checked
    std::vector<TransitionState> connectStates;
};

class FsmParam {
public:
    void Describe(engine::Archive& archive);

    std::string nameParam;
    std::string value;  // a number with a decimal point: "0.5"
};

// A state graph, which describes how workers or computer opponents behave. The graphs are in content/records/fsm/.
class FsmData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::unique_ptr<IRootStateAI> GetRootState() const;
    std::unique_ptr<FsmState> CreateFsmState(const DataState& dataState) const;

    std::string rootClass;
    std::vector<std::string> usageStates;  // the state classes that the graph may use; if empty, all are allowed
    std::vector<FsmParam> paramsFsm;       // shared by all states
    std::vector<DataState> states;

    // Ranges from which each computer opponent draws its strength. Both ends are included.
    int ironBonusCpuHardMin = 20, ironBonusCpuHardMax = 35;  // extra gold in each bag that a worker fills
    // How many levels the opponent's castle and units are above the player's. For the castle, this is only used in the
    // arena.
    int pvpCpuLevelMetaCastleMin = 1, pvpCpuLevelMetaCastleMax = 3;
    int pvpCpuLevelUnitsMin = 1, pvpCpuLevelUnitsMax = 3;
};

}  // namespace game
