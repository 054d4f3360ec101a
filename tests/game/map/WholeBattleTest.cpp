/*
 * Plays long stretches of a battle through one player's orders and keeps its own account of his
 * gold. Prices are added to a running sum when something is bought, when the castle is upgraded or
 * when a house is lost, and Missing compares that sum with the purse. The helpers choose a card
 * and click as a player would, while Until repeats the comparison as time passes. The last test
 * replaces the fixed plan by random orders and losses.
 */
#include <gtest/gtest.h>
#include <set>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Random.h"
#include "engine/core/Broker.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "engine/sound/Mixer.h"
#include "game/battle/MoneyController.h"
#include "game/common/GameMessages.h"
#include "game/common/SoundManager.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoBuilding.h"
#include "game/map/Castle.h"
#include "game/map/MapSounds.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/Preparation.h"
#include "game/units/worker/Worker.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

using engine::Seconds;

constexpr std::int64_t gold = 5000, inEachMine = 60;

// The single capacity serves both sites of the fixture, which is why the first test expects 2 x 60
// = 120 mined gold.
BattleDefinition TwoMines() {
    BattleDefinition definition;
    definition.CastleConfig.CavesCapacity = {inEachMine};
    return definition;
}

// A player who does everything by orders, as on the screen. Again and again, the tests check that all of his gold is
// accounted for.
class WholeBattleTest : public testing::Test {
protected:
    WholeBattleTest() {
        MoneyController::Get().SetValue(gold);
        // This has to be connected before the first order, or a purchase would be missing from the
        // account.
        player.Shop.onBought.Connect(
            &player, [this](const ModelSpawnMapObject& bought, MapObject&) { spent += player.Shop.PriceOf(bought); });
        field.stage.Frames(2);
    }

    std::int64_t Missing() const {  // gold that the player should have, but doesn't
        // The purse should hold the starting gold plus what was mined, less what was spent and the
        // prices of pending orders. With 5000 at the start and one order for 100 that is 4900.
        // When the order is fulfilled, the 100 move from the list to spent and the result stays
        // the same. A positive difference means that gold is lacking, a negative one that there is
        // too much.
        std::int64_t left = gold + player.PlayerCraftGold - spent;
        for (const Preparation* order : player.Shop.Preparations())
            left -= order->Price;
        return left - player.GetMoneyPlayer().ToLong();
    }
    bool Until(const std::function<bool()>& isDone, float seconds = 120) {
        return field.stage.Until(
            [&] {
                // The account is checked along with the condition, so a slip shows up close to the
                // moment it happens and not at the end of the wait.
                EXPECT_EQ(Missing(), 0);
                return isDone();
            },
            Seconds(seconds));
    }
    // This waits until the shop has no objection to the card, then selects it. A failed assertion
    // leaves just this helper, so the caller still goes on to its click.
    void Choose(const char* card) {
        const ModelSpawnMapObject& model = field.Find(card);
        ASSERT_TRUE(Until([&] { return player.Shop.WhyNot(model) == NoSale::None; })) << card;
        player.Orders.CurrSpawnUnit = &model;
    }
    void Build(const char* card, engine::Vec2 place) {
        Choose(card);
        player.Map().MapClick(place);
        field.stage.Advance(Seconds(0.5f));
    }
    void Recruit(const char* card) {
        Choose(card);
        player.Map().MapClick({20, 20});
        field.stage.Advance(Seconds(0.5f));
        // The card is put back, so that later clicks on the map do not order another unit.
        player.Orders.CurrSpawnUnit = nullptr;
    }
    void GrowOlder() {
        const int age = player.CastleLevel();
        // The first callback tells whether the price can be paid and the second one pays it. This
        // does not go through the shop's onBought, so spent has to be raised here by hand.
        ASSERT_TRUE(player.Ages.UpgradeCastle(
            [this](std::int64_t price, std::int64_t) { return player.GetMoneyPlayer().ToLong() >= price; },
            [this](std::int64_t price, std::int64_t) {
                player.DecrementMoney(price);
                spent += price;
            }));
        ASSERT_TRUE(Until([&] { return player.CastleLevel() > age; }));
    }
    int Count(const char* kind) const { return player.GetCountsObject(kind); }

    // The order of these members matters: the field must exist before the player is taken from it
    // and before the castle and the mines are placed on it.
    Battlefield field{2, {}, TwoMines()};
    PlayerController& player = field.Side(0);
    Castle& castle = field.Spawn<Castle>(0, "Castle", {12, 25});
    PlaceForCave* mines[2] = {&field.Place<PlaceForCave>("buildings/cavesite", {24, 32}),
                              &field.Place<PlaceForCave>("buildings/cavesite", {24, 18})};
    std::int64_t spent = 0;
};

TEST_F(WholeBattleTest, IsPlayedThroughOrdersAndTheGoldAddsUp) {
    for (int i = 0; i < 3; ++i)
        Recruit("Worker");
    ASSERT_TRUE(Until([&] { return Count("Worker") == 3; }));
    for (PlaceForCave* mine : mines) {
        // A cave is ordered by tapping its mine, not by a click on the map as for other buildings.
        Choose("Cave");
        mine->MouseDown();
    }
    Build("GunTower", {18, 30});
    // The gun tower is counted under the kind "ProtectBuild", not under the name of its card.
    ASSERT_TRUE(Until([&] { return Count("Cave") == 2 && Count("ProtectBuild") > 0; }));
    Build("Warehouse", {28, 28});
    ASSERT_TRUE(Until([&] { return Count("Warehouse") == 1; }));
    Recruit("Fighter");
    ASSERT_TRUE(Until([&] { return player.CountSquads() == 1; }));

    const float before = castle.Health.MaxHp;
    while (!player.Ages.IsMaxUpgradeCastle())
        GrowOlder();
    EXPECT_EQ(player.CastleLevel(), 3);
    field.stage.Advance(Seconds(1));
    EXPECT_GE(castle.Health.MaxHp, before);

    ASSERT_TRUE(Until([&] { return Count("Cave") == 0; }, 300)) << "both are dug out";
    // The health is read only after both mines are empty, so the loss that follows cannot come
    // from an earlier moment.
    const float healthy = castle.Health.Hp;
    ASSERT_TRUE(Until([&] { return castle.Health.Hp < healthy; })) << "sudden death";
    EXPECT_EQ(player.PlayerCraftGold, 2 * inEachMine);
}

TEST_F(WholeBattleTest, BuildingAndMiningAreHeard) {
    engine::Instantiate(&engine::Assets::Get().LoadNow<engine::Template>("templates/common/SoundManager")->Root());
    SoundManager::Get()->UpdateEnabled(true, true);
    engine::Object* eye = engine::NewObject("Eye");
    eye->tag = "MainCamera";
    eye->Add<engine::Camera>()->size = 50;
    player.Map().Sounds = engine::NewObject("Sounds")->Add<MapSounds>();

    Recruit("Worker");
    ASSERT_TRUE(Until([&] { return Count("Worker") == 1; }));
    Choose("Cave");
    mines[0]->MouseDown();
    std::set<std::string, std::less<>> heard;
    EXPECT_TRUE(Until([&] {
        // Taking the list empties it, so no sound is handled twice. Names are reduced to their
        // families, so it does not matter which clip was picked.
        for (const std::string& name : std::exchange(engine::Mixer::Get().heard, {}))
            heard.emplace(SoundFamily::NameOf(name));
        return heard.contains("gold");
    })) << "he has brought some home";
    for (const char* work : {"building", "mining"})
        EXPECT_TRUE(heard.contains(work)) << work;
}

TEST_F(WholeBattleTest, GoldAddsUpAfterRandomOrdersAndLosses) {
    constexpr const char* cards[] = {"Worker", "Fighter", "GunTower", "Cave", "Warehouse"};
    // The fixed seed makes each run the same. One more or one fewer roll anywhere changes all the
    // steps after it.
    engine::Random dice(7);
    // The upper bound is not included, so the index stays below the size. The list must not be
    // empty, which the callers check for lists that can be.
    const auto any = [&](const auto& list) -> auto& { return list[dice.Range(0, static_cast<int>(std::size(list)))]; };
    int bought = 0, lostHouses = 0;
    const auto lost = engine::Broker::Get().Subscribe(MessageID::CancelBuild, [&](const engine::Message& message) {
        const auto& cancel = dynamic_cast<const CancelBuildMsg&>(message);
        if (!cancel.IsAddHalfPrice)
            return;
        ++lostHouses;  // the house's worker has died while building, so the gold is lost
        // The order disappears from the shop's list without a purchase, so its price is entered
        // here. Otherwise Missing would report exactly that price.
        spent += player.Shop.PriceOf(*MainGameData::Get().FindUnitOrBuildingModelById(cancel.IdBuildObject));
    });
    // As long as this mine has gold, there is no sudden death.
    field.Place<PlaceForCave>("buildings/cavesite", {90, 45});
    for (int i = 0; i < 3; ++i)
        Recruit("Worker");
    // Connected after the first three workers, so that they do not count towards the purchases
    // expected at the end.
    player.onSpawned.Connect(&player, [&](const ModelSpawnMapObject&) { ++bought; });
    for (int step = 0; step < 1500; ++step) {
        // The list is made anew in each step, as objects may have died in the last one. The castle
        // is left out, so the random losses below cannot strike it.
        std::vector<MapObject*> own;
        for (const NameAndMapObject& kind : player.SpawnObjects())
            if (kind.Name != "Castle")
                own.insert(own.end(), kind.MapObjects.begin(), kind.MapObjects.end());
        const std::vector<Preparation*>& orders = player.Shop.Preparations();
        const engine::Ref<PlaceForBuildWorker> site = orders.empty() ? nullptr : any(orders)->Place;
        // Of 50 equal chances, 20 choose a card, 15 click on the map, 5 tap a mine and 6 tap an
        // own object. Cancelling, removing a site, killing an own object and killing a builder
        // have one each, about 30 in 1500 steps. If the condition is not met, the step just lets
        // time pass. Sites of caves are not removed, because mines still points to them.
        const int what = dice.Range(0, 50);
        if (what < 20)
            player.Orders.CurrSpawnUnit = &field.Find(any(cards));
        else if (what < 35)
            player.Map().MapClick({dice.Range(5.0f, 40.0f), dice.Range(5.0f, 45.0f)});
        else if (what < 40)
            any(mines)->MouseDown();
        else if (what < 46 && !own.empty())
            any(own)->MouseDown();
        else if (what == 46 && site)
            site->CancelBuild();
        else if (what == 47 && site && !dynamic_cast<PlaceForCave*>(site.Get()))
            engine::Destroy(site->Owner());
        else if (what == 48 && !own.empty())
            any(own)->ForceSetHp(0);
        else if (what == 49 && site && site->BuildWorker)
            site->BuildWorker->ForceSetHp(0);
        // The steps add up to 1500 x 0.3 = 450 seconds of battle.
        field.stage.Advance(Seconds(0.3f));
        ASSERT_EQ(Missing(), 0) << "after step " << step;
    }
    // These two checks make sure that the dice really led to purchases and losses, since an idle
    // run would balance as well.
    EXPECT_GT(bought, 30);
    EXPECT_GT(lostHouses, 0);
}

}  // namespace
}  // namespace game
