#pragma once

#include <string_view>

#include "game/ai/FsmParamNames.h"
#include "game/ai/FsmPlayerState.h"
#include "game/ai/bots/PvpRootState.h"

namespace game {

// One action of an arena bot. States without an action of their own only connect transitions.
class PvpState : public FsmPlayerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

protected:
    virtual engine::Task<> Act() { co_return; }
    PvpRootState& Root() const { return *root; }
    PlayerControllerAI& Player() const { return root->Player(); }
    float Param(std::string_view name) const { return FsmParamNames::Read(FsmParams, name); }
    // Waits until the bot can pay the price, or until its buildings are attacked. isCheckCavePresent: it also gives up
    // after 30 seconds, or when it has lost its last mine.
    engine::Task<> SaveUp(std::int64_t price, bool isCheckCavePresent = true);

    // True if the bot can still afford its next mine after paying this price. The gold in its present mines counts.
    // Under attack, the bot doesn't save for a mine.
    bool CanSpare(std::int64_t price) const;

private:
    PvpRootState* root = nullptr;
};

class PvpEvolutionState : public PvpState {};
class PvpUpgradeState : public PvpState {};
class PvpAttackState : public PvpState {};
class PvpDefenceState : public PvpState {};

}  // namespace game
