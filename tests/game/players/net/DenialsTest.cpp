#include "engine/match/RoomView.h"
#include "engine/rooms/ValueRecord.h"
#include "game/battle/MoneyController.h"
#include "game/data/MainGameData.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/net/Corrections.h"
#include "game/players/net/PlayerActions.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"
#include "tests/game/players/net/TwoDevices.h"

namespace game {
namespace {

const ModelSpawnMapObject& Card(int id) { return *MainGameData::Get().FindUnitOrBuildingModelById(id); }

class DenialsTest : public TwoDevices {
protected:
    bool SeeTheSame() {
        const auto numbers = [](Device& device) {
            std::vector<std::pair<int, int>> all;
            for (const auto& [id, object] : device.Objects())
                all.push_back(id);
            return all;
        };
        return numbers(here) == numbers(there);
    }
    MapObject& Seen(Device& device, const MapObject& object) {
        return const_cast<MapObject&>(*device.Objects().at({object.PlayerId, object.spawnId}));
    }
    int Gold(Device& device) {
        device.In();
        return static_cast<int>(MoneyController::Get().DirectValue().ToLong());
    }
};

TEST_F(DenialsTest, AHouseIsBuiltEvenIfItsBuilderHasJustDied) {
    Meet();
    server.delay = 0.1;
    const int his = there.Me();
    constexpr int tower = 201;
    const auto siteOf = [](Device& device) { return device.Player(0).FindObjectsInPreSpawned<PlaceForCave>().front(); };
    for (const bool isMine : {true, false}) {
        const engine::Vec3 place = isMine ? siteOf(there)->Position() : engine::Vec3(50, 10);
        SendWorker(there, place);
        here.Player(his).FindListObjectsByName("Worker")->FirstMapObject()->DecrementHp(1e4f, true);
        there.In();
        SpawnPlace where{.position = place};
        if (isMine)
            where.place = siteOf(there);
        there.Player(his).SpawnObject(isMine ? *PlayerControllerAI::FindCard(CategorySpawnObject::Cave) : Card(tower),
                                      where);
        Frames(60);
        EXPECT_EQ(here.Player(his).GetCountsObject(isMine ? "Cave" : "ProtectBuild"), 1);
    }
    EXPECT_TRUE(Until([this] { return SeeTheSame(); }, 3));
}

TEST_F(DenialsTest, AUnitThatDiesDuringALagIsDeadOnBothDevices) {
    Meet();
    const auto send = [&](Device& device, Device& other, engine::Vec3 place) -> FightUnit& {
        auto& unit = dynamic_cast<FightUnit&>(device.Player(device.Me()).SpawnObject(Card(fighter)));
        unit.PauseAttack = true;
        Frames(20);
        EXPECT_TRUE(Until([&] {
            device.In();
            unit.SetPos(place);
            return engine::Distance(Seen(other, unit).Position(), place) < 1;
        }));
        return unit;
    };
    const engine::Vec3 stands(50, 25, 0);
    FightUnit &victim = send(there, here, stands), &striker = send(here, there, stands - engine::Vec3(18, 0, 0));
    const std::pair id(victim.PlayerId, victim.spawnId);
    for (const double end = time + 6.5; time < end;) {
        server.delay = end - time;
        here.In();
        striker.SetPos(stands - engine::Vec3(2.7f * static_cast<float>(end - time), 0, 0));
        there.In();
        victim.SetPos(stands);
        Frames();
    }
    Seen(here, victim).DecrementHp(1e4f, true);
    server.delay = 0.05;
    EXPECT_TRUE(Until([&] { return !there.Objects().contains(id) && SeeTheSame(); }, 3));
}

// The message about the buyer's gold is lost, so the other device thinks that he can't pay.
TEST_F(DenialsTest, ADeniedPurchaseIsCorrectedWithTheBuyersRealGold) {
    Meet();
    const int his = there.Me();
    constexpr int earned = 60;
    const auto siteOf = [](Device& device) { return device.Player(0).FindObjectsInPreSpawned<PlaceForCave>().front(); };
    PlayerController& buyer = there.Player(his);
    SendWorker(there, siteOf(there)->Position());
    there.In();
    buyer.SpawnObject(*PlayerControllerAI::FindCard(CategorySpawnObject::Cave), {.place = siteOf(there)});
    ASSERT_TRUE(Until([&] { return siteOf(here)->IsBuildOnPlace(); }, 3));
    here.Player(his).DecrementMoney(1'000);
    there.In();
    for (int squads = 0; squads < 2; ++squads)
        buyer.SpawnObject(Card(archer));
    FightUnit& last = *buyer.Squads().back()->Units.back();
    last.SetPos(engine::Vec3(50, 25));  // as if the soldier had left the gate long ago
    Frames(60);
    there.In();
    buyer.Dug[siteOf(there)->spawnId] += earned;
    siteOf(there)->OnDecrementGold(earned);
    buyer.WorkerCraft(earned);
    last.DecrementHp(10, false);
    EXPECT_TRUE(Until([this] { return SeeTheSame(); }, 2));
    EXPECT_TRUE(Until([&] { return std::abs(Seen(here, last).Health.Hp - last.Health.Hp) < 0.1f; }, 1));
    EXPECT_EQ(siteOf(here)->CurrentCapacity(), siteOf(there)->CurrentCapacity());
    EXPECT_EQ(here.Player(his).PlayerCraftGold, earned);
}

// If the liar keeps denying an object, the honest player's game removes it.
TEST_F(DenialsTest, APlayerWhoDeniesEverythingRemovesAtMostThreeObjects) {
    Meet();
    const int honest = here.Me(), liar = there.Me();
    for (int i = 0; i < 5; ++i)
        here.Player(honest).SpawnOne(Card(fighter), {});
    Frames(60);
    const std::size_t army = here.Objects().size();
    const int gold = Gold(here);
    for (const bool hasFallen : {false, true})
        for (int i = 0; i < 100; ++i) {
            for (const auto& [id, object] : here.Objects())
                if (id.first == honest) {
                    const actions::Deny denial{honest, id.second, hasFallen};
                    there.In();
                    PhotonManager::Get().SendPlayerActionEvent(denial.Action, liar, engine::AsValues(denial));
                }
            Frames(6);
        }
    EXPECT_EQ(here.Objects().size(), army - 3);
    EXPECT_GT(Gold(here), gold);
    int denials = 0;
    while (Corrections::Get().MaySay())
        ++denials;
    EXPECT_GT(denials, 50) << "this device can still deny what the liar does";
    EXPECT_EQ(here.State(), BattleState::Running);
    EXPECT_TRUE(here.Player(honest).FirstCastle());
}

// Denials are answered, and the rooms close a connection that sends more than a game would ever send.
TEST_F(DenialsTest, AnsweringManyDenialsDoesNotExceedTheRoomsLimit) {
    Meet();
    std::string why;
    server.onRefused = [&](std::uint32_t, const std::string& text) { why = text; };
    const int honest = here.Me(), liar = there.Me();
    std::vector<MapObject*> soldiers;
    for (int i = 0; i < 90; ++i)
        soldiers.push_back(&here.Player(honest).SpawnOne(Card(fighter), {}));
    Frames(60);
    here.In();
    for (MapObject* soldier : soldiers)
        soldier->DecrementHp(5, false);
    const std::size_t army = here.Objects().size();
    for (int i = 0; i < 40 && why.empty(); ++i) {
        if (i % 12 < 5)  // in between, the sender is silent until the rooms have forgotten what he has sent
            for (const auto& [id, object] : here.Objects())
                if (id.first == honest) {
                    const actions::Deny denial{honest, id.second, false};
                    there.In();
                    PhotonManager::Get().SendPlayerActionEvent(denial.Action, liar, engine::AsValues(denial));
                }
        Frames(25);
    }
    EXPECT_EQ(why, "");
    EXPECT_GE(here.Objects().size(), army - 3);
}

TEST_F(DenialsTest, RepeatingADeniedRequestGainsNothing) {
    Meet();
    const int liar = there.Me();
    here.Player(liar).DecrementMoney(1'000);
    const std::size_t all = here.Objects().size();
    constexpr int golem = 133;
    for (int i = 0; i < 5; ++i)
        there.Player(liar).SpawnOne(Card(golem), {});
    const int site = there.Player(0).FindObjectsInPreSpawned<PlaceForCave>().front()->spawnId;
    for (int i = 0; i < 100; ++i) {
        there.In();
        for (const auto& [id, object] : there.Objects())
            if (id.first == liar)
                if (auto* view = object->Owner()->Get<engine::RoomView>())
                    engine::RoomClient::Get().TellAgain(*view);
        const actions::Own claim{.home = 10'000, .dug = {site, 10'000}};
        PhotonManager::Get().SendPlayerActionEvent(claim.Action, liar, engine::AsValues(claim));
        Frames(3);
        ASSERT_LE(here.Objects().size(), all);
    }
    EXPECT_EQ(here.Player(liar).PlayerCraftGold, 0) << "he has no mine";
}

}  // namespace
}  // namespace game
