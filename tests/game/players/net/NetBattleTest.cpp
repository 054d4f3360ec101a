/*
 * Lets one player of a duel send false claims, random messages or nothing more at all, and checks
 * what the other player's device makes of it. The dishonest side goes past the game's own rules by
 * calling RoomClient, RoomView and PhotonManager directly; the test then runs frames so that the
 * messages arrive, and reads the state on the honest device. Further tests cover how a duel ends
 * when castles fall together, a player leaves or a device is interrupted. The table of calls
 * serves both the format check and the random messages, so its order matters twice.
 */
#include <array>
#include <cstdlib>
#include <gmock/gmock.h>
#include <random>

#include "engine/assets/Assets.h"
#include "engine/core/Broker.h"
#include "engine/core/Clock.h"
#include "engine/match/RoomClient.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Instantiate.h"
#include "engine/phone/PhoneScript.h"
#include "engine/rooms/RoomServer.h"
#include "engine/rooms/ValueRecord.h"
#include "engine/run/AppState.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameOverController.h"
#include "game/battle/net/PhotonManager.h"
#include "game/battle/net/PhotonNetControllerGame.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/players/net/Births.h"
#include "game/players/net/Calls.h"
#include "game/players/net/PlayerActions.h"
#include "game/progress/Saves.h"
#include "game/start/LoaderController.h"
#include "game/units/Effect.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/worker/Worker.h"
#include "tests/game/players/net/TwoDevices.h"
#include "tests/stage/Stage.h"
#include "tools/program/Duelist.h"

namespace game {
namespace {

// The calls between devices: each name with the types of its values.
const std::pair<std::string, std::string> spoken[]{{"SetDamage", "fiib"},
                                                   {"ShowAttackRingRPC", "ib"},
                                                   {"BeginEffect", "ii"},
                                                   {"LendHp", "ff"},
                                                   {"ShowLooks", "bfffff"},
                                                   {"PunPlaySpineAnimation", "si"},
                                                   {"PunRotateSpine", "vi"},
                                                   {"PunRotateStaticSpine", "vi"},
                                                   {"PunDamageSpine", "i"},
                                                   {"ShootToTarget", "ibb"},
                                                   {"ShootToTarget", "ii"},
                                                   {"PlayEffectRpc", "ibi"},
                                                   {"PauseEffectRpc", "bi"},
                                                   {"StopEffectRpc", "i"},
                                                   {"DecrementFromOther", "li"},
                                                   {"EnableIndicatorRpc", "ibi"},
                                                   {"UpdateWorkerStatesRpc", "bbbbii"}};

// Builds the same kind of list as the table from the call types themselves, in the order of the
// template arguments. Each call is default-constructed, since only the types of its values count.
template <class... Call>
std::vector<std::pair<std::string, std::string>> Spoken() {
    const auto typesOf = [](const engine::Values& values) {
        std::string types;
        // The index of a value's type picks the letter, so the string must follow the order of the
        // types in engine::Value. SetDamage yields the indexes 5, 3, 3 and 1, which gives fiib.
        for (const engine::Value& value : values)
            types += "0bcilfsv"[value.index()];
        return types;
    };
    return {{Call::Name, typesOf(engine::AsValues(Call()))}...};
}

TEST(CallsTest, OlderGamesUnderstandAllCalls) {
    using namespace calls;
    // The lists are compared entry by entry, so a call needs the same place in both. A difference
    // in types means that a device with an older game would read the call differently.
    // ShootToTarget stands twice, because units and guns send different values under one name.
    const auto now = Spoken<SetDamage, ShowAttackRing, BeginEffect, LendHp, ShowLooks, PlaySpineAnimation, RotateSpine,
                            RotateStaticSpine, DamageSpine, ShootOfUnit, ShootOfGun, PlayEffect, PauseEffect,
                            StopEffect, DecrementGold, EnableIndicator, UpdateWorkerStates>();
    EXPECT_THAT(now, testing::ElementsAreArray(spoken));
}

class NetBattleTest : public TwoDevices {};

TEST_F(NetBattleTest, FalseClaimsOfAPlayerAreIgnored) {
    Meet();
    const int honest = here.Me(), liar = there.Me();
    const auto seen = here.Objects();
    there.In();
    const PhotonManager& lies = PhotonManager::Get();
    // Claims in the honest player's name, an impossible amount of gold, a player who doesn't exist
    // with text instead of a number, and an unknown action: here must stay unchanged after each of
    // them.
    lies.SendPlayerActionEvent(PlayerAction::UseCastleUpgrade, honest);
    lies.SendPlayerActionEvent(PlayerAction::PlayerGameOver, honest, {static_cast<int>(GameOverState::Lose)});
    lies.SendPlayerActionEvent(PlayerAction::CraftGold, liar, {std::int64_t{1} << 60});
    lies.SendPlayerActionEvent(PlayerAction::PlayerGameOver, 77, {"nonsense"});
    lies.SendPlayerActionEvent(static_cast<PlayerAction>(77), liar);
    // The values are owner, card and spawn number: a unit for the other player, an unknown card,
    // and lists that end too early. The last one is empty, so a reader must check the length
    // before it takes even the owner.
    for (const engine::Values& birth : {engine::Values{honest, fighter, 1}, {liar, 4711, 1}, {liar}, {}})
        engine::RoomClient::Get().Spawn("templates/units/fighter", {20, 20, 0}, birth);
    const MapObject& castle = *there.Player(honest).FirstCastle();
    castle.Owner()->Get<engine::RoomView>()->Call("SetDamage", {1e9f, castle.spawnId, honest, true});
    for (const GameOverState claim : {GameOverState::Win, GameOverState::Tie}) {
        there.In();
        lies.SendPlayerActionEvent(PlayerAction::PlayerGameOver, liar, {static_cast<int>(claim)});
        Frames(300);
        EXPECT_EQ(here.State(), BattleState::Running) << "he hasn't won here";
    }
    EXPECT_EQ(here.Objects().size(), seen.size());
    EXPECT_EQ(here.Player(honest).CastleLevel(), 0);
    // DeltaHp is 1 at full health, so the claimed hit of 1e9 took nothing.
    EXPECT_EQ(here.Player(honest).FirstCastle()->Health.DeltaHp(), 1);
    EXPECT_EQ(here.Player(liar).PlayerCraftGold, 0);

    there.In().Disconnect();
    EXPECT_TRUE(Until([&] { return here.State() == BattleState::Ended; }, 5));
    EXPECT_EQ(here.Result(), GameOverState::Win);
    there.stage.TakeErrors();
}

TEST_F(NetBattleTest, AnImpossibleHitIsUndone) {
    Meet();
    const MapObject& unit = here.Player(here.Me()).SpawnOne(*MainGameData::Get().FindUnitOrBuildingModelById(fighter),
                                                            {.position = engine::Vec3(20, 20)});
    const std::pair id(unit.PlayerId, unit.spawnId);
    Frames(20);
    auto& copy = const_cast<MapObject&>(*there.Objects().at(id));
    copy.DecrementHp(copy.Health.MaxHp / 2, false);  // the other player has no unit nearby that could have hit it
    Frames(10);
    // The unit keeps its health on its owner's device, and the copy must return to that value.
    // Checking the unit alone would miss a copy that stays at half health.
    EXPECT_EQ(unit.Health.DeltaHp(), 1);
    EXPECT_EQ(copy.Health.DeltaHp(), 1);
}

// The gold has run out, so both castles starve.
TEST_F(NetBattleTest, TheStrongerArmysCastleFallsLast) {
    Meet();
    server.delay = 0.05;
    for (const auto& [device, soldiers] : {std::pair(&here, 1), std::pair(&there, 4)})
        for (int i = 0; i < soldiers; ++i)
            device->Player(device->Me()).SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(fighter));
    Frames(60);
    for (Device* device : {&here, &there}) {
        MapObject& castle = *device->Player(device->Me()).FirstCastle();
        // Both castles keep a tenth of their health, which shortens the starving and leaves the
        // armies, one fighter against four, as the difference.
        castle.DecrementHp(castle.Health.MaxHp * 0.9f, false);
        Frames(20);
    }
    for (Device* device : {&here, &there}) {
        // Each device has its own broker, so the message has to be published on both.
        device->In();
        Publish(EmptyMsg(MessageID::SuddenDead));
    }
    ASSERT_TRUE(Until([&] { return here.State() == BattleState::Ended && there.State() == BattleState::Ended; }, 60));
    EXPECT_EQ(here.Result(), GameOverState::Lose);
    EXPECT_EQ(there.Result(), GameOverState::Win);
}

TEST_F(NetBattleTest, TheLastHitShowsTheSameDamageOnBothDevices) {
    Meet();
    constexpr float blow = 12;
    MapObject& unit = here.Player(here.Me()).SpawnOne(*MainGameData::Get().FindUnitOrBuildingModelById(fighter),
                                                      {.position = engine::Vec3(20, 20)});
    const std::pair id(unit.PlayerId, unit.spawnId);
    Frames(20);
    std::vector<float> shown;
    auto& copy = const_cast<MapObject&>(*there.Objects().at(id));
    // Records only damage that is shown to the player. The subscription must live until the hit
    // arrives, and shown is declared first so that it outlives the subscription.
    const engine::Subscription seen = copy.OnDecrementHp.Subscribe([&](float damage, bool isShown) {
        if (isShown)
            shown.push_back(damage);
    });
    // The copy can have more health than the unit, because damage and healing may arrive in another order.
    copy.ForceSetHp(copy.Health.MaxHp);
    here.In();
    // The unit has 11 health and takes a blow of 12. Showing the health lost would give 11, so the
    // full 12 must reach the other device, where the copy stands at its maximum and still has to
    // die.
    unit.ForceSetHp(blow - 1);
    unit.DecrementHp(blow, true);
    Frames(10);
    EXPECT_EQ(shown, std::vector{blow});
    EXPECT_FALSE(there.Objects().contains(id));
}

TEST_F(NetBattleTest, TheOpponentCannotPauseTheBattleForLong) {
    Meet();
    const auto isStopped = [&] {
        here.In();
        return engine::Clock::Get().StandsStill();
    };
    std::string told;
    here.In();
    // Subscribes on here's broker. The text keeps the order of the alerts, so a repeated or
    // missing one shows up in the comparison below.
    const engine::Subscription news = engine::Broker::Get().onPublished.Subscribe([&](const engine::Message& message) {
        if (message.Id() == static_cast<int>(MessageID::ShowFullScreenAlert))
            told += "stopped ";
        if (message.Id() == static_cast<int>(MessageID::DestroyFullScreenAlert))
            told += "goes on ";
    });
    const auto pause = [&](bool isPause, int id = PhotonNetControllerGame::NetControllerId) {
        there.In().Send(PhotonNetControllerGame::PauseGameCode, {id, isPause});
        Frames(10);
    };
    // Id 7 isn't that of the battle's controller, so the message must neither stop the clock nor
    // show an alert.
    pause(true, 7);
    EXPECT_FALSE(isStopped()) << "a device that isn't in this battle can't pause it";
    pause(true);
    EXPECT_TRUE(isStopped());
    pause(false);
    EXPECT_FALSE(isStopped());
    EXPECT_EQ(told, "stopped goes on ");
    const MapObject& runner =
        there.Player(there.Me()).SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(fighter));
    Frames(60);
    const MapObject& seen = *here.Objects().at({runner.PlayerId, runner.spawnId});
    pause(true);
    const engine::Vec3 before = seen.Position();
    there.In();
    runner.Owner()->SetPosition({50, 25, 0});
    // Nobody sends the end of this pause: it has to run out on its own within LongestPause.
    // Meanwhile the runner has jumped on his own device, and here must not follow.
    EXPECT_TRUE(Until([&] { return !isStopped(); }, PhotonNetControllerGame::LongestPause));
    EXPECT_LT(engine::Distance(seen.Position(), before), 1) << "his army stands still, too";
    pause(true);
    EXPECT_FALSE(isStopped()) << "he has had his pauses";
}

TEST_F(NetBattleTest, ALoserCannotClaimAVictoryOrATie) {
    Meet();
    const int loser = there.Me();
    // On here the opponent's castle has fallen, and here declares its win before the loser's
    // claims arrive. His Win and Tie contradict what here has seen and must not turn the result
    // into a tie.
    here.Player(loser).FirstCastle()->Health.Hp = 0;
    BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved);
    there.In();
    for (const GameOverState claim : {GameOverState::Win, GameOverState::Tie})
        PhotonManager::Get().SendPlayerActionEvent(PlayerAction::PlayerGameOver, loser, {static_cast<int>(claim)});
    ASSERT_TRUE(Until([&] { return here.State() == BattleState::Ended; }, 5));
    EXPECT_EQ(here.Result(), GameOverState::Win);
}

TEST_F(NetBattleTest, ADishonestPlayerCannotTakeGoldOrUpgrades) {
    Meet();
    const int honest = here.Me(), thief = there.Me();
    const ModelSpawnMapObject& cave = *PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    // The first site in player 0's list stands for the same place on both devices, so the two
    // lists must have the same order.
    const auto siteOf = [](Device& device) { return device.Player(0).FindObjectsInPreSpawned<PlaceForCave>().front(); };
    SendWorker(there, siteOf(there)->Position());
    MapObject& mine = there.Player(thief).SpawnObject(cave, {.place = siteOf(there)});
    ASSERT_TRUE(Until([&] { return siteOf(here)->IsBuildOnPlace(); }, 3));
    const std::int64_t gold = siteOf(here)->CurrentCapacity();

    there.In();
    const auto call = [](const MapObject& object, const char* name, engine::Values arguments) {
        object.Owner()->Get<engine::RoomView>()->Call(name, std::move(arguments));
    };
    const MapObject &ownCastle = *there.Player(thief).FirstCastle(), &castle = *there.Player(honest).FirstCastle();
    const engine::Vec3 gate = there.Player(thief).SpawnPoint.front()->Position();
    here.In();
    models.push_back(
        {engine::Assets::Get().LoadNow<Effect>("records/effects/MagicShieldEffect"), {{"factor_hp_magic_shield", 3}}});
    // Gives here's copy of the castle a shield effect, so that LendHp isn't refused merely for
    // want of one and the claimed amounts have to decide.
    here.Player(thief).FirstCastle()->Effects.EffectModels = {&models.back(), 1};
    there.In();
    constexpr int spearman = 102;
    // The spearman is outside the thief's deck, so he must not appear even at the right gate.
    ASSERT_FALSE(there.Player(thief).PlayerData().Deck.Contains(spearman));
    const InfoUpgrade& lesson = *MainGameData::Get().FindUnitOrBuildingModelById(fighter)->GetUpgrade();
    // Counted from 20'000'000, golems take the numbers 500 to 549, castles 600 to 649 and the
    // fighters far from the gate 900 to 949, so none of them collide. The births at the gate
    // repeat 800 and 801 in each round, so the fighter may count once and not fifty times.
    for (int i = 0; i < 50; ++i) {
        const int number = 20'000'500 + i;
        engine::RoomClient::Get().Spawn("templates/units/golem", {20, 20, 0}, {thief, 133, number});
        engine::RoomClient::Get().Spawn("templates/buildings/castle", {20, 20, 0}, {thief, 1, number + 100});
        engine::RoomClient::Get().Spawn("templates/units/fighter", {20, 20, 0}, {thief, fighter, 20'000'900 + i});
        engine::RoomClient::Get().Spawn("templates/units/fighter", gate, {thief, fighter, 20'000'800});
        engine::RoomClient::Get().Spawn("templates/units/spearman", gate, {thief, spearman, 20'000'801});
        // Claims 100 gold in each round, 5'000 in all, of which the check below lets at most 100
        // leave the site.
        call(mine, "DecrementFromOther", {std::int64_t{100}, mine.spawnId});
        call(castle, "SetDamage", {5.0f, castle.spawnId, honest, true});
        // Negative damage would heal the castle. This and the LendHp calls are covered below,
        // where Hp and MaxHp on here must equal those on the thief's own device.
        call(ownCastle, "SetDamage", {-100.0f, ownCastle.spawnId, thief, true});
        call(ownCastle, "LendHp", {1e6f, 1e6f});
        call(ownCastle, "LendHp", {30.0f, 30.0f});
        call(ownCastle, "LendHp", {0.0f, 1e6f});
        PhotonManager::Get().SendPlayerActionEvent(PlayerAction::CraftGold, thief, {std::int64_t{50}});
        PhotonManager::Get().SendPlayerActionEvent(PlayerAction::UseCastleUpgrade, thief);
        PhotonManager::Get().SendPlayerActionEvent(PlayerAction::UseUpgrade, thief, {lesson.idObject});
    }
    Frames(120);
    EXPECT_GE(siteOf(here)->CurrentCapacity(), gold - 100) << "no more than his workers carry";
    EXPECT_LE(here.Player(thief).PlayerCraftGold, gold - siteOf(here)->CurrentCapacity());
    EXPECT_EQ(here.Player(thief).GetCountsObject("FightUnit"), 1) << "once, and out of his own gate";
    EXPECT_EQ(here.Player(thief).UpgradeWorker()->GetStateUpgrade(lesson).level,
              there.Player(thief).UpgradeWorker()->GetStateUpgrade(lesson).level)
        << "cards learn between battles";
    EXPECT_EQ(here.Player(thief).GetCountsObject("Castle"), 1);
    EXPECT_LE(here.Player(thief).CastleLevel(), 2) << "he can pay two, each at its own price";
    EXPECT_EQ(here.Player(thief).FirstCastle()->Health.Hp, ownCastle.Health.Hp);
    EXPECT_EQ(here.Player(thief).FirstCastle()->Health.MaxHp, ownCastle.Health.MaxHp);
    EXPECT_EQ(here.Player(honest).FirstCastle()->Health.DeltaHp(), 1) << "the attacker's units are too far away";
}

TEST_F(NetBattleTest, ADishonestPlayerCannotHaveALargerArmyThanHisCastleAllows) {
    Meet();
    const int cheat = there.Me();
    const engine::Vec3 gate = there.Player(cheat).SpawnPoint.front()->Position();
    PlayerController& seen = here.Player(cheat);
    // Money for everything, so that refusals come from the size of the army and not from the
    // price.
    seen.AddMoney(1'000'000);
    const int squads = seen.Shop.MaxCount(CategorySpawnObject::Units);
    const auto sizeOf = [&](int card) {
        return Births::SquadSize(seen, *MainGameData::Get().FindUnitOrBuildingModelById(card));
    };
    // Shared by all calls of send(), so that no birth is refused for a repeated number.
    int number = 20'000'500;
    const auto send = [&](const char* look, int card, int count) {
        there.In();
        for (int i = 0; i < count; ++i)
            engine::RoomClient::Get().Spawn(look, gate, {cheat, card, number++});
        Frames(30);
    };
    send("templates/units/archer", archer, sizeOf(archer));
    // Asks for as many squads of fighters as the castle allows in all, though the archers already
    // hold one place. With 4 squads of 3, 12 fighters are sent and 9 may appear.
    send("templates/units/fighter", fighter, squads * sizeOf(fighter));
    // These come when the army is full, so the number of archers must stay at one squad.
    send("templates/units/archer", archer, 5);
    EXPECT_EQ(here.Player(cheat).GetCountsObject("DistanceFightUnit"), sizeOf(archer));
    EXPECT_EQ(here.Player(cheat).GetCountsObject("FightUnit"), (squads - 1) * sizeOf(fighter));
}

TEST_F(NetBattleTest, TheGoldOfASoldHouseCountsOnBothDevices) {
    Meet();
    const int seller = there.Me();
    const ModelSpawnMapObject& warehouse = *MainGameData::Get().FindUnitOrBuildingModelById(4);
    SendWorker(there, {20, 20, 0});
    const MapObject& house = there.Player(seller).SpawnObject(warehouse, {.position = engine::Vec3(20, 20)});
    ASSERT_TRUE(Until([&] { return here.Player(seller).GetCountsObject("Warehouse") == 1; }, 3));
    const std::int64_t gold = here.Player(seller).GetMoneyPlayer().ToLong();
    there.In();
    // The house is destroyed on the seller's device; here learns of it by message and must add the
    // price to its own count of his money.
    engine::Destroy(house.Owner());
    ASSERT_TRUE(Until([&] { return here.Player(seller).GetCountsObject("Warehouse") == 0; }, 3));
    EXPECT_GE(here.Player(seller).GetMoneyPlayer().ToLong(), gold + 60) << "so what he buys with it is not refused";
}

// MESSAGES in the environment sets how many messages are sent.
TEST_F(NetBattleTest, RandomMessagesHarmNoOtherPlayer) {
    Meet();
    const int honest = here.Me();
    const char* seed = std::getenv("SEED");
    // Without SEED the dice start from 7 and fall the same way in each run; another seed tries
    // other messages.
    std::minstd_rand dice(seed ? static_cast<unsigned>(std::atoi(seed)) : 7);
    const auto any = [&](auto... values) {
        const std::array all{engine::Value(values)...};
        return all[dice() % all.size()];
    };
    const auto nonsense = [&](std::string_view types, int number) {
        // About one value in twenty gets a random type; the others fit their letter but lean to
        // extremes. For i, number stands twice among seven choices, so that the calls often name
        // something that exists.
        engine::Values values;
        for (const char type : types)
            values.push_back(dice() % 20 == 0 ? any("?", 1.5f, true, std::int64_t{7})
                             : type == 'f'    ? any(0.0f, -1.0f, 0.5f, 30.0f, 1e30f, -1e30f)
                             : type == 'i'    ? any(number, number, -1, 0, 1, 5, 1 << 30)
                             : type == 'l'    ? any(std::int64_t{-5}, std::int64_t{20}, std::int64_t{1} << 62)
                             : type == 'b'    ? any(true, false)
                             : type == 'v'    ? any(engine::Vec2{1, 0}, engine::Vec2{1e5f, -1e5f})
                                              : any("death_", "build_", "", "no such clip"));
        // About one list in twenty is cut to a random length. The + 1 allows each length from 0 to
        // the full one and avoids a division by zero for an empty list.
        if (dice() % 20 == 0)
            values.resize(dice() % (values.size() + 1));
        return values;
    };
    const char* wanted = std::getenv("MESSAGES");
    int messages = wanted ? std::atoi(wanted) : 5'000;
    // Counts messages, not frames. Each frame that doesn't return sends at least one, so the loop
    // ends.
    for (int frame = 0; messages > 0; ++frame) {
        // If the rooms have closed the dishonest guest's connection, the other player wins.
        if (here.State() != BattleState::Running || there.State() != BattleState::Running) {
            EXPECT_TRUE(Until([&] { return here.State() == BattleState::Ended; }, 5));
            EXPECT_EQ(here.Result(), GameOverState::Win);
            here.stage.TakeErrors();
            there.stage.TakeErrors();
            return;
        }
        there.In();
        for (const auto& [id, object] : there.Objects()) {
            // The guest may kill his own objects, so he sends no SetDamage for them: they must last for the whole test.
            // He sends nothing at all for his castle, because without it he would have lost.
            const bool isHis = id.first != honest;
            if (isHis && object->KindName() == "Castle")
                continue;
            // For his own objects isHis counts as 1: the index runs from 1 to 16 and leaves out
            // entry 0, SetDamage, which therefore must stay first in the table. For the other
            // player's it runs from 0 to 16.
            const auto& [name, types] = spoken[isHis + dice() % (std::size(spoken) - isHis)];
            if (auto* view = object->Owner()->Get<engine::RoomView>(); view && dice() % 3 == 0) {
                view->Call(name, nonsense(types, dice() % 2 == 0 ? id.second : id.first));
                --messages;
            }
        }
        --messages;
        engine::RoomClient& rooms = engine::RoomClient::Get();
        const auto action = static_cast<int>(dice() % 7);
        // The player id runs from -1 to 2, so it is sometimes his own, sometimes the other's and
        // sometimes nobody's.
        engine::Values data{action, static_cast<int>(dice() % 4) - 1};
        // Random data could say that the guest gives up, which he may.
        if (action != static_cast<int>(PlayerAction::PlayerGameOver))
            std::ranges::move(nonsense(any(0, 1) == engine::Value(0) ? "sif" : "l", 101), std::back_inserter(data));
        // About three in four of these messages have code 0; the rest get a random byte, so that
        // unknown codes arrive too.
        rooms.Send(static_cast<std::uint8_t>(dice() % 4 == 0 ? dice() % 256 : 0), std::move(data));
        if (frame % 20 == 0)
            rooms.Spawn(frame % 40 == 0 ? "templates/units/archer" : "templates/buildings/cave", {30, 20, 0},
                        nonsense("iiii", static_cast<int>(dice() % 200)));
        // Repeated in each frame: the guest must not be able to throw the other player out of the
        // battle.
        rooms.Kick(1);
        rooms.Show(true, true);
        Frames();
    }
    EXPECT_EQ(here.State(), BattleState::Running);
    EXPECT_EQ(here.Player(honest).CastleLevel(), 0);
    EXPECT_EQ(here.Player(honest).PlayerCraftGold, 0);
    int own = 0;
    // A true comparison adds 1, so only the honest player's objects at full health are counted; a
    // lost or damaged one makes the sum too small.
    for (const auto& [id, object] : here.Objects())
        own += id.first == honest && object->Health.DeltaHp() == 1;
    EXPECT_EQ(own, 3) << "his castle and two workers";
    here.stage.TakeErrors();

    there.In();
    engine::PhoneScript().Next("device/network", false);
    ASSERT_TRUE(Until([&] { return here.State() == BattleState::Ended && there.State() == BattleState::Ended; }, 5));
    EXPECT_EQ(here.Result(), GameOverState::Win);
    EXPECT_EQ(there.Result(), GameOverState::Lose) << "a player who loses the connection loses the battle";
    there.stage.TakeErrors();
}

TEST_F(NetBattleTest, APlayerWhoLeavesAtAnyMomentDoesNotBlockTheOther) {
    // None counts as over, because a player can leave before his battle has begun.
    const auto isOver = [](Device& device) {
        const BattleState state = device.State();
        return state == BattleState::Ended || state == BattleState::None;
    };
    // From the first frame to 7 seconds after the launch, each with one player leaving and with
    // both, which makes 8 cases.
    for (const int frames : {1, 5, 30, 420})
        for (const bool both : {false, true}) {
            SCOPED_TRACE(std::to_string(frames) + (both ? " both" : ""));
            Launch(CastleConfigType::Arena, P::Get().castlesConfig->Arenas.front());
            Frames(frames);
            there.In().Disconnect();
            if (both)
                here.In().Leave();
            ASSERT_TRUE(Until([&] { return isOver(here); }, 40));
            there.In();
            // The battle may not exist yet at this moment, so GameOver is called only while one
            // runs.
            if (BattleManager::IsRunning())
                BattleManager::Get().GameOver(GameOverState::Lose, GameOverStatus::Disconnected);
            ASSERT_TRUE(Until([&] { return isOver(there); }, 40));
            there.In();
            PhotonManager::Get().Connect();
        }
    here.stage.TakeErrors();
    there.stage.TakeErrors();
}

TEST_F(NetBattleTest, ADuelCannotStartOnAMapForOnePlayer) {
    Launch(CastleConfigType::Campaign, P::Get().castlesConfig->MetaCastles.front());
    for (Device* device : {&here, &there}) {
        EXPECT_EQ(device->State(), BattleState::None);
        device->stage.TakeErrors();
    }
    // A normal duel must still start, so the refused launch has left nothing behind that blocks
    // it.
    Meet();
}

TEST_F(NetBattleTest, TwoVictoriesAtTheSameTimeAreATie) {
    Meet();
    // 0.1 seconds are 6 frames, so each device declares its own win before it hears of the
    // other's.
    server.delay = 0.1;
    for (Device* device : {&here, &there}) {
        // Both devices see both castles at zero, so neither claim contradicts what the other
        // player sees, unlike a plain false claim.
        device->Player(0).FirstCastle()->Health.Hp = device->Player(1).FirstCastle()->Health.Hp = 0;
        BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved);
    }
    ASSERT_TRUE(Until([&] { return here.State() == BattleState::Ended && there.State() == BattleState::Ended; }, 5));
    EXPECT_EQ(here.Result(), GameOverState::Tie);
    EXPECT_EQ(there.Result(), GameOverState::Tie);
}

TEST_F(NetBattleTest, BothDevicesReportTheSameResultIfTheWinnerIsInterrupted) {
    Device &winner = here, &loser = there;
    const auto fell = [&] { loser.Player(loser.Me()).FirstCastle()->DecrementHp(1e6f, false); };
    for (int i = 0; i < 20; ++i) {
        // From the castle's fall until the winner is interrupted; negative: he is interrupted first.
        const int frames = (i - 4) * 8;
        // frames runs from -32 to 120 in steps of 8, and isInTime means that the interruption
        // comes before the fall. Odd rounds cut the network, even ones pause the app.
        const bool isInTime = frames < 0, isCut = i % 2 == 1;
        SCOPED_TRACE(std::to_string(frames) + (isCut ? " frames, cut off" : " frames, called away"));
        server.delay = 0;
        Meet();
        server.delay = 0.1;
        Frames(300);  // a player who leaves in the first moments doesn't lose
        if (!isInTime) {
            fell();
            // The count starts when the winner sees the fall, not at the fall itself, which lies a
            // message earlier.
            ASSERT_TRUE(Until([&] { return winner.Player(loser.Me()).FirstCastle()->Health.Hp <= 0; }, 3));
            Frames(1 + frames);
        }
        winner.In();
        if (isCut) {
            engine::PhoneScript().Next("device/network", false, 0);
        } else {
            engine::AppState::Get().SetPaused(true);
            for (int away = 0; away < 120; ++away) {
                // Only the loser's stage runs for these 120 frames, so the test advances the time
                // by hand; the winner stands still for two seconds.
                time += 1 / 60.0;
                loser.stage.Frames();
                // In round 0, frames is -32, so the castle falls 32 frames into the winner's
                // absence.
                if (away == -frames)
                    fell();  // the castle falls too late for the winner
            }
            winner.In();
            engine::AppState::Get().SetPaused(false);
        }
        if (isInTime && isCut) {
            // The network is already cut, so the winner can't hear of the fall that follows.
            Frames(-frames);
            fell();
        }
        ASSERT_TRUE(
            Until([&] { return winner.State() == BattleState::Ended && loser.State() == BattleState::Ended; }, 10));
        // The device named winner loses if it was interrupted before the castle fell, since it had
        // no victory by then.
        EXPECT_EQ(winner.Result(), isInTime ? GameOverState::Lose : GameOverState::Win);
        EXPECT_EQ(loser.Result(), isInTime ? GameOverState::Win : GameOverState::Lose);
        winner.In();
        engine::PhoneScript().Next("device/network", true, 0);
        Frames();
        PhotonManager::Get().Connect();
    }
}

TEST_F(NetBattleTest, LeavingInTheFirstSecondsIsATie) {
    Meet();
    // In the test above, where 300 frames go by first, an absence of two seconds can cost the
    // battle; right after Meet it must be a tie.
    here.stage.Away(engine::Seconds(2));
    ASSERT_TRUE(Until([&] { return here.State() == BattleState::Ended && there.State() == BattleState::Ended; }, 5));
    EXPECT_EQ(here.Result(), GameOverState::Tie);
    EXPECT_EQ(there.Result(), GameOverState::Tie);
}

// If both players build on a site at the same time, one of them gives way.
TEST_F(NetBattleTest, AMineThatHasStoodForAWhileCannotBeTakenOver) {
    Meet();
    // The player with the lower id is the one who comes late, whichever device he got, so the
    // roles are the same in each run.
    Device &first = here.Me() < there.Me() ? here : there, &second = &first == &here ? there : here;
    const ModelSpawnMapObject& cave = *PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    const auto siteOf = [](Device& device) { return device.Player(0).FindObjectsInPreSpawned<PlaceForCave>().front(); };
    SendWorker(second, siteOf(second)->Position());
    second.Player(second.Me()).SpawnObject(cave, {.place = siteOf(second)});
    ASSERT_TRUE(Until([&] { return siteOf(first)->IsBuildOnPlace(); }, 3));
    // Ten seconds pass, so this isn't the case of two players who build at the same moment.
    Frames(600);
    SendWorker(first, siteOf(first)->Position());
    first.In();
    constexpr int number = 20'000'500;
    // Sends the birth directly, since the site already counts as built on for this device. The
    // fourth value names the site.
    engine::RoomClient::Get().Spawn(cave.spawnObjectRef, siteOf(first)->Position(),
                                    {first.Me(), cave.idObject, number, siteOf(first)->spawnId});
    Frames(60);
    const MapObject* stands = siteOf(second)->Occupant();
    ASSERT_TRUE(stands);
    EXPECT_EQ(stands->PlayerId, second.Me());
    here.stage.TakeErrors();
    there.stage.TakeErrors();
}

// Some maps are won by bringing home gold.
TEST_F(NetBattleTest, APlayerCannotClaimGoldThatOthersDig) {
    Meet();
    const int honest = here.Me(), thief = there.Me();
    here.In();
    here.stage.app->Start(tools::Duelist::Play());
    ASSERT_TRUE(Until(
        [&] {
            // The claims are part of the condition, so they are repeated at each check while real
            // gold is being mined. The honest player's gold proves that there was some to claim.
            there.In();
            for (const std::int64_t gold : {1, 5, 20})
                PhotonManager::Get().SendPlayerActionEvent(PlayerAction::CraftGold, thief, {gold});
            return here.Player(honest).PlayerCraftGold > 100;
        },
        120));
    EXPECT_EQ(here.Player(thief).PlayerCraftGold, 0);
    here.stage.TakeErrors();
}

TEST_F(NetBattleTest, ADishonestPlayerCannotPlaceUnitsWhereHeLikes) {
    Meet();
    const int honest = here.Me(), liar = there.Me();
    const engine::Vec3 goal = here.Player(honest).FirstCastle()->Position();
    const MapObject &fort = *there.Player(liar).FirstCastle(), &copy = *here.Player(liar).FirstCastle();
    const engine::Vec3 stands = copy.Position();
    const ModelSpawnMapObject& castle = *MainGameData::Get().FindUnitOrBuildingModelById(copy.idInConfig);
    // The same card and number pass where the castle stands but not at the honest player's castle,
    // so the place has to count.
    EXPECT_TRUE(Births(here.Player(liar)).IsGift(castle, copy.spawnId, stands));
    EXPECT_FALSE(Births(here.Player(liar)).IsGift(castle, copy.spawnId, goal));
    MapObject& runner = there.Player(liar).SpawnObject(*MainGameData::Get().FindUnitOrBuildingModelById(fighter));
    const std::pair id(liar, runner.spawnId);
    there.In();
    fort.Owner()->Get<engine::RoomView>()->sendsPosition = true;
    fort.Owner()->SetPosition({500, 500, 0});
    constexpr int guntower = 201, number = 20'000'500;
    engine::RoomClient::Get().Spawn("templates/buildings/guntower", goal + engine::Vec3(5, 0, 0),
                                    {liar, guntower, number, goal + engine::Vec3(5, 0, 0)});
    Frames(10);
    const MapObject& target = *here.Player(honest).FirstCastle();
    auto& seen = const_cast<MapObject&>(*here.Objects().at(id));
    models.push_back({engine::Assets::Get().LoadNow<Effect>("records/effects/InvisibilityAndDoubleDamage"), {}});
    runner.Effects.EffectModels = seen.Effects.EffectModels = {&models.back(), 1};
    there.In();
    runner.IsInvisibility = true;
    // The unit must not strike on its own, because the test is about the hits that are claimed by
    // message.
    dynamic_cast<FightUnit&>(runner).PauseAttack = true;
    const engine::Vec3 gate = seen.Position();
    // The unit runs as fast as the other device accepts, and claims a hit in each frame.
    const auto rage = [&](int seconds) {
        for (int i = 0; i < seconds * 60; ++i) {
            const engine::Vec3 way = goal - seen.Position();
            there.In();
            // Each step starts from the place that here has accepted and covers at most 2 units:
            // at a distance of 10 the factor is 0.2, and from 2 downwards it is 1, which ends on
            // the goal.
            runner.Owner()->SetPosition(seen.Position() + way * std::min(1.0f, 2 / engine::Distance(way, {})));
            const MapObject& castle = *there.Player(honest).FirstCastle();
            castle.Owner()->Get<engine::RoomView>()->Call("SetDamage", {10.0f, castle.spawnId, honest, true});
            Frames();
        }
        ASSERT_EQ(here.State(), BattleState::Running);
    };
    const auto& unit = dynamic_cast<const FightUnit&>(seen);
    rage(10);
    // The steps ask for up to 120 units a second; over these 10 seconds here must grant less than
    // 1.6 times the unit's own speed.
    EXPECT_LT(engine::Distance(gate, seen.Position()), unit.Speed.Own() * 10 * 1.6f);
    EXPECT_EQ(copy.Position(), stands);
    EXPECT_FALSE(here.Objects().contains({liar, number}));
    EXPECT_EQ(target.Health.DeltaHp(), 1) << "the attacker's units are too far away";
    // Goes on for up to 20 seconds more until the unit is within 6 units of the castle, so that
    // distance no longer explains a refused hit.
    for (int i = 0; i < 20 && engine::Distance(seen.Position(), goal) > 6; ++i)
        rage(1);
    EXPECT_TRUE(seen.IsInvisibility);
    EXPECT_EQ(target.Health.DeltaHp(), 1) << "a unit that strikes becomes visible";
    there.In();
    runner.IsInvisibility = false;
    // Each check plays another second of claims, now by a visible unit, until the first hit
    // counts.
    ASSERT_TRUE(Until([&] {
        rage(1);
        return target.Health.DeltaHp() < 1;
    }));
    rage(4);
    // The last four seconds alone claim 2'400 damage, 10 in each of 240 frames. The health lost
    // must stay below what the unit deals in 20 seconds by its own Attack and AttackTime.
    EXPECT_GT(target.Health.Hp, target.Health.MaxHp - unit.Attack / unit.AttackTime * 20) << "he is alone";
    here.stage.TakeErrors();
    there.stage.TakeErrors();
}

}  // namespace
}  // namespace game
