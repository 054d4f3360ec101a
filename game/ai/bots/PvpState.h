#pragma once

#include <string_view>

#include "game/ai/FsmParamNames.h"
#include "game/ai/FsmPlayerState.h"
#include "game/ai/bots/PvpRootState.h"

namespace game {

// One thing that a bot of the arena does; then its graph decides again. By itself it does nothing: such states are
// where ways cross.
class PvpState : public FsmPlayerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

protected:
    virtual engine::Task<> Act() { co_return; }
    PvpRootState& Root() const { return *root; }
    PlayerControllerAI& Player() const { return root->Player(); }
    float Param(std::string_view name) const { return FsmParamNames::Read(FsmParams, name); }
    engine::Task<> SaveUp(std::int64_t price, bool isCheckCavePresent = true);  // or until it is attacked

    // Nobody digs without a mine: the next one must stay within reach, or both sides end with empty hands.
    bool CanSpare(std::int64_t price) const;

private:
    PvpRootState* root = nullptr;
};

class PvpEvolutionState : public PvpState {};
class PvpUpgradeState : public PvpState {};
class PvpAttackState : public PvpState {};
class PvpDefenceState : public PvpState {};

}  // namespace game
