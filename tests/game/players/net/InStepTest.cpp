/*
 * Plays battles between two simulated devices, here and there, over one test server and checks
 * that both end up with the same objects, health, effects, gold and result. A test usually acts on
 * the device that owns a unit, lets frames pass so that the messages arrive, and then looks at the
 * copy on the other device. An object is found on both by its key, the pair of player id and spawn
 * id. In() comes before the global Get() objects are used, because both devices share one process
 * and those objects then stand for the chosen one.
 */
#include <algorithm>
#include <random>

#include "engine/assets/Assets.h"
#include "engine/match/RoomView.h"
#include "engine/objects/World.h"
#include "game/battle/BattleSettings.h"
#include "game/data/MainGameData.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForCave.h"
#include "game/units/SpineAnimation.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/shots/Bullet.h"
#include "tests/game/players/net/TwoDevices.h"
#include "tools/program/Duelist.h"

namespace game {
namespace {

class InStepTest : public TwoDevices {};

TEST_F(InStepTest, BothSeeTheSameBattle) {
    Meet();
    ASSERT_NE(here.Me(), there.Me());
    here.Player(here.Me()).SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(fighter));
    Frames(240);
    const auto seenHere = here.Objects(), seenThere = there.Objects();
    // Guards the loop below, which would pass without a single check if nothing had been spawned.
    EXPECT_GT(seenHere.size(), 4u);
    for (const auto& [id, object] : seenHere) {
        const auto other = seenThere.find(id);
        ASSERT_NE(other, seenThere.end()) << object->Owner()->name;
        EXPECT_EQ(object->idInConfig, other->second->idInConfig);
        // A copy follows its unit with a delay, so positions get half a unit of slack and health a
        // tenth of a point.
        EXPECT_NEAR(object->Position().x, other->second->Position().x, 0.5f) << object->Owner()->name;
        EXPECT_NEAR(object->Health.Hp, other->second->Health.Hp, 0.1f) << object->Owner()->name;
        EXPECT_NEAR(object->Health.MaxHp, other->second->Health.MaxHp, 0.1f) << object->Owner()->name;
    }
    // The loop proves that every object here exists there; equal sizes then rule out extra ones
    // there.
    EXPECT_EQ(seenHere.size(), seenThere.size());
}

TEST_F(InStepTest, ACallChangesOnlyTheObjectThatItNames) {
    Meet();
    const int owner = there.Me();
    const auto workerOf = [owner](Device& device) {
        return device.Player(owner).FindListObjectsByName("Worker")->FirstMapObject<Worker>();
    };
    const Worker *seen = workerOf(here), *worker = workerOf(there);
    // The id beside it comes first, because a call that works leaves a building set and would hide
    // a wrong reaction afterwards. For a worker with spawn id 5 the rounds name 6, then 5.
    for (const int besideIt : {1, 0}) {
        there.In();
        worker->Owner()->Get<engine::RoomView>()->Call(
            "UpdateWorkerStatesRpc", {false, false, true, false, fighter, worker->spawnId + besideIt});
        Frames(2);
        EXPECT_EQ(seen->CurrBuild() != nullptr, besideIt == 0);
        EXPECT_EQ(seen->CurrentTrip() == Worker::Trip::ToCastle, besideIt == 0);
    }
}

TEST_F(InStepTest, AbilitiesActForBothPlayers) {
    Meet();
    const int mine = here.Me(), his = there.Me();
    const auto spawn = [](Device& device, int id) {
        return std::pair(id, device.Player(id)
                                 .SpawnOne(*MainGameData::Get().FindUnitOrBuildingModelById(fighter),
                                           {.firstMove = engine::Vec3(20, 20)})
                                 .spawnId);
    };
    const auto frost = spawn(here, mine), victim = spawn(there, his);
    const auto unit = [](Device& device, std::pair<int, int> id) {
        return dynamic_cast<FightUnit*>(const_cast<MapObject*>(device.Objects().at(id)));
    };
    Frames(20);
    // Effects are set by hand on both devices and replace what the unit had. EffectModels points
    // at the last element of models, so the elements must keep their address while more are added.
    const auto give = [&](std::pair<int, int> id, const char* kind, std::map<std::string, float, std::less<>> params) {
        for (Device* device : {&here, &there}) {
            MapObject& owner = *unit(*device, id);
            models.push_back({engine::Assets::Get().LoadNow<Effect>(std::string("records/effects/") + kind), params});
            owner.Effects.EffectModels = {&models.back(), 1};
        }
    };
    const auto strike = [&] {
        Hit{.attacker = unit(here, frost), .target = unit(here, victim)}.Land();
        Frames(10);
    };
    FightUnit &own = *unit(there, victim), &copy = *unit(here, victim);
    // With their own attacks paused, the units lose health through strike() and not at random
    // moments.
    own.PauseAttack = unit(here, frost)->PauseAttack = true;
    ASSERT_TRUE(Until([&] { return engine::Distance(own.Position(), unit(there, frost)->Position()) < 2; }));
    Frames(20);

    give(frost, "FreezeEffect", {{"chance", 1}, {"duration", 1}});
    strike();
    EXPECT_TRUE(own.PauseMove) << "its player cannot move it";
    EXPECT_EQ(copy.spineAnimation->Pace, 0) << "and the other one sees it";
    // The freeze lasts 1 second. The 10 frames in strike() are 0.17 seconds and these 80 bring it
    // to 1.5, so it must be over.
    Frames(80);
    EXPECT_FALSE(own.PauseMove);
    EXPECT_EQ(copy.spineAnimation->Pace, 1);

    there.In();
    // Without lost health, Heal would have nothing to restore and the comparison would prove
    // nothing.
    ASSERT_LT(own.Health.Hp, own.Health.MaxHp);
    own.Heal(1);
    Frames(10);
    EXPECT_EQ(copy.Health.Hp, own.Health.Hp);

    give(frost, "FreezeEffect", {{"chance", 0}});
    give(victim, "BlockEffect", {{"chance", 1}});
    const float before = own.Health.Hp;
    strike();
    EXPECT_EQ(own.Health.Hp, before);
    EXPECT_EQ(copy.Health.Hp, before);

    give(victim, "MagicShieldEffect",
         {{"cool_down", 0.5f}, {"factor_hp_magic_shield", 100}, {"magic_shield_duration", 1}});
    there.In();
    own.Effects.UseCooldownEffect();
    // Frame 40 is 0.67 seconds, past the cool_down of 0.5, and the shield then counts as extra Hp.
    // The strike ends at frame 50, and 50 more reach 1.67 seconds, beyond cool_down and duration
    // together (1.5).
    Frames(40);
    EXPECT_GT(copy.Health.Hp, before);
    strike();
    EXPECT_LT(own.Health.Hp, own.Health.MaxHp);
    Frames(50);
    EXPECT_EQ(own.Health.Hp, before) << "the shield was hurt, not the unit";
    EXPECT_EQ(copy.Health.Hp, before);

    give(victim, "InvisibilityAndDoubleDamage", {{"increase_damage", 2}});
    there.In();
    own.Effects.UseCooldownEffect();
    Frames(5);
    EXPECT_FALSE(copy.CanBeAttacked()) << "an invisible unit can't be attacked";
}

TEST_F(InStepTest, ABadConnectionKeepsBothInStep) {
    Meet();
    for (Device* device : {&here, &there}) {
        device->In();
        device->stage.app->Start(tools::Duelist::Play());
    }
    std::minstd_rand dice(5);
    const auto wait = [&] {
        // About one frame in fifty has a delay of 0.15 seconds; the others get 0.03 to 0.0465. The
        // fixed seed makes the dice fall the same way in each run.
        server.delay = dice() % 50 == 0 ? 0.15 : 0.03 + static_cast<double>(dice() % 100) / 6000;
        Frames();
    };
    using Places = std::map<std::pair<int, int>, engine::Vec3>;
    const auto placesOf = [](Device& device) {
        Places places;
        for (const auto& [id, object] : device.Objects())
            places[id] = object->Position();
        return places;
    };
    // In tenths of a second: how far a copy lags behind its unit, and how long it may stand in the wrong place.
    constexpr int late = 2, tooLong = 5;
    std::deque<std::pair<Places, Places>> seen;
    std::map<std::pair<int, int>, int> astray;
    for (int tenths = 0; tenths < 700; ++tenths) {
        for (int i = 0; i < 6; ++i)
            wait();
        seen.emplace_back(placesOf(here), placesOf(there));
        // Compares only once three snapshots are there: the newest copies are then held against
        // the owner's positions of two tenths earlier.
        if (seen.size() <= late)
            continue;
        const auto compare = [&](const Places& copies, const Places& real, int owner) {
            for (const auto& [id, place] : copies)
                if (const auto found = real.find(id); id.first == owner && found != real.end()) {
                    int& since = astray[id];
                    // Counts tenths in a row at more than 1 unit away and starts again at 0 once
                    // the copy is close, so a short jump passes and a sixth tenth in the wrong
                    // place fails.
                    since = engine::Distance(place, found->second) > 1 ? since + 1 : 0;
                    ASSERT_LE(since, tooLong) << id.first << "'s " << id.second;
                }
        };
        compare(seen.back().first, seen.front().second, there.Me());
        compare(seen.back().second, seen.front().first, here.Me());
        seen.pop_front();
    }

    // Puts the gold of both players and what is left in each site into one list, so that gold lost
    // or counted twice on one device shows up.
    const auto mined = [&](Device& device) {
        std::vector<std::int64_t> gold{device.Player(0).PlayerCraftGold, device.Player(1).PlayerCraftGold};
        for (const auto* site : device.Player(0).FindObjectsInPreSpawned<PlaceForCave>())
            gold.push_back(site->CurrentCapacity());
        return gold;
    };
    const auto kinds = [](Device& device) {
        std::map<std::pair<int, int>, int> kinds;
        for (const auto& [id, object] : device.Objects())
            kinds[id] = object->idInConfig;
        return kinds;
    };
    // Both sides still play, so the lists need to agree at just one moment within 5 seconds.
    EXPECT_TRUE(Until([&] { return mined(here) == mined(there) && kinds(here) == kinds(there); }, 5));
    EXPECT_GT(here.Player(0).PlayerCraftGold + here.Player(1).PlayerCraftGold, 0);

    there.Player(there.Me()).FirstCastle()->DecrementHp(1e6f, false);
    ASSERT_TRUE(Until([&] { return here.State() == BattleState::Ended && there.State() == BattleState::Ended; }, 5));
    EXPECT_EQ(here.Result(), GameOverState::Win);
    EXPECT_EQ(there.Result(), GameOverState::Lose);
}

TEST_F(InStepTest, ABattleLeavesNothingInMemory) {
    const auto army = [&](Device& device) {
        for (const int card : {archer, archer, fighter}) {
            device.In();
            auto& own = *BattleManager::ThisPlayerController();
            own.SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(card),
                            {.firstMove = engine::Vec3(50, 25)});
        }
    };
    const auto isShooting = [](Device& device) {
        device.In();
        const auto shots = MapController::Get()->MoveItems()->GetBelow<Bullet>();
        // A bullet can exist while its object is inactive; such a one doesn't count as a shot.
        return std::ranges::any_of(shots, [](const Bullet* shot) { return shot->Owner()->IsActive(); });
    };
    for (int round = 0; round < 2; ++round) {
        for (Device* device : {&here, &there}) {
            device->In();
            BattleManager::Get().StartBattle(BattleSettings::OfCampaign(3));
            ASSERT_TRUE(Until([&] { return device->State() == BattleState::Running; }));
            device->Player(1).SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(archer),
                                          {.firstMove = engine::Vec3(50, 25)});
            army(*device);
            // Waits for a shot in the air, so that the battle is left with objects still in
            // motion.
            EXPECT_TRUE(Until([&] { return isShooting(*device); }, 60));
            device->In();
            BattleManager::Get().Leave();
        }
        Meet();
        for (Device* device : {&here, &there})
            army(*device);
        const std::size_t all = here.Objects().size();
        // Waits until an object has gone as well, so that the connection is cut after a loss and
        // while shots fly.
        EXPECT_TRUE(Until([&] { return here.Objects().size() < all && isShooting(here); }, 60));
        here.In().Disconnect();
        here.In();
        BattleManager::Get().GameOver(GameOverState::Lose, GameOverStatus::Disconnected);
        ASSERT_TRUE(Until([&] { return there.State() == BattleState::Ended; }));
        here.In();
        PhotonManager::Get().Connect();
    }
    for (Device* device : {&here, &there}) {
        device->In();
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(3));
        ASSERT_TRUE(Until([&] { return device->State() == BattleState::Running; }));
        Frames(60);
        device->In();
        // Graves is read a second into a fresh battle, after two rounds of battles that were left
        // or broken off.
        EXPECT_EQ(engine::World::Get().Graves(), 0u);
        device->stage.TakeErrors();
    }
}

}  // namespace
}  // namespace game
