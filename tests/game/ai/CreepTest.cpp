#include <gtest/gtest.h>

#include "game/ai/FsmAgent.h"
#include "game/battle/BattleManager.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(CreepTest, GuardsItsPlaceAndReturnsToIt) {
    Battlefield field;
    BattleManager::Players()[1]->PlayerType = PlayerType::Neutral;
    const engine::Vec3 home(50, 20);
    auto& creep = field.Spawn<FightUnit>(1, "Creep", home);
    auto& passer = field.Spawn<FightUnit>(0, "Fighter", {35, 20});
    field.stage.Frames(2);
    passer.Attack = creep.Attack = 0;
    const auto goTo = [&](engine::Vec3 place) {
        field.Side(0).SetTargetForMovable(passer, {.target = place, .stance = Stance::Obeys});
    };

    field.stage.Advance(engine::Seconds(2));
    EXPECT_EQ(creep.AttackTarget(), nullptr) << "15 is far from its place";

    goTo({45, 20});
    EXPECT_TRUE(field.stage.Until([&] { return creep.AttackTarget() == &passer; }));
    goTo({20, 20});
    EXPECT_TRUE(field.stage.Until([&] { return !creep.AttackTarget(); }));
    field.stage.Frames();
    EXPECT_GT(engine::Distance(creep.Position(), home), 1) << "it has followed him";
    EXPECT_TRUE(creep.PauseAttack);

    EXPECT_TRUE(field.stage.Until([&] { return !creep.PauseAttack; }));
    EXPECT_LT(engine::Distance(creep.Position(), home), 0.1f);
}

}  // namespace
}  // namespace game
