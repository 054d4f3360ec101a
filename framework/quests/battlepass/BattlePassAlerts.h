#pragma once

#include "engine/base/Referable.h"
#include "framework/alerts/Alert.h"

namespace framework {
class BattlePassInstance;

// What the pass brings, and what it costs.
class BattlePassInfoAlert : public Alert {
public:
    explicit BattlePassInfoAlert(framework::BattlePassInstance& pass) : BattlePassInstance(&pass) {}
    std::string Template() const override { return "live/PassInfo"; }

    const engine::Ref<framework::BattlePassInstance> BattlePassInstance;
};

// The player has bought it.
class BattlePassPurchasedAlert : public Alert {
public:
    std::string Template() const override { return "live/PassThanks"; }
};

// The next stage at once, for so many crystals?
class StageSkipAlert : public Alert {
public:
    explicit StageSkipAlert(framework::BattlePassInstance& pass) : BattlePassInstance(&pass) {}
    std::string Template() const override { return "live/SkipStage"; }

    const engine::Ref<framework::BattlePassInstance> BattlePassInstance;
};

}  // namespace framework
