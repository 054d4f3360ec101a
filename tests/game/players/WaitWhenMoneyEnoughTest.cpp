#include <gtest/gtest.h>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/WaitWhenMoneyEnough.h"
#include "game/units/MapObject.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

engine::Task<> NoteEnd(engine::Task<> wait, const char* name, std::string* log) {
    co_await std::move(wait);
    *log += name;
}

class Cave : public MapObject {
public:
    std::string_view KindName() const override { return "Cave"; }
};

TEST(WaitWhenMoneyEnoughTest, EndsEarlyIfAMineOrAnAttackIsMoreUrgent) {
    Battlefield field;
    auto& opponent = *engine::NewObject("Opponent")->Add<PlayerControllerAI>();
    opponent.Member = field.Side(1).Member;
    MapObject& cave = *engine::NewObject("Cave")->Add<Cave>();
    opponent.AddToSpawnObjects(cave);
    const int price = static_cast<int>(P::Get().config->Data.GoldPerKill);
    std::string log;
    const auto wait = [&](const char* name, int price, bool isCheckCavePresent) {
        opponent.Start(NoteEnd(WaitWhenMoneyEnough(&opponent, price, isCheckCavePresent), name, &log));
    };

    wait("buy ", price, true);
    wait("build ", 1000 * price, true);
    wait("save ", 1000 * price, false);
    field.stage.Frames(2);
    EXPECT_EQ(log, "");
    opponent.AddGoldPerKill();
    field.stage.Frames();
    EXPECT_EQ(log, "buy ");
    opponent.DestroyMapObject(cave);
    field.stage.Frames();
    EXPECT_EQ(log, "buy build ") << "without a cave there is no gold to wait for";
    opponent.LastAttackedPosBuilding = {3, 4};
    field.stage.Frames();
    EXPECT_EQ(log, "buy build save ");
}

}  // namespace
}  // namespace game
