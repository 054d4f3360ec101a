/*
 * Plays through a first day and the start of the second, then checks that the expected analytics
 * events were sent. The helpers are the stages of that day: tutorial, shop, upgrades, a battle and
 * a search for an opponent. What they cause is recorded by PhoneScript, and TakeLog moves it from
 * there into log. The final table names an event and a piece of text that its parameters must
 * contain. The order of the helpers matters, since they share one running game and its progress.
 */
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoBuilding.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/PerksController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/players/PerkProcessor.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "game/tutorial/TutorialProcessor.h"
#include "game/ui/meta/houses/PerkMenuItem.h"
#include "game/ui/meta/houses/TownHall.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Json;

// A player's first day and the beginning of the second. By then, the events that the test lists must have been sent.
class DayTest : public framework::StartedGame {
public:
    // Sorts the sent events by name into log, where equal parameters are kept once. The list of
    // calls is emptied afterwards, including calls of other kinds, so the next round sees only
    // what is new.
    void TakeLog() {
        for (const Json& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/send")
                log[call["event"].get<std::string>()].insert(call["parameters"].dump());
        engine::PhoneScript().calls.clear();
    }
    // The refusal is printed on failure, so it is plain which condition stopped the purchase.
    void Buy(const Purchase& purchase) { EXPECT_TRUE(purchase.Buy()) << purchase.refusal; }

    void Learn() {
        TutorialProcessor::GetTranslateSting("t:TUTOR_HELLO", true);
        TutorialProcessor::Get()->CompleteTutorial(true);
        stage.Advance(engine::Seconds(1));
    }
    void Shop() {
        Tap("Menu/Shop");
        Tap("Tabs/Chests");
        Tap("Ads/Watch");
        stage.Advance(engine::Seconds(2));
        ShopUtil::Get().BuyProduct("com.castles.game.iap.cr2", {}, {}, {});
        stage.Advance(engine::Seconds(1));
        // Scripts the answer to the next purchase only. The first attempt above goes through and
        // this one is declined, which covers both purchase_succeded and purchase_failed.
        engine::PhoneScript().Next("billing/buy", "PaymentDeclined");
        ShopUtil::Get().BuyProduct("com.castles.game.iap.cr2", {}, {}, {});
        stage.Advance(engine::Seconds(1));
        PressBack();
    }
    void Build() {
        // Generous sums, so that the upgrades below aren't refused for lack of money.
        MetaMoneyController::Get().Add(1'000'000);
        CrystalController::Get().Add(1000);
        PerksController::Get().Add(1000);
        for (const char* name : {"Fighter", "GunTower"}) {
            const auto* card =
                dynamic_cast<const ModelSpawnMapObject*>(MainGameData::Get().GetModelFromName({name, ""}));
            // The cards must be there before the upgrade is asked for.
            UnitsCards::AddUnitCard(card->idObject, 100);
            Buy(CardState(*card).NextStep());
        }
        // The castle may be refused an upgrade until its strengths have grown. Each round raises
        // every strength once, ignoring refusals, and then asks again; asking alone buys nothing.
        // The limit of 20 rounds keeps a castle that is never ready from hanging the test, and the
        // Buy after the loop then reports why.
        for (int i = 0; i < 20 && !TownHall().UpgradeCastle().refusal.empty(); ++i)
            for (const auto& strength : TownHall::Strengths)
                TownHall().UpgradeParam(strength).Buy();
        Buy(TownHall().UpgradeCastle());
        Buy(PerkMenuItem::UpgradePerk(PerkProcessor::Get().PerkList().front()));
        MenuChests::Add(1);
        // The waiting has to start before OpenNow can cut it short for crystals; only then is the
        // chest opened. This yields the crystals event with speed_up_win_chest and the chests
        // event with open_by_crystals.
        MenuChests::StartChestWait(0);
        Buy(MenuChests::OpenNow(0));
        EXPECT_TRUE(MenuChests::OpenChest(0));
    }
    void Fight() {
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(0));
        ASSERT_TRUE(stage.Until([] { return BattleManager::IsRunning(); }));
        stage.Advance(engine::Seconds(1));
        // Ends the battle by decree after a second, since only the reports about it matter here.
        BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::CastleDestroyed);
        stage.Advance(engine::Seconds(1));
        SceneLoader::Get().LoadSceneMain(MenuScene::Name);
        stage.Advance(engine::Seconds(2));
        PressBack();
    }
    void LookForOpponents() {
        framework::Register(stage);
        stage.Advance(engine::Seconds(1));
        Tap("Menu/Fight");
        Tap("Arena/League/Attack");
        // Leaving after 3 seconds, while the search still runs, is what produces search_canceled
        // after search_started.
        stage.Advance(engine::Seconds(3));
        PressBack();
    }

    // Event name to the distinct parameters it was sent with, as JSON text.
    std::map<std::string, std::set<std::string>> log;
};

TEST_F(DayTest, ADayOfPlayReportsAllEvents) {
    Learn();
    Shop();
    Build();
    TakeLog();
    Fight();
    LookForOpponents();
    TakeLog();
    engine::AppState::Get().Quit();
    stage.Frames();
    // 86400 seconds are one day, so the game comes back on the second day and can report
    // open_game_in_1_days. That event is caught only by the TakeLog after the restart.
    stage.Restart(engine::Seconds(86400));
    WaitForMenu(stage);
    TakeLog();

    // The second column is searched for in the dumped JSON, so quotes must be escaped or raw and
    // no space may follow a colon. An event can have several rows, as lobby_statistic does, and
    // each must be met.
    const struct {
        const char* event;
        const char* tells;
    } expected[] = {
        {"Post install", ""},
        {"first_tap_in_the_game", "player_id"},
        {"has_advertising_id", R"("has_idfa":true)"},
        {"open_game_in_1_days", "player_id"},
        {"tutorial", "every_stage"},
        {"tutorial_ended", "tutorial_skipped"},
        {"open_shop", "player_id"},
        {"ads_rew_request", R"("source":"ads_chest")"},
        {"ads_rew_start", "applovin_max"},
        {"ads_rew_view", R"("source":"ads_chest")"},
        {"ads_view", "country"},
        {"purchase", "com.castles.game.iap.cr2"},
        {"purchase_succeded", "com.castles.game.iap.cr2"},
        {"purchase_failed", "errorMessage"},
        {"day_hard_currency", "amount"},
        {"crystals", "speed_up_win_chest"},
        {"chests", R"("open_by_crystals":"yes")"},
        {"unit_upgrade", "level_3"},
        {"turret_upgrade", "level_2"},
        {"city_hall_upgrade", "level_2"},
        {"perks_upgrade", "_perk"},
        {"complete_fights", R"("map_game":{"day":0,"session":1,"win":"")"},
        {"lobby_statistic", "search_started"},
        {"lobby_statistic", "search_canceled"},
    };
    // Collected before the checks, because log[event] inserts a missing event with an empty set.
    // Built later, the list would name that event as if it had been sent.
    std::string names;
    for (const auto& [name, told] : log)
        names += name + " ";
    for (const auto& [event, tells] : expected)
        EXPECT_TRUE(std::ranges::any_of(log[event],
                                        [&](const std::string& told) { return told.find(tells) != std::string::npos; }))
            << event << " with " << tells << " is missing from: " << names;
}

}  // namespace
}  // namespace game
