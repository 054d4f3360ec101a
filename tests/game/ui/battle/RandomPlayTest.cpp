#include <gtest/gtest.h>
#include <set>

#include "engine/base/Random.h"
#include "engine/screen/Screen.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/MoneyController.h"
#include "game/battle/SelfPlay.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/houses/cards/CardList.h"
#include "services/clans/Clans.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Vec2;

constexpr int battles = 9;  // this covers each kind of battle a few times

// Checks each change of the player's gold. He may pay a price, get back all or half of one, or be given gold.
class Ledger {
public:
    Ledger() {
        for (const auto& model : MainGameData::Get().unitsModel())
            if (const auto* upgrade = dynamic_cast<const InfoUpgrade*>(model.get()))
                for (const UpgradeLevel& step : upgrade->upgradeParam)
                    prices.insert(step.priceUpgrade);
            else
                prices.insert(BattleManager::ThisPlayerController()->Shop.PriceOf(
                    dynamic_cast<const ModelSpawnMapObject&>(*model)));
        for (const CastleAgesModel& age : P::Get().config->Collections.CastleAgesModel)
            prices.insert(age.PriceUpgrade);
        MoneyController& money = MoneyController::Get();
        gains = money.addCurrency.Subscribe([this](const foundation::BigInteger& gold) { gained += gold.ToLong(); });
        changes = money.onUpdateView.Subscribe([this] { Check(); });
    }

    void Check() {
        const std::int64_t now = MoneyController::Get().DirectValue().ToLong(), spent = known + gained - now;
        const auto isHalfOf = [spent](std::int64_t price) { return price / 2 == -spent; };
        EXPECT_TRUE(spent == 0 || prices.contains(std::abs(spent)) || std::ranges::any_of(prices, isHalfOf))
            << spent << " gold went, and nothing costs so much";
        known = now;
        gained = 0;
    }

private:
    std::set<std::int64_t> prices;
    std::int64_t known = MoneyController::Get().DirectValue().ToLong(), gained = 0;
    engine::Subscription gains, changes;
};

class RandomPlayTest : public testing::TestWithParam<int> {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    std::shared_ptr<BattleSettings> Battle() {
        const CastlesConfig& castles = *P::Get().castlesConfig;
        const auto any = [this](const std::vector<MetaCastle>& list) {
            return dice.Range(0, static_cast<int>(list.size()));
        };
        if (GetParam() % 3 == 0)
            return BattleSettings::OfTutorial(any(castles.Tutorials));
        if (GetParam() % 3 == 1)
            return BattleSettings::OfCampaign(any(castles.MetaCastles));
        const int league = any(castles.Arenas);
        auto arena = std::make_shared<BattleSettings>(
            BattleDefinition{.GameMode = GameMode::PvE, .CastleConfig = castles.Arenas[league], .ArenaId = league + 1});
        arena->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .fillPlayerSlotsWithBots = true});
        return arena;
    }
    // With --gtest_shuffle, each run uses other seeds.
    static std::uint32_t Seed() { return 1 + testing::UnitTest::GetInstance()->random_seed() * 100 + GetParam(); }

    void Fumble() {
        const auto any = [this] {
            const engine::Screen& screen = engine::Screen::Get();
            return Vec2{dice.Unit() * static_cast<float>(screen.width),
                        dice.Unit() * static_cast<float>(screen.height)};
        };
        const engine::App* run = stage.app.get();  // the player may leave or restart the game while his finger is down
        engine::Finger finger(*stage.app);
        const int what = dice.Range(0, 20);
        if (what == 0) {
            finger.Key("Back");
        } else {
            std::vector<engine::Widget> widgets = engine::VisibleWidgets(*stage.app);
            std::erase_if(widgets,
                          // In the pause window, "No" would end the battle.
                          [](const engine::Widget& one) { return one.path.find("/No") != one.path.npos; });
            const bool isOnWidget = what < 12 && !widgets.empty();
            finger.Press(isOnWidget ? widgets[dice.Range(0, static_cast<int>(widgets.size()))].pixels.Center() : any());
            stage.Frames(dice.Range(0, 3));
            for (int steps = what > 15 ? dice.Range(1, 10) : 0; steps > 0 && stage.app.get() == run; --steps) {
                finger.Move(any());
                stage.Frames();
            }
            if (stage.app.get() == run)
                finger.Release();
        }
        stage.Frames(dice.Range(0, 40));
    }

    engine::Stage stage{{.scene = "Start", .seed = Seed()}};
    engine::Random dice{Seed()};
};

TEST_P(RandomPlayTest, RandomTapsInABattleBreakNothingAndTheGoldAddsUp) {
    constexpr int touches = 300;
    framework::StartedGame::WaitForMenu(stage);
    BattleManager::Get().StartBattle(Battle());
    SelfPlay::Get().Begin(SelfPlay::Leads::Enemies);
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    stage.Frames(2);  // by now the player has his first gold
    const Ledger ledger;
    for (int i = 0; i < touches && stage.app && BattleManager::IsRunning(); ++i)
        Fumble();
}

INSTANTIATE_TEST_SUITE_P(EachBattle, RandomPlayTest, testing::Range(0, battles));

// The player is a beginner, or can afford everything, or also leads a clan.
class RandomPlayAtHomeTest : public RandomPlayTest {
protected:
    void FoundClan() {
        framework::Register(stage);
        dynamic_cast<services::Clans&>(services::Local("clans"))
            .Create({.leaderId = framework::PlayerProfileCache::Get().LocalPlayer().Id(), .clan = {.Title = "Geese"}});
        Saves::Get().Save();
        stage.Advance(engine::Seconds(1));
        stage.Restart();
        framework::StartedGame::WaitForMenu(stage);
    }
};

TEST_P(RandomPlayAtHomeTest, RandomTapsInTheCastleBreakNothing) {
    constexpr int touches = 200;
    constexpr float longestAway = 10 * 24 * 3600;
    framework::StartedGame::WaitForMenu(stage);
    if (GetParam() > 0) {
        Saves::Get().PutInt("tutorial_arena_number", 99);
        MetaMoneyController::Get().Add(1'000'000);
        CrystalController::Get().Add(100'000);
        for (const ModelSpawnMapObject* card : CardList::All(CategorySpawnObject::Units))
            UnitsCards::AddUnitCard(card->idObject, 500);
    }
    MenuChests::Add(1);
    if (GetParam() > 1)
        FoundClan();
    for (int i = 0; i < touches && engine::Scenes::Get().Named("MenuScene"); ++i) {
        Fumble();
        if (stage.app && i % 20 == 19)  // time passes on any screen: quests change meanwhile, and seasons end
            stage.Away(engine::Seconds(dice.Unit() * dice.Unit() * longestAway));
        if (!stage.app) {  // the player has left the game
            stage.Restart();
            framework::StartedGame::WaitForMenu(stage);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(EachPurse, RandomPlayAtHomeTest, testing::Range(0, 3));

}  // namespace
}  // namespace game
