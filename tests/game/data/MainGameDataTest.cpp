#include <gmock/gmock.h>

#include "engine/all/RegisterEngine.h"
#include "game/common/P.h"
#include "game/data/Classes.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/units/InfoBuilding.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/progress/FakeSaveForUpgradeWorker.h"
#include "game/progress/Saves.h"
#include "game/units/UpgradeWorker.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

using testing::ElementsAre;
using enum UpgradableParam;

class MainGameDataTest : public testing::Test {
protected:
    MainGameDataTest() {
        engine::RegisterEngine();
        RegisterData();
        Write("MainGameData", R"({"type": "MainGameData", "unitsModelNames":
            ["ArcherUpgrade", "Tower", "Archer", "Golem", "Castle", "CastleUpgrade", "BattleUpgrade", "TowerUpgrade", "Forgotten"]})");
        Write("units/Archer", R"({"type": "InfoUnit", "idObject": 7, "upgradeRef": "ArcherUpgrade",
            "typeSelectedIcon": "SquadArrow", "upgradableParam": {"HP": 100, "StartLevel": 3, "ShardsToOpen": 5}})");
        Write("units/Golem", R"({"type": "InfoUnit", "idObject": 8, "isOpenByDefault": true, "upgradeRef": "Gone"})");
        Write("units/Tower", R"({"type": "InfoBuilding", "idObject": 9, "upgradableParam": {"HP": 500}})");
        Write("units/Castle", R"({"type": "InfoBuilding", "idObject": 1, "upgradeRef": "CastleUpgrade",
            "upgradableParam": {"HP": 1000, "HpCave": 300}})");
        Write("units/ArcherUpgrade", R"({"type": "InfoUpgrade", "idObject": 7, "unitsUpgradeRef": ["Archer"],
            "upgradeParam": [{"priceUpgrade": 20, "priceUpgradeCard": 2, "upgradeProperties": {"HP": 25}},
            {"upgradeProperties": {"HP": "2,5"}}, {}, {}]})");
        Write("units/CastleUpgrade", R"({"type": "InfoUpgrade", "idObject": 1, "isUpgradeByOneProperty": true,
            "unitsUpgradeRef": ["Castle"], "upgradeParam": [{"upgradeProperties": {"HP": 200, "HpCave": 30}}, {}]})");
        Write("units/BattleUpgrade", R"({"type": "InfoUpgrade", "idObject": 70, "fastUpgrade": true,
            "unitsUpgradeRef": ["Tower"], "upgradeParam": [{"upgradeProperties": {"HP": 50}}]})");
        Write("units/TowerUpgrade", R"({"type": "InfoUpgrade", "idObject": 9, "prices": "records/prices/Usual",
            "upgradeParam": [{"upgradeProperties": {"HP": 5}}, {"priceUpgrade": 35}]})");
        Write("prices/Usual", R"({"type": "UpgradePrices", "steps": [{"priceUpgrade": 10, "priceUpgradeCard": 1},
            {"priceUpgrade": 30, "priceUpgradeCard": 3}, {"priceUpgrade": 60, "priceUpgradeCard": 6}]})");
        stage = std::make_unique<engine::Stage>(engine::AppOptions{.content = content.Path()});
        data().LoadUnitsFromBundle();
        P::Get().MenuUpgradeWorker = std::make_shared<UpgradeWorker>(true, "main_upgrades");
    }
    void Write(const std::string& name, const char* text) { content.Write("records/" + name + ".json", text); }

    static const MainGameData& data() { return MainGameData::Get(); }
    static const InfoUpgrade& Upgrade(int id) { return *data().FindUpgradeById(id); }
    static float Value(const UpgradeWorker& worker, int id, UpgradableParam name) {
        return worker.GetPropertyDataByName(id, name).GetValueFloat();
    }
    static bool Agree(std::int64_t, std::int64_t) { return true; }

    const engine::TempFolder content;
    std::unique_ptr<engine::Stage> stage;
};

TEST_F(MainGameDataTest, FindsRecordsByIdNameAndKind) {
    EXPECT_EQ(data().unitsModel().size(), 8u) << "one is listed and not there";
    EXPECT_EQ(data().FindUnitOrBuildingModelById(7)->name, "Archer") << "its upgrade comes first and is passed over";
    EXPECT_EQ(Upgrade(7).name, "ArcherUpgrade");
    EXPECT_EQ(data().FindUpgradeContainsIdUnit(7), &Upgrade(7));
    EXPECT_EQ(data().FindUnitOrBuildingModelById(70), nullptr);

    const ModelSpawnMapObject* golem = data().FindUnitOrBuildingModelById(8);
    EXPECT_THAT(data().GetArrayModelFromName<InfoUnit>({{"Golem", ""}, {"Tower", ""}, {"golem", ""}}),
                ElementsAre(golem, nullptr, nullptr));
    EXPECT_EQ(golem->GetUpgrade(), nullptr);
    EXPECT_THROW(CastToType<InfoBuilding>(golem), engine::Error);
    EXPECT_EQ(data().ReturnListUnitBySelectedType(TypeSelectedIcon::SquadArrow).size(), 1u);
    EXPECT_THROW(golem->GetPrefab(), engine::Error) << "nobody has loaded its template";
}

TEST_F(MainGameDataTest, AnUnlockedUnitStartsAtItsOwnLevel) {
    const ModelSpawnMapObject& archer = *data().FindUnitOrBuildingModelById(7);
    EXPECT_FALSE(archer.IsOpenUnit());
    EXPECT_TRUE(data().FindUnitOrBuildingModelById(8)->IsOpenUnit());

    int countShards = 0;
    Saves::Get().PutInt("cards_money_7", 4);
    EXPECT_FALSE(archer.IsAvailableToShowInfo(countShards));
    Saves::Get().PutInt("cards_money_7", 5);
    EXPECT_TRUE(archer.IsAvailableToShowInfo(countShards));
    EXPECT_EQ(countShards, 5);

    archer.SetFirstOpen();
    archer.SetFirstOpen();
    EXPECT_TRUE(archer.IsFirstLevelUpgrade());
    EXPECT_EQ(P::Get().MenuUpgradeWorker->GetStateUpgrade(Upgrade(7)).level, 2) << "level 3 is two steps up";
    EXPECT_EQ(Saves::Get().GetInt("main_upgrades_upg_level_7"), 2);
}

TEST_F(MainGameDataTest, UpgradesAddUpAndAreLoadedAgain) {
    UpgradeWorker& worker = *P::Get().MenuUpgradeWorker;
    std::string told;
    const engine::Subscription hears = worker.UpdateComplete.Subscribe([&](const InfoUpgrade&) { told += "better "; });
    const auto pay = [&](std::int64_t price, std::int64_t cards) {
        told += std::to_string(price) + "+" + std::to_string(cards) + " ";
    };
    const engine::Subscription saves = Saves::Get().onSave.Subscribe([&] { told += "saved "; });

    worker.AcceptUpgrade(
        Upgrade(7), [](auto...) { return false; }, pay, false);
    EXPECT_EQ(told, "");
    worker.AcceptUpgrade(Upgrade(7), Agree, pay, false);
    EXPECT_EQ(told, "better 20+2 saved ") << "the payment and the level are saved together";
    worker.AcceptUpgrade(Upgrade(7), Agree, nullptr, false);
    EXPECT_EQ(Value(worker, 7, HP), 127.5f);
    float future = 0;
    EXPECT_TRUE(worker.TryGetFuturePropertyValue(7, HP, future));
    EXPECT_EQ(future, 130);

    EXPECT_EQ(Value(UpgradeWorker(true, "main_upgrades"), 7, HP), 127.5f);
    EXPECT_EQ(Value(UpgradeWorker(false, "main_upgrades"), 7, HP), 100) << "a computer begins anew";
    const FakeSaveForUpgradeWorker remote("main_upgrades_upg_level_7:12;main_upgrades_upg_level_1:x;nonsense");
    const UpgradeWorker other(false, "main_upgrades", &remote);
    EXPECT_TRUE(other.GetStateUpgrade(Upgrade(7)).isMax) << "nobody gets more steps than there are";
    EXPECT_EQ(Value(other, 7, HP), 132.5f);
    worker.UpgradeToLevel(2'000'000'000, Upgrade(7), false);
    worker.AcceptUpgrade(
        Upgrade(7), [](auto...) -> bool { throw std::logic_error("asked"); }, nullptr, false);
}

TEST_F(MainGameDataTest, UpgradesUseSharedPricesUnlessTheyHaveTheirOwn) {
    std::string prices;
    for (const UpgradeLevel& step : Upgrade(9).upgradeParam) {
        prices += std::to_string(step.priceUpgrade) + "+" + std::to_string(step.priceUpgradeCard) + " ";
        EXPECT_EQ(step.GetProperty(HP).GetValueInt(), 5);
    }
    EXPECT_EQ(prices, "10+1 35+3 60+6 ");
}

TEST_F(MainGameDataTest, PropertiesOfACastleAreUpgradedSeparately) {
    UpgradeWorker& worker = *P::Get().MenuUpgradeWorker;
    worker.AcceptUpgradeOneProperty(Upgrade(1), HpCave, Agree, nullptr);
    worker.AcceptUpgrade(Upgrade(1), Agree, nullptr, false);  // upgrades the castle itself, not a single property
    const UpgradeWorker later(true, "main_upgrades");
    for (const UpgradeWorker* one : {static_cast<const UpgradeWorker*>(&worker), &later}) {
        EXPECT_EQ(Value(*one, 1, HpCave), 330);
        EXPECT_EQ(Value(*one, 1, HP), 1000);
        EXPECT_EQ(one->GetStateUpgrade(Upgrade(1)).level, 1);
        EXPECT_EQ(one->GetStateUpgradeProperty(Upgrade(1), HpCave).level, 1);
    }
    EXPECT_THROW(worker.AcceptUpgradeOneProperty(Upgrade(7), HP, Agree, nullptr), engine::Error);
}

TEST_F(MainGameDataTest, UpgradesInABattleEndWithIt) {
    UpgradeWorker battle(true, "main_upgrades");
    battle.AcceptUpgrade(Upgrade(70), Agree, nullptr, false);
    EXPECT_EQ(Value(battle, 9, HP), 550);
    EXPECT_EQ(Value(UpgradeWorker(true, "main_upgrades"), 9, HP), 500);

    battle.RewriteUpgradableParam(42, {{HP, "60"}});
    EXPECT_EQ(battle.GetRewritePropertyDataByName(42, HP).GetValueInt(), 60);
    EXPECT_EQ(battle.GetRewritePropertyDataByName(43, HP).GetValueInt(), 0);
    EXPECT_THROW(battle.RewriteUpgradableParam(42, {}), engine::Error);
}

TEST_F(MainGameDataTest, EachAgeUnlocksUnitsAndUpgrades) {
    auto config = std::make_shared<Config>();
    config->Collections.CastleAgesModel.resize(3);
    auto& ages = config->Collections.CastleAgesModel;
    for (int i = 0; i < 3; ++i) {
        ages[i].Id = i;
        LockUpgrade lock;
        lock.IdUpgrade = 7;
        lock.MaxLevel = i + 1;
        ages[i].LockUpgrade = {lock};
    }
    ages[0].LockUnits = ages[1].LockUnits = {7};
    P::Get().config = config;
    UpgradeWorker& worker = *P::Get().MenuUpgradeWorker;
    const ModelSpawnMapObject& archer = *data().FindUnitOrBuildingModelById(7);
    EXPECT_EQ(worker.NeedLevelToOpenUnit(archer), 3);
    EXPECT_EQ(worker.NeedLevelToOpenUnit(*data().FindUnitOrBuildingModelById(8)), 1);
    EXPECT_FALSE(worker.CheckLockUnitOrBuildInAge(archer, ages[2]));

    EXPECT_FALSE(worker.CheckLockUpgradeInAge(Upgrade(7), ages[0]));
    worker.AcceptUpgrade(Upgrade(7), Agree, nullptr, true);
    EXPECT_TRUE(worker.CheckLockUpgradeInAge(Upgrade(7), ages[0]));
    EXPECT_EQ(worker.NeedLevelToOpenUpgrade(Upgrade(7), ages[0]), 2);
    worker.AcceptUpgrade(Upgrade(7), Agree, nullptr, true);
    EXPECT_EQ(worker.NeedLevelToOpenUpgrade(Upgrade(7), ages[1]), 3);
}

}  // namespace
}  // namespace game
