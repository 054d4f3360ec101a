#include "game/units/fight/FightUnit.h"

#include <gtest/gtest.h>

#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

class FightUnitTest : public testing::Test {
protected:
    FightUnit& Fighter(int side, engine::Vec2 place) { return field.Spawn<FightUnit>(side, "Fighter", place); }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    Battlefield field;
};

TEST_F(FightUnitTest, TwoFightersMeetAndOneFalls) {
    const engine::Ref<FightUnit> own = &Fighter(0, {20, 20});
    const engine::Ref<FightUnit> enemy = &Fighter(1, {26, 20});
    Advance(3);
    EXPECT_LT(own->Health.Hp, own->Health.MaxHp);
    EXPECT_LT(enemy->Health.Hp, enemy->Health.MaxHp);
    Advance(60);
    EXPECT_NE(bool(own), bool(enemy));
}

}  // namespace
}  // namespace game
