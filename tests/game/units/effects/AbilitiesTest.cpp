/*
 * Plays abilities on a real battlefield and checks the hit points, pauses and visibility they
 * leave behind. A test places units that do nothing by themselves, gives one an ability with its
 * parameters, triggers it through a Hit or a cooldown, and advances the time. Put gives units an
 * Attack of 10 and 1000 hit points, from which most expected numbers follow. Times are chosen
 * slightly past a whole cooldown or duration, so that the step in question has surely happened.
 */
#include <deque>
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/language/Format.h"
#include "engine/objects/Instantiate.h"
#include "game/ai/FsmAgent.h"
#include "game/common/SpineAnimNames.h"
#include "game/data/MainGameData.h"
#include "game/units/Effect.h"
#include "game/units/SpineAnimation.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using Params = std::map<std::string, float, std::less<>>;

class AbilitiesTest : public testing::Test {
protected:
    // Creates a unit with 1000 hit points that does nothing by itself.
    FightUnit& Put(int side, engine::Vec2 place, const char* record = "Fighter") {
        auto& unit = field.Spawn<FightUnit>(side, record, place);
        // The setup has to run first, so that the pauses and values below are the ones the test
        // starts with.
        field.stage.Frames(2);
        unit.Owner()->Get<FsmAgent>()->IsPause = true;
        unit.PauseAttack = true;
        unit.StopMove(true);
        unit.Health.MaxHp = 1000;
        unit.ForceSetHp(1000);
        unit.Attack = 10;
        return unit;
    }
    // The reference stays valid for the rest of the test, since units keep pointers to these
    // models.
    const EffectModel& Model(const std::string& kind, Params params) {
        models.push_back({engine::Assets::Get().LoadNow<Effect>("records/effects/" + kind), std::move(params)});
        return models.back();
    }
    // Replaces the unit's list by this one ability and starts it if it works by cooldown; others
    // wait for a Hit. Effects already running on the unit go on, so a test can call this twice to
    // combine a shield with something else.
    void Give(MapObject& unit, const std::string& kind, Params params) {
        unit.Effects.EffectModels = {&Model(kind, std::move(params)), 1};
        unit.Effects.UseCooldownEffect();
    }
    void Advance(float seconds) { field.stage.Advance(engine::Seconds(seconds)); }

    Battlefield field;
    // A deque, because push_back leaves its existing elements where they are. In a vector, growth
    // would invalidate the pointers held by units.
    std::deque<EffectModel> models;
};

// Puts all that an ability may change into one text, so a single comparison covers everything and
// a failure shows which value is off. The last number adds up three pauses: 0 means that the unit
// is free to act.
std::string StateOf(const FightUnit& unit) {
    const engine::Color tint = unit.spineAnimation->Tint;
    return engine::Format(
        "speed {0}, pace {1}, attack {2} each {3}, tint {4} {5} {6} {7}, {8} of {9}, paused {10}",
        {static_cast<float>(unit.Speed), static_cast<float>(unit.spineAnimation->Pace), static_cast<float>(unit.Attack),
         unit.AttackSpeed(), tint.r, tint.g, tint.b, tint.a, unit.Health.Hp, unit.Health.MaxHp,
         std::int64_t{unit.PauseMove} + unit.Owner()->Get<FsmAgent>()->IsPause + unit.PauseAttack});
}

// Tries all 8 × 8 pairs in 3 orders on the same unit, 192 runs in a row. Something left behind by
// one run would therefore also spoil the later ones.
TEST_F(AbilitiesTest, AnyTwoAbilitiesLeaveAUnitUnchangedAfterwards) {
    const struct {
        const char* kind;
        Params params;
    } kinds[] = {
        {"FlamingEffect", {}},
        {"BloodEffect", {}},
        {"StanEffect", {}},
        {"FreezeEffect", {}},
        {"RetardAttackEffect", {{"percent_retard_attack", 0.7f}}},
        {"RetardSpeedEffect", {{"percent_retard_speed", 0.3f}}},
        {"RetardAttackAndSpeed", {{"percent_retard_attack", 0.9f}}},
        {"MagicShieldEffect", {{"factor_hp_magic_shield", 3}, {"is_mine_or_other", 1}, {"radius", 3}}},
    };
    // In the first order the effects last from 0 to 1.2 and from 0.6 to 1.8 seconds; in the
    // second, from 0 to 2 and from 0.5 to 1; in the third they coincide.
    const struct {
        const char* order;
        // In seconds: how long the first effect lasts, when the second one begins, and how long that lasts.
        float first, later, second;
    } orders[] = {
        {"the first ends first", 1.2f, 0.6f, 1.2f}, {"one within the other", 2, 0.5f, 0.5f}, {"both at once", 1, 0, 1}};

    FightUnit& unit = Put(0, {20, 20});
    FightUnit& enemy = Put(1, {30, 20});
    // Put pauses the unit, which would hide a pause that an effect sets or forgets to lift.
    unit.PauseAttack = unit.Owner()->Get<FsmAgent>()->IsPause = false;
    // Burning takes its damage from the attacker's Attack. With 0 the hit points stay comparable.
    enemy.Attack = 0;
    const std::string before = StateOf(unit);
    const auto begin = [&](const char* kind, Params params, float seconds) {
        // The shield has a parameter name of its own for its duration, so both are set. The
        // parameters are a copy, and the table keeps its values.
        params["duration"] = params["magic_shield_duration"] = seconds;
        const EffectModel& model = Model(kind, params);
        // Effects by cooldown start from a caster and not from a hit. A friend casts the shield
        // here, 1 away from the unit and so within the radius of 3.
        if (model.effect->GetCategory() != EffectCategory::CoolDown) {
            unit.Effects.AddEffect(*model.effect,
                                   model.effect->InvokeEffect({.attacker = &enemy, .target = &unit}, model));
            return;
        }
        FightUnit& caster = Put(0, {21, 20});
        caster.Effects.AddEffect(*model.effect, model.effect->InvokeEffect({.attacker = &caster}, model));
        field.stage.Frames(2);
        engine::DestroyNow(caster.Owner());  // the ability must go on without the unit that has cast it
    };
    for (const auto& first : kinds)
        for (const auto& second : kinds)
            for (const auto& order : orders) {
                begin(first.kind, first.params, order.first);
                // Burning and bleeding change nothing that StateOf shows, as the enemy's Attack is
                // 0. The string_view makes this a comparison of texts, not of pointers.
                if (first.kind != std::string_view("FlamingEffect") && first.kind != std::string_view("BloodEffect"))
                    EXPECT_NE(StateOf(unit), before) << first.kind;
                Advance(order.later);
                begin(second.kind, second.params, order.second);
                // Long enough in each order: in the first one the second effect ends at 1.8
                // seconds, and this waits until 2.
                Advance(std::max(order.first, order.second) + 0.2f);
                EXPECT_EQ(StateOf(unit), before) << first.kind << ", then " << second.kind << ": " << order.order;
            }
}

TEST_F(AbilitiesTest, EachAbilityDealsTheRightDamage) {
    // The cost follows from an Attack of 10. Rage grows between 0.8 and 0.2 of the health: at 0.5
    // it is half way, so 10 × 1.5 = 15, and at 0.1 it is complete, so 20. Burning for 3.5 seconds
    // adds three times 10 × 0.5 to the hit, 25 in all; one second is too short for the first of
    // them.
    const struct {
        const char *when, *kind;
        Params params;
        float health;  // the attacker's hit points, as a share of the maximum
        float after, cost;
    } cases[] = {
        {"an ordinary hit", "CryticalEffect", {{"chance", 0}, {"increase_damage", 3}}, 1, 0, 10},
        {"three times as hard", "CryticalEffect", {{"chance", 1}, {"increase_damage", 3}}, 1, 0, 30},
        {"no rage yet",
         "DamageScalingFromHealthy",
         {{"minPercentValue", 0.2f}, {"maxPercentValue", 0.8f}, {"increase_damage", 1}},
         1,
         0,
         10},
        {"half of it",
         "DamageScalingFromHealthy",
         {{"minPercentValue", 0.2f}, {"maxPercentValue", 0.8f}, {"increase_damage", 1}},
         0.5f,
         0,
         15},
        {"all of it",
         "DamageScalingFromHealthy",
         {{"minPercentValue", 0.2f}, {"maxPercentValue", 0.8f}, {"increase_damage", 1}},
         0.1f,
         0,
         20},
        {"burns three times",
         "FlamingEffect",
         {{"chance", 1}, {"duration", 3.5f}, {"scale_damage_per_time", 0.5f}},
         1,
         4,
         25},
        {"burns too shortly to hurt",
         "FlamingEffect",
         {{"chance", 1}, {"duration", 1}, {"scale_damage_per_time", 0.5f}},
         1,
         2,
         10},
        {"strikes all around the target, and the target once",
         "AreaDamageEffect",
         {{"chance", 1}, {"radius", 2}},
         1,
         0,
         10},
        {"a splash that fails takes the hit with it", "AreaDamageEffect", {{"chance", 0}, {"radius", 2}}, 1, 0, 0},
    };
    FightUnit& own = Put(0, {20, 20});
    FightUnit& enemy = Put(1, {21, 20});
    FightUnit& beside = Put(1, {22, 20});
    for (const auto& c : cases) {
        // Only the rage rows depend on the attacker's health, but it is set anew in each row, as
        // are the others' hit points, because the three units serve all rows.
        own.ForceSetHp(1000 * c.health);
        Give(own, c.kind, c.params);
        enemy.ForceSetHp(1000);
        beside.ForceSetHp(1000);
        Hit{.attacker = &own, .target = &enemy}.Land();
        Advance(c.after);
        EXPECT_EQ(enemy.Health.Hp, 1000 - c.cost) << c.when;
        // The neighbour stands 1 from the target, inside the splash of 2, and may lose hit points
        // only in the row where the splash succeeds.
        EXPECT_EQ(beside.Health.Hp < 1000, c.kind == std::string_view("AreaDamageEffect") && c.cost > 0) << c.when;
    }
}

TEST_F(AbilitiesTest, AreaAttacksSpareIndestructibleObjects) {
    FightUnit& own = Put(0, {20, 20});
    FightUnit& enemy = Put(1, {21, 20});
    FightUnit& hidden = Put(1, {22, 20});
    hidden.isNotDestroy = true;  // like a worker in his mine, or a gate from which enemies come
    // Each kind acts at its own moment, which has to be passed to TryAbility. One set of
    // parameters serves all three; with a radius of 5 the hidden unit is within reach, so only its
    // flag spares it.
    const struct {
        const char* kind;
        EffectCategory moment;
    } cases[] = {{"AreaDamageEffect", EffectCategory::Attack},
                 {"MassShootingEffect", EffectCategory::StartAttack},
                 {"PassiveAreaDamageEffect", EffectCategory::CoolDown}};
    for (const auto& c : cases) {
        enemy.ForceSetHp(1000);
        Give(own, c.kind, {{"chance", 1}, {"radius", 5}, {"count_target", 5}, {"cool_down", 100}});
        Hit{.attacker = &own, .target = &enemy}.TryAbility(c.moment);
        EXPECT_LT(enemy.Health.Hp, 1000) << c.kind;
        EXPECT_EQ(hidden.Health.Hp, 1000) << c.kind;
    }
}

TEST_F(AbilitiesTest, AnActiveAbilityIsNotRestarted) {
    FightUnit& own = Put(0, {20, 20});
    FightUnit& enemy = Put(1, {21, 20});
    Give(own, "StanEffect", {{"chance", 1}, {"duration", 1}});
    const Hit hit{.attacker = &own, .target = &enemy};
    hit.Land();
    EXPECT_TRUE(enemy.PauseMove);
    // The second hit lands at 0.7 seconds and the check follows at 1.2. A restarted stun would
    // last until 1.7.
    Advance(0.7f);
    hit.Land();
    Advance(0.5f);
    EXPECT_FALSE(enemy.PauseMove) << "the first stun ends in its own time";
}

TEST_F(AbilitiesTest, AStunnedUnitContinuesItsOrderAfterwards) {
    FightUnit& unit = Put(0, {20, 20});
    const EffectModel& stun = Model("StanEffect", {{"duration", 1}});
    // The order leads 6 to the right. The stun interrupts it after half a second, and nobody
    // repeats it.
    unit.MoveToTarget({.target = engine::Vec3(26, 20)});
    Advance(0.5f);
    unit.Effects.AddEffect(*stun.effect, stun.effect->InvokeEffect({.attacker = &unit, .target = &unit}, stun));
    const engine::Vec3 place = unit.Position();
    // Still within the second of the stun: the unit must stand and look idle. At 1.2 seconds it
    // has to be running again, and later it arrives.
    Advance(0.9f);
    EXPECT_LT(engine::Distance(unit.Position(), place), 0.1f);
    EXPECT_EQ(unit.spineAnimation->CurPlayNameAnimation(), SpineAnimNames::Idle);
    Advance(0.3f);
    EXPECT_EQ(unit.spineAnimation->CurPlayNameAnimation(), SpineAnimNames::Run);
    Advance(3);
    EXPECT_LT(engine::Distance(unit.Position(), {26, 20}), 0.1f);
}

TEST_F(AbilitiesTest, ABlockUndoesTheDamageOnce) {
    FightUnit& unit = Put(0, {20, 20});
    Give(unit, "BlockEffect", {{"chance", 1}});
    unit.DecrementHp(30, true);
    EXPECT_EQ(unit.Health.Hp, 1000);
}

TEST_F(AbilitiesTest, ABlockDoesNotStopHealing) {
    FightUnit& unit = Put(0, {20, 20});
    // Half the hit points leave room for healing. A block that took the healing for a hit would
    // bring the unit back to 500.
    unit.ForceSetHp(500);
    Give(unit, "BlockEffect", {{"chance", 1}});
    unit.Heal(100);
    EXPECT_EQ(unit.Health.Hp, 600);
}

// Has no expectations of its own: it passes if 20 kinds with 3 sets of numbers run through without
// a crash or an exception. Units die at awkward moments on purpose, so that effects outlive those
// who cast them or suffer from them.
TEST_F(AbilitiesTest, AbilitiesWithAnyNumbersDoNotStopABattle) {
    field.Find("Puddle");
    const Params numbers[] = {{}, {{"chance", 1}}, {{"chance", 1}, {"radius", 30}, {"increase_damage", 900}}};
    const char* const kinds[] = {"AlchemistPuddleEffect",
                                 "AreaDamageEffect",
                                 "BlockEffect",
                                 "BloodEffect",
                                 "BonusDamagePerUnit",
                                 "CryticalEffect",
                                 "DamageScalingFromHealthy",
                                 "DoubleAttackEffect",
                                 "FlamingEffect",
                                 "FreezeEffect",
                                 "GolemThrowStoneEffect",
                                 "HealEffect",
                                 "InvisibilityAndDoubleDamage",
                                 "MagicShieldEffect",
                                 "MassShootingEffect",
                                 "PassiveAreaDamageEffect",
                                 "RetardAttackAndSpeed",
                                 "RetardAttackEffect",
                                 "RetardSpeedEffect",
                                 "StanEffect"};
    for (const char* kind : kinds)
        for (Params params : numbers) {
            // The empty set stays empty, to try abilities with no parameters at all. The others
            // get 0.5 everywhere, even for counts, where it is no whole number.
            for (const char* param :
                 {"duration", "scale_damage_per_time", "count_shoot", "count_target", "percent_retard_attack",
                  "percent_retard_speed", "percent_heal_hp", "factor_hp_magic_shield", "magic_shield_duration"})
                if (!params.empty())
                    params[param] = 0.5f;
            // Units may end during any of these steps, so they are held by Ref and asked again
            // before each use. The attacker is also among the targets, so abilities are tried on
            // their own user too.
            const engine::Ref<MapObject> attacker = &field.Spawn(0, "Fighter", {20, 20});
            const engine::Ref<MapObject> others[] = {&field.Spawn(1, "Fighter", {21, 20}),
                                                     &field.Spawn(1, "Worker", {20, 21}),
                                                     &field.Spawn(1, "GunTower", {23, 20}), attacker};
            field.stage.Frames(2);
            Give(*attacker, kind, params);
            attacker->Attackers.AddAttackTower(*others[2]);
            for (const auto& target : others)
                for (const auto moment : {EffectCategory::Attack, EffectCategory::StartAttack,
                                          EffectCategory::AttackForMe, EffectCategory::AttackBeforeAnimation})
                    if (attacker && target)
                        Hit{.attacker = attacker.Get(), .target = target, .damage = 1}.TryAbility(moment);
            field.stage.Frames(3);
            // The attacker dies first and the targets some frames later. The time after that lets
            // effects of half a second run out with nobody left.
            if (attacker)
                attacker->ForceSetHp(0);
            field.stage.Frames(3);
            for (const auto& left : others)
                if (left)
                    left->ForceSetHp(0);
            Advance(1.5f);
        }
}

TEST_F(AbilitiesTest, AHealerHealsFriendsNearbyUpToTheirMaximum) {
    FightUnit& healer = Put(0, {20, 20});
    FightUnit& hurt = Put(0, {22, 20});
    FightUnit& nearlyWell = Put(0, {20, 22});
    FightUnit& far = Put(0, {30, 20});
    FightUnit& enemy = Put(1, {21, 20});
    // The healer's surroundings differ in one point each: "far" is 10 away with a radius of 5, and
    // the enemy is near but on the other side. Both must stay at 500.
    for (FightUnit* unit : {&hurt, &far, &enemy})
        unit->ForceSetHp(500);
    nearlyWell.ForceSetHp(950);
    Give(healer, "HealEffect", {{"cool_down", 1}, {"percent_heal_hp", 0.2f}, {"radius", 5}});
    // Covers one cooldown of 1 second, so there is one healing. The 100 gained by the hurt unit
    // are 0.2 of its 500, while the other has room for just 50 until its maximum.
    Advance(1.1f);
    EXPECT_EQ(hurt.Health.Hp, 600);
    EXPECT_EQ(hurt.LastHealer, &healer);
    EXPECT_EQ(nearlyWell.Health.Hp, 1000);
    EXPECT_EQ(far.Health.Hp, 500);
    EXPECT_EQ(enemy.Health.Hp, 500);
}

TEST_F(AbilitiesTest, AShieldIsHurtBeforeItsUnit) {
    // The shield adds 5 times the Attack of 10, so 100 becomes 150. Damage of 30 stays within
    // those 50 and leaves 100 afterwards; of 80, the shield takes 50 and the unit 30, which leaves
    // 70.
    const struct { float damage, heal, left, most; } cases[] = {{0, 0, 100, 100}, {30, 0, 100, 100}, {80, 0, 70, 150}};
    for (const auto& c : cases) {
        FightUnit& unit = Put(0, {20, 20});
        unit.Health.MaxHp = 100;
        unit.ForceSetHp(100);
        Give(unit, "MagicShieldEffect",
             {{"cool_down", 1}, {"factor_hp_magic_shield", 5}, {"magic_shield_duration", 2}});
        // The shield comes after the cooldown of 1 second and lasts for 2. This looks at it
        // shortly after it has come, and the next 2 seconds lead just past its end.
        Advance(1.1f);
        EXPECT_EQ(unit.Health.Hp, 150);
        unit.DecrementHp(c.damage, false);
        Advance(2);
        EXPECT_EQ(unit.Health.Hp, c.left) << c.damage;
        EXPECT_EQ(unit.Health.MaxHp, c.most) << c.damage;
        // The next row then starts with a fresh unit and no other near it.
        engine::DestroyNow(unit.Owner());
    }
}

TEST_F(AbilitiesTest, ABlockedHitUnderAShieldDoesNotHeal) {
    FightUnit& unit = Put(0, {20, 20});
    unit.ForceSetHp(500);
    Give(unit, "MagicShieldEffect", {{"cool_down", 1}, {"factor_hp_magic_shield", 10}, {"magic_shield_duration", 2}});
    Advance(1.1f);
    ASSERT_EQ(unit.Health.Hp, 600);
    // Changes the list of abilities only; the shield that is already up stays.
    Give(unit, "BlockEffect", {{"chance", 1}});
    // The shield holds 10 × 10 = 100. The blocked 70 must not count as used up: 600 + 20 - 100 =
    // 520. Otherwise just 30 would go with the shield, and the unit would end with 590.
    unit.DecrementHp(70, true);
    unit.Heal(20);
    Advance(2);
    EXPECT_EQ(unit.Health.Hp, 520);
}

TEST_F(AbilitiesTest, AnUpgradeUnderAShieldCostsNoHitPoints) {
    FightUnit& unit = Put(0, {20, 20});
    Give(unit, "MagicShieldEffect", {{"cool_down", 1}, {"factor_hp_magic_shield", 50}, {"magic_shield_duration", 2}});
    Advance(1.1f);
    // Stands for an upgrade that raises the maximum while a shield of 50 × 10 = 500 is up. Neither
    // the hit of 1 nor the end of the shield may take anything from the new 1100.
    unit.Health.MaxHp = 1100;
    unit.DecrementHp(1, false);
    Advance(2);
    EXPECT_EQ(unit.Health.Hp, 1100);
}

TEST_F(AbilitiesTest, AnUpgradeDuringAFightKeepsTheShield) {
    // Spawned directly and not with Put, so the golem keeps the hit points of its record, which
    // the upgrade is to work on.
    auto& golem = field.Spawn<FightUnit>(0, "Golem", {20, 20});
    field.stage.Frames(2);
    const float own = golem.Health.MaxHp;
    Give(golem, "MagicShieldEffect", {{"cool_down", 1}, {"factor_hp_magic_shield", 3}, {"magic_shield_duration", 9}});
    Advance(1.1f);
    const float shielded = golem.Health.Hp;
    // Makes sure that the shield is up, as the test would prove nothing without it.
    ASSERT_GT(shielded, own);
    constexpr int sharpBlades = 10004;
    field.Side(0).UpgradeWorker()->AcceptUpgrade(
        *MainGameData::Get().FindUpgradeById(sharpBlades), [](auto, auto) { return true; }, {}, false);
    // Were the maximum set back to the value without the shield, this hit would seem to cost more
    // than 7.
    golem.DecrementHp(7, true);
    EXPECT_EQ(golem.Health.Hp, shielded - 7);
}

TEST_F(AbilitiesTest, TheFirstHitOfAnInvisibleUnitIsStronger) {
    FightUnit& own = Put(0, {20, 20});
    FightUnit& enemy = Put(1, {21, 20});
    // Invisibility works at once, unlike the shield, which waits for its first cooldown.
    Give(own, "InvisibilityAndDoubleDamage", {{"cool_down", 2}, {"increase_damage", 3}});
    EXPECT_FALSE(own.CanBeAttacked());
    own.AttackTo(enemy, false);
    EXPECT_FALSE(own.AttackIsCommited);
    const Hit hit{.attacker = &own, .target = &enemy};
    // The first hit is worth 3 × 10 and gives the unit away; the next one, made in plain sight,
    // costs 10.
    hit.Land();
    EXPECT_TRUE(own.AttackIsCommited);
    own.RemoveFromAttackTargetList();
    EXPECT_EQ(enemy.Health.Hp, 970);
    EXPECT_TRUE(own.CanBeAttacked());
    hit.Land();
    EXPECT_EQ(enemy.Health.Hp, 960);
    // The cooldown of 2 seconds counts from the moment the unit was revealed: at 1.9 it can still
    // be attacked, at 2.2 no longer.
    Advance(1.9f);
    EXPECT_TRUE(own.CanBeAttacked());
    Advance(0.3f);
    EXPECT_FALSE(own.CanBeAttacked());
    own.DecrementHp(1, false);
    field.stage.Frames(2);
    EXPECT_TRUE(own.CanBeAttacked()) << "it was found out";
}

TEST_F(AbilitiesTest, OnlyDamageRevealsAnInvisibleUnit) {
    FightUnit& unit = Put(0, {20, 20});
    unit.ForceSetHp(500);
    Give(unit, "MagicShieldEffect", {{"cool_down", 1}, {"factor_hp_magic_shield", 10}, {"magic_shield_duration", 2}});
    Advance(1.1f);
    Give(unit, "InvisibilityAndDoubleDamage", {{"cool_down", 9}, {"increase_damage", 3}});
    // The shield ends here and takes its 100 hit points with it. That loss is no damage and must
    // not reveal the unit.
    Advance(2);
    ASSERT_EQ(unit.Health.Hp, 500) << "the shield is gone";
    EXPECT_FALSE(unit.CanBeAttacked());
    unit.Heal(100);
    // Follows the healing without a frame between them, so the unit has 50 more than before. It
    // must be found out all the same, which means that each change counts and not the sum.
    unit.DecrementHp(50, true);
    field.stage.Frames(2);
    EXPECT_TRUE(unit.CanBeAttacked());
}

TEST_F(AbilitiesTest, ASwarmIsStrongerTogether) {
    FightUnit* units[] = {&Put(0, {20, 20}, "Archer"), &Put(0, {20, 21}, "Archer"), &Put(0, {20, 22}, "Archer")};
    Give(*units[0], "BonusDamagePerUnit", {{"increase_damage", 10}});
    EXPECT_EQ(units[0]->Attack, 10);
    for (FightUnit* unit : units)
        field.Side(0).Selection.SetSelectedUnit(*unit);
    EXPECT_TRUE(units[0]->selectOval->IsActive());
    Advance(1.1f);
    // Each archer in the group, itself included, adds 10 percent: 10 × (1 + 3 × 0.1) = 13. The
    // change takes up to about a second to show, hence the waiting.
    EXPECT_FLOAT_EQ(units[0]->Attack, 13);
    field.Side(0).Selection.ResetAllSelectedUnit();
    Advance(1.1f);
    EXPECT_EQ(units[0]->Attack, 10);

    // Selects the units, gives them one common order and clears the selection again. What remains
    // to connect them is the order.
    const auto send = [&](std::initializer_list<FightUnit*> together) {
        for (FightUnit* unit : together)
            field.Side(0).Selection.SetSelectedUnit(*unit);
        field.Side(0).Orders.MoveUnitToPoint({60, 20}, false);
        field.Side(0).Selection.ResetAllSelectedUnit();
        Advance(1.1f);
    };
    send({units[0], units[1], units[2]});
    EXPECT_FLOAT_EQ(units[0]->Attack, 13) << "they march together, though none of them is selected";
    // The third archer gets an order of its own, so two are left together: 10 × 1.2 = 12.
    send({units[2]});
    EXPECT_FLOAT_EQ(units[0]->Attack, 12) << "one has left them";
}

TEST_F(AbilitiesTest, AVolleyHitsSeveralEnemiesAtOnce) {
    FightUnit& own = Put(0, {20, 20});
    FightUnit* enemies[] = {&Put(1, {21, 20}), &Put(1, {20, 21}), &Put(1, {19, 20}), &Put(1, {30, 20})};
    own.AttackTime = 1;
    // Two may be hit. The first two placed are hit and not the third, although the Hit names that
    // one; the fourth is 10 away and out of reach.
    Give(own, "MassShootingEffect", {{"chance", 1}, {"count_target", 2}});
    EXPECT_TRUE((Hit{.attacker = &own, .target = enemies[2]}.TryAbility(EffectCategory::StartAttack)));
    const float left[] = {990, 990, 1000, 1000};
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(enemies[i]->Health.Hp, left[i]) << i;
    // True is returned again although nobody loses hit points this time, so the result does not
    // tell that a volley was shot.
    EXPECT_TRUE((Hit{.attacker = &own, .target = enemies[2]}.TryAbility(EffectCategory::StartAttack))) << "it rests";
    EXPECT_EQ(enemies[0]->Health.Hp, 990);
}

TEST_F(AbilitiesTest, AMultipleAttackHitsSeveralTimes) {
    FightUnit& own = Put(0, {20, 20});
    FightUnit& enemy = Put(1, {21, 20});
    // Three is the number of blows in all, not of additional ones: 1000 - 3 × 10 = 970. The later
    // ones need the time that follows.
    Give(own, "DoubleAttackEffect", {{"chance", 1}, {"count_shoot", 3}});
    own.AttackTo(enemy, false);
    Hit{.attacker = &own, .target = &enemy}.Land();
    Advance(3);
    EXPECT_EQ(enemy.Health.Hp, 970);
}

TEST_F(AbilitiesTest, AnArchersDoubleShotDealsMoreDamage) {
    // Lets a ranger shoot at an enemy for 20 seconds and returns the damage. Only its attack is
    // released; its agent stays paused, so it does nothing but follow this order. Both units are
    // removed at the end, and the second run starts from the same state.
    const auto damageIn20Seconds = [this](float chance) {
        FightUnit& ranger = Put(0, {20, 20}, "Ranger");
        FightUnit& enemy = Put(1, {24, 20});
        Give(ranger, "DoubleAttackEffect", {{"chance", chance}, {"count_shoot", 2}});
        ranger.PauseAttack = false;
        ranger.AttackTo(enemy, false);
        Advance(20);
        const float damage = 1000 - enemy.Health.Hp;
        engine::DestroyNow(ranger.Owner());
        engine::DestroyNow(enemy.Owner());
        return damage;
    };
    const float once = damageIn20Seconds(0);
    // With an Attack of 10 this asks for at least 20 hits, so that the comparison below rests on
    // enough shots.
    EXPECT_GE(once, 200);
    EXPECT_GE(damageIn20Seconds(1), once * 1.6f) << "neither shot takes the place of the other";
}

TEST_F(AbilitiesTest, AUnitThatUsesAnAbilityCanBeHitByTheSame) {
    for (const char* kind : {"AreaDamageEffect", "DoubleAttackEffect"}) {
        FightUnit& own = Put(0, {20, 20});
        FightUnit& enemy = Put(1, {21, 20});
        const EffectModel& model = Model(kind, {{"chance", 1}, {"radius", 2}, {"count_shoot", 2}});
        // Both units point to the very same model, so the effect that one is using is also the one
        // that hits it.
        for (FightUnit* unit : {&own, &enemy})
            unit->Effects.EffectModels = {&model, 1};
        own.AttackTo(enemy, false);
        enemy.AttackTo(own, false);
        Hit{.attacker = &own, .target = &enemy}.Land();
        Hit{.attacker = &enemy, .target = &own}.Land();
        // The first hit has made the ability active on the unit that struck. It must nevertheless
        // lose its 10 when the answer comes.
        EXPECT_EQ(own.Health.Hp, 990) << kind;
        EXPECT_TRUE(enemy.Effects.CheckEffect(*model.effect)) << kind;
        engine::DestroyNow(own.Owner());
        engine::DestroyNow(enemy.Owner());
    }
}

TEST_F(AbilitiesTest, AGolemThrowsStonesAtDistantEnemies) {
    FightUnit& golem = Put(0, {20, 20}, "Golem");
    FightUnit& enemy = Put(1, {26, 20});
    Give(golem, "GolemThrowStoneEffect", {{"chance", 1}, {"radius", 7}});
    // The enemy is 6 away and the ability reaches 7. The stone is still to fly, so the damage is
    // checked 3 seconds later.
    EXPECT_TRUE((Hit{.attacker = &golem, .target = &enemy}.TryAbility(EffectCategory::AttackBeforeAnimation)));
    Advance(3);
    EXPECT_EQ(enemy.Health.Hp, 990);
    EXPECT_EQ(field.Side(0).GetCountsObject("FightUnit"), 1) << "goals count golems among the fighters";
    // The same numbers at the same distance do nothing for a fighter: the ability depends on who
    // uses it.
    Give(enemy, "GolemThrowStoneEffect", {{"chance", 1}, {"radius", 7}});
    EXPECT_FALSE((Hit{.attacker = &enemy, .target = &golem}.TryAbility(EffectCategory::AttackBeforeAnimation)));
}

TEST_F(AbilitiesTest, AnAlchemistLeavesPuddles) {
    FightUnit& alchemist = Put(0, {20, 20}, "Alchemist");
    FightUnit& enemy = Put(1, {25, 20});
    FightUnit& beside = Put(1, {26, 20});
    alchemist.AttackTime = 1;
    Give(alchemist, "AlchemistPuddleEffect", {{"chance", 1}, {"duration", 3}, {"radius", 2}});
    Hit{.attacker = &alchemist, .target = &enemy}.Land();
    // The puddle lasts 3 seconds and costs 10 a second within a radius of 2. The neighbour loses
    // 30, and the target another 10 for the hit itself.
    Advance(4);
    EXPECT_EQ(beside.Health.Hp, 970);
    EXPECT_EQ(enemy.Health.Hp, 960);
}

TEST_F(AbilitiesTest, EachAbilityIsDescribedWithItsNumbers) {
    const EffectModel& fire =
        Model("FlamingEffect", {{"chance", 0.25f}, {"duration", 3}, {"scale_damage_per_time", 0.5f}});
    const auto& fighter = *MainGameData::Get().GetModelFromName(ObjectNameSerialize("Fighter", {}));
    EXPECT_EQ(fire.effect->LocalizedName(), "Flames");
    // The chance is shown as a percentage, and the damage is worked out with the Attack in the
    // fighter's record: 3.5 a second at a scale of 0.5 means an Attack of 7, not the 10 that Put
    // gives to units.
    EXPECT_EQ(fire.effect->LocalizedDescription(fire, fighter),
              "25% of hits set the target on fire for 3 s: 3.5 damage a second.");
}

}  // namespace
}  // namespace game
