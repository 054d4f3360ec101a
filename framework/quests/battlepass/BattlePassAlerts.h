/*
 * Defines the alerts of the battle pass: its information, the thanks after a purchase and the
 * skipping of a stage. Two of them refer to the pass they are about, while the thanks alert
 * carries no data.
 */
#pragma once

#include "engine/base/Referable.h"
#include "framework/alerts/Alert.h"

namespace framework {
class BattlePassInstance;

class BattlePassInfoAlert : public Alert {
public:
    explicit BattlePassInfoAlert(framework::BattlePassInstance& pass) : BattlePassInstance(&pass) {}
    std::string Template() const override { return "live/PassInfo"; }

    // The member has the same name as its type, so the type needs its namespace within this class.
    const engine::Ref<framework::BattlePassInstance> BattlePassInstance;
};

class BattlePassPurchasedAlert : public Alert {
public:
    AlertKinds Kind() const override { return AlertKinds::Default | AlertKinds::Prize; }
    std::string Template() const override { return "live/PassThanks"; }
};

class StageSkipAlert : public Alert {
public:
    explicit StageSkipAlert(framework::BattlePassInstance& pass) : BattlePassInstance(&pass) {}
    std::string Template() const override { return "live/SkipStage"; }

    const engine::Ref<framework::BattlePassInstance> BattlePassInstance;
};

}  // namespace framework
