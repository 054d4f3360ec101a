/*
 * Exercises the life of a map object on a real battlefield: how it is set up, takes damage and
 * upgrades, counts its attackers, gets messages and is removed. Objects are made and handed to a
 * side first, and their setup waits for the stage to run a frame, so the tests step time
 * themselves and check between the steps. Results are read from events, or from Refs, which turn
 * false once their object is gone.
 */
#include <gtest/gtest.h>
#include <limits>

#include "engine/base/Error.h"
#include "engine/motion/Skeleton.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "game/battle/Member.h"
#include "game/common/GameMessages.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/units/HpMapObject.h"
#include "game/units/MapObject.h"
#include "game/units/MessageRelay.h"
#include "game/units/SpineAnimation.h"
#include "game/units/UpgradeWorker.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

const ModelSpawnMapObject& Fighter() {
    // The cast is to a reference, so a model of another type ends the test with std::bad_cast
    // instead of giving a null pointer.
    return dynamic_cast<const ModelSpawnMapObject&>(
        *MainGameData::Get().GetModelFromName(ObjectNameSerialize("Fighter", {})));
}

class MapObjectTest : public testing::Test {
protected:
    // Owner, map and record id are assigned before the side learns of the object. No frame runs
    // here, so the caller gets an object whose setup is still to come and can add to its fields
    // first.
    template <class T = MapObject>
    T& Put(int side) {
        T& object = *engine::NewObject("Scarecrow")->Add<T>();
        object.PlayerId = side;
        object.Map = &field.Map();
        object.idInConfig = Fighter().idObject;
        field.Side(side).AddToSpawnObjects(object);
        return object;
    }
    // Runs the frame that completes the setup. With hp left at 0 the object keeps the hit points
    // it got there; any other value replaces them afterwards, the maximum first, so that the new
    // Hp is not above it.
    MapObject& PutAwake(int side, float hp = 0) {
        MapObject& object = Put(side);
        field.stage.Frames();
        if (hp > 0) {
            object.Health.MaxHp = hp;
            object.SetHp(hp, false, false);
        }
        return object;
    }

    Battlefield field;
};

TEST(AlliesTest, AnAllyDoesNotLookLikeAnEnemy) {
    Battlefield field(3);
    Member &me = *field.Side(0).Member, &ally = *field.Side(1).Member;
    // Side 1 joins the team of side 0, while side 2 keeps its own and plays the enemy.
    ally.Team = me.Team;
    std::string clothes;
    const auto colorOf = [&](int side) {
        MapObject& fighter = field.Spawn(side, "Fighter", {20.0f + 10 * static_cast<float>(side), 10});
        field.stage.Frames();
        // The skins are collected in the order of the calls: oneself, the ally, the enemy. "132"
        // thus means three different skins, although the first two share a colour.
        clothes += fighter.spineAnimation->SkeletonAnim()->skin;
        return fighter.hpMapObject->Color();
    };
    const engine::Color mine = colorOf(0);
    EXPECT_EQ(colorOf(1), mine);
    EXPECT_NE(colorOf(2), mine);
    EXPECT_EQ(clothes, "132") << "nor like one's own";
}

TEST_F(MapObjectTest, AnUpgradeMakesItStrongerAndDoesNotHealIt) {
    MapObject& mine = PutAwake(0);
    MapObject& other = PutAwake(1);
    const float full = mine.Health.MaxHp;
    ASSERT_GT(full, 10);
    ASSERT_EQ(mine.Health.Hp, full);
    // The object must be damaged before the upgrade. At full health nobody could tell a unit that
    // keeps its loss of 10 from one that is healed.
    mine.DecrementHp(10, false);

    field.Side(0).UpgradeWorker()->UpgradeToLevel(3, *Fighter().GetUpgrade(), false);
    EXPECT_GT(mine.Health.MaxHp, full);
    EXPECT_EQ(mine.Health.Hp, full - 10);
    EXPECT_EQ(other.Health.MaxHp, full) << "one player's upgrades don't change the other's units";
}

TEST_F(MapObjectTest, TellsEachChangeOfItsHitPoints) {
    const float none = std::numeric_limits<float>::quiet_NaN();
    // The text lists the events in order, with "+" where isAdd is set. Healing 90 by 30 first
    // tells the raw sum 120 and then the cut to 100; a hit of 30 on 20 tells -10 and then 0.
    // Damage that is not a number must tell nothing.
    const struct {
        const char* when;
        float hp, damage;
        std::string told;
    } cases[] = {
        {"hurt", 100, 30, "70 "},
        {"healed", 60, -30, "+90 "},
        {"healed above its most", 90, -30, "+120 100 "},
        {"killed", 20, 30, "-10 0 "},
        {"hit by nonsense", 50, none, ""},
    };
    for (const auto& c : cases) {
        MapObject& object = PutAwake(0, 100);
        // The starting value is set before subscribing, otherwise it would be the first entry in
        // the text.
        object.SetHp(c.hp, false, false);
        std::string told;
        const auto listening = object.Health.OnChangeHp.Subscribe([&](float hp, float, bool isAdd, bool) {
            told += (isAdd ? "+" : "") + std::to_string(static_cast<int>(hp)) + " ";
        });
        object.DecrementHp(c.damage, true);
        EXPECT_EQ(told, c.told) << c.when;
    }
}

TEST_F(MapObjectTest, DiesOnceHoweverOftenItIsHit) {
    MapObject& object = PutAwake(0, 100);
    // The Ref can still be asked after the object has gone, when the plain reference must not be
    // used any more.
    const engine::Ref<engine::Object> body = object.Owner();
    int ended = 0;
    const auto listening = field.Side(0).onDestroyObject.Subscribe([&](MapObject&) { ++ended; });
    object.DecrementHp(100, false);
    field.stage.Frames();
    // This hit reaches an object that is already dead but still exists. It must not announce a
    // second end, hence the single count below.
    object.DecrementHp(100, false);
    EXPECT_TRUE(body) << "it is seen a little longer";
    field.stage.Advance(engine::Seconds(0.1f));
    EXPECT_FALSE(body);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(field.Side(0).GetCountsObject("MapObject"), 0);
}

TEST_F(MapObjectTest, AnIndestructibleObjectStaysWithoutHitPoints) {
    MapObject& object = PutAwake(0, 100);
    object.notDestroyWhenHpLeft = true;
    // 300 damage on 100 hit points must leave 0, not -200. The second that follows is ten times
    // what the previous test allows a dead object to disappear.
    object.DecrementHp(300, false);
    field.stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(object.Exists());
    EXPECT_EQ(object.Health.Hp, 0);
}

TEST_F(MapObjectTest, CountsItsLivingAttackers) {
    MapObject& castle = PutAwake(0, 100);
    MapObject& first = PutAwake(1, 100);
    MapObject& second = PutAwake(1, 100);
    castle.Attackers.AddAttackUnit(first);
    // Adding the same attacker again must not count it twice: two units give 2, not 3.
    castle.Attackers.AddAttackUnit(first);
    castle.Attackers.AddAttackUnit(second);
    EXPECT_EQ(castle.Attackers.CountAttackUnit(), 2);
    // Nobody removes this attacker from the list; its death alone has to lower the count.
    first.DecrementHp(100, false);
    field.stage.Advance(engine::Seconds(0.1f));
    EXPECT_EQ(castle.Attackers.CountAttackUnit(), 1);
    castle.Attackers.RemoveAttackUnit(&second);
    EXPECT_EQ(castle.Attackers.CountAttackUnit(), 0);
}

// Counts how often the setup is completed, which has to be once per object.
class Counted : public MapObject {
public:
    void OnInitComplete() override { ++times; }

    int times = 0;
};

TEST_F(MapObjectTest, IsSetUpOnceEvenIfOnStartIsCalledTwice) {
    auto& place = Put<Counted>(0);
    // Called by hand before the stage has run a frame, so the setup is already done when the
    // frames come.
    place.OnStart();
    EXPECT_TRUE(place.Initialized());
    field.stage.Frames(2);
    EXPECT_EQ(place.times, 1);
}

// Fails in the last step of its setup by throwing.
class Broken : public MapObject {
    void OnInitComplete() override { throw engine::Error("no legs"); }
};

TEST_F(MapObjectTest, IsRemovedIfItCannotBeSetUp) {
    // Only a Ref to the owner is kept, because the object itself is expected to be destroyed
    // within the two frames. The exception must not leave Frames; it turns up as one collected
    // error.
    const engine::Ref<engine::Object> body = Put<Broken>(0).Owner();
    field.stage.Frames(2);
    EXPECT_FALSE(body) << "half set up it would stand there for ever";
    EXPECT_EQ(field.stage.TakeErrors().size(), 1u);
}

// Disturbs the delivery it is part of: while handling a message it destroys another receiver and
// publishes a further message.
class Talker : public MapObject {
public:
    void MessagesReceiver(const IGameMessage& message) override {
        if (message.GetMessageId() != MessageID::GameOver)
            return;
        *log += Owner()->name;
        // Talkers without a victim, or with one that is already gone, come through here too, so an
        // empty Ref has to be harmless.
        engine::DestroyNow(victim.Get());
        // No recursion follows, since Talkers subscribe to GameOver only and return early on other
        // ids.
        Publish(EmptyMsg(MessageID::SuddenDead));
    }
    void OnInitComplete() override { SubscribeToMessages(MessageID::GameOver); }

    std::string* log = nullptr;
    engine::Ref<engine::Object> victim;
};

TEST_F(MapObjectTest, ObjectsGetMessagesInOrderEvenIfOthersEnd) {
    std::string log;
    Talker* talkers[3];
    for (int i = 0; i < 3; ++i) {
        talkers[i] = &Put<Talker>(0);
        talkers[i]->Owner()->name = std::string(1, static_cast<char>('a' + i));
        talkers[i]->log = &log;
    }
    // Talkers subscribe when their setup completes, so without this frame the log would stay
    // empty.
    field.stage.Frames();
    // The first one ends the second during the first delivery. "b" must therefore be skipped at
    // once while "c" still gets its turn, which gives "ac" for each of the two messages.
    talkers[0]->victim = talkers[1]->Owner();
    Publish(EmptyMsg(MessageID::GameOver));
    Publish(EmptyMsg(MessageID::GameOver));
    EXPECT_EQ(log, "acac");
}

}  // namespace
}  // namespace game
