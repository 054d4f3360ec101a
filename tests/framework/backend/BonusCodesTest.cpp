/*
 * Follows bonus codes from typed text or a link, through the local backend, to the gift that the
 * player receives. The fixture is itself an adapter for gifts: it adds a code's gold to a counter
 * in the saves, so that a lost or doubled gift shows in one number. Scripted answers of the
 * backend, restarts and trips out of the game then disturb the process at different moments.
 * Further tests use the game's own adapter, read the log, and check how text is recognised as a
 * code or a link.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Log.h"
#include "engine/phone/PhoneScript.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/codes/BonusCodeValidator.h"
#include "framework/backend/network/Logger.h"
#include "framework/core/QNGC.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/goods/BonusAddCodeAdapter.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Saves.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "services/Backend.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class BonusCodesTest : public StartedGame, public ICodesAdapter {
public:
    // The base class starts the game, so the backend and the feature can only be used after its
    // SetUp().
    void SetUp() override {
        StartedGame::SetUp();
        auto& codes = dynamic_cast<services::Backend&>(services::Local("backend")).codes;
        codes["GOLD"] = {{"gold", 100}};
        codes["LATER"] = {{"gold", 7}, {"restart", true}};
        codes["DAILY"] = {{"gold", 3}};
        // Other codes are refused with 409 when the same player uses them a second time.
        dynamic_cast<services::Backend&>(services::Local("backend")).repeatableCodes = {"DAILY"};
        Feature().SubscribeForBonusData(this);
    }
    static ZELKFeature& Feature() { return *QNGC::Feature<ZELKFeature>(); }
    // Only the presence of the member counts, not its value.
    bool RequiresRestart(const BonusCode& code) override { return code.Data.contains("restart"); }
    // Adds to the saved number instead of setting it, so a gift that is applied twice shows as 200
    // instead of 100. The saves outlast a restart, and with them the count.
    BonusData ApplyCode(const BonusCode& code) override {
        game::Saves::Get().PutInt("gifts", Gifts() + code.Data["gold"].get<int>());
        return {};
    }
    static int Gifts() { return game::Saves::Get().GetInt("gifts"); }

    // Gives "ok", the number of the error, or an empty string if there is no answer within two
    // frames.
    std::string Redeem(const std::string& code) {
        // Shared, because the answer may come after this function has ended.
        const auto told = std::make_shared<std::string>();
        Feature().RequestCode(
            code, [told] { *told = "ok"; },
            [told](std::int64_t why, const std::string&) { *told = std::to_string(why); });
        stage.Frames(2);
        return *told;
    }
    // The restarted game has forgotten its adapters, so the fixture subscribes again. It has to
    // wait until the feature has started, and does so before the menu appears, to be there for
    // gifts that are still outstanding.
    void Start() {
        stage.Restart();
        stage.Until([] { return QNGC::IsInternalInitiated() && Feature().IsStarted(); });
        Feature().CoreSubscribeForBonusData(this);
        WaitForMenu(stage);
    }
};

// Two restarts after the gift must not apply it again, although the adapter subscribes anew each
// time.
TEST_F(BonusCodesTest, ACodesGiftArrivesOnceEvenIfTheGameIsKilled) {
    EXPECT_EQ(Redeem("GOLD"), "ok");
    EXPECT_EQ(Gifts(), 100);
    Start();  // kills the game and starts it again
    EXPECT_EQ(Gifts(), 100);
    Start();
    EXPECT_EQ(Gifts(), 100);
    EXPECT_EQ(Redeem("GOLD"), "409") << "the backend knows him";
    EXPECT_EQ(Redeem("LEAD"), "404");
    EXPECT_EQ(Redeem(""), "13");

    // The backend accepts the code at once, but the adapter asks for a restart. The 7 gold
    // therefore arrive only after Start(), which makes 107.
    EXPECT_EQ(Redeem("LATER"), "ok");
    EXPECT_EQ(Gifts(), 100) << "it needs a start";
    stage.Away(engine::Seconds(1));
    stage.Frames(3);
    EXPECT_EQ(Gifts(), 100) << "coming back is none";
    Start();
    EXPECT_EQ(Gifts(), 107);
}

TEST_F(BonusCodesTest, TheDetailedLogContainsNoCodes) {
    zelk::Logger::SetVerbose(true);
    std::string log;
    // Listens until the end of the test, so it catches the lines of the request as well as those
    // of the error.
    const engine::LogListener listener([&](engine::LogLevel, const std::string& line) { log += line + "\n"; });
    EXPECT_EQ(Redeem("LEAD-4711"), "404");
    EXPECT_NE(log.find("ZELK:: WEB-Request: command: local://backend/code/use parameters: {"), log.npos) << log;
    EXPECT_NE(log.find("ZELK:: Error: code: 404 message: There is no such code."), log.npos) << log;
    // Looks for the digits alone, so a code that is only partly hidden would be found, too.
    EXPECT_EQ(log.find("4711"), log.npos) << log;
}

// Four codes are accepted, but only two of them change anything. "BOTH" gives its 100 gold and not
// its crystals, and "GEMS" gives 5 crystals. A negative amount and an unknown "replace" give
// nothing.
TEST_F(BonusCodesTest, TheGameGivesGoldOrCrystals) {
    auto& codes = dynamic_cast<services::Backend&>(services::Local("backend")).codes;
    codes["BOTH"] = {{"rts_reward", {{"add", {{"gold", 100}, {"crystal", 5}}}}}};
    codes["GEMS"] = {{"rts_reward", {{"add", {{"crystal", 5}}}}}};
    codes["LESS"] = {{"rts_reward", {{"add", {{"gold", -70}}}}}};
    codes["SWAP"] = {{"rts_reward", {{"replace", {{"gold", 1}}}}}};
    game::BonusAddCodeAdapter own;
    Feature().SubscribeForBonusData(&own);
    // The amounts are compared with those from before, so the test does not depend on what a new
    // player owns.
    const auto gold = game::MetaMoneyController::Get().DirectValue();
    const auto crystals = game::CrystalController::Get().DirectValue();
    for (const char* code : {"BOTH", "GEMS", "LESS", "SWAP"})
        EXPECT_EQ(Redeem(code), "ok");
    EXPECT_EQ(game::MetaMoneyController::Get().DirectValue(), gold + 100);
    EXPECT_EQ(game::CrystalController::Get().DirectValue(), crystals + 5);
}

TEST_F(BonusCodesTest, ACodeWorksAfterItsAnswerWasLost) {
    // The code is used, but the game ends before the answer.
    services::Local("backend").script.Next("code/use", {{"$delay", 60}});
    // Empty, because the answer takes 60 seconds and Redeem() waits for only two frames.
    EXPECT_EQ(Redeem("GOLD"), "");
    Start();
    EXPECT_EQ(Gifts(), 0);
    services::Local("backend").script.Next("code/use", {{"$twice", true}});
    // The same player may ask again, as the gift never reached him. Once it has, the code is spent
    // and gives 409, and the 100 gold are counted once.
    EXPECT_EQ(Redeem("GOLD"), "ok");
    EXPECT_EQ(Redeem("GOLD"), "409");
    EXPECT_EQ(Gifts(), 100);
}

TEST_F(BonusCodesTest, SomeCodesCanBeUsedAgainAfterARestart) {
    // The answer takes a second, and the player taps again meanwhile.
    services::Local("backend").script.Next("code/use", {{"$delay", 1}});
    // The delay holds up only this request. The second one is answered at once, while the first is
    // still on its way.
    EXPECT_EQ(Redeem("DAILY"), "");
    EXPECT_EQ(Redeem("DAILY"), "ok");
    // Lets the late answer arrive, which must not raise the 3 to 6. Only the use after the restart
    // does that.
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(Gifts(), 3) << "he has used the code once";
    Start();
    EXPECT_EQ(Redeem("DAILY"), "ok");
    EXPECT_EQ(Gifts(), 6);
}

TEST_F(BonusCodesTest, ALinksCodeIsRedeemedOnce) {
    engine::PhoneScript().Next("device/link", "castles://open?from=mail&code=GOLD", 0);
    // Only the next request fails. The game must keep the code and try it again when the player
    // comes back the next time.
    services::Local("backend").script.Next("code/use", {{"$status", 503}});
    stage.Away(engine::Seconds(1));
    stage.Frames(4);
    EXPECT_EQ(Gifts(), 0) << "nobody has answered";
    stage.Away(engine::Seconds(1));
    stage.Frames(4);
    EXPECT_EQ(Gifts(), 100);
    // Forgets the earlier requests, so the loop below sees only those that follow the third
    // return.
    services::Local("backend").script.calls.clear();
    stage.Away(engine::Seconds(1));
    stage.Frames(4);
    for (const engine::Json& call : services::Local("backend").script.calls)
        EXPECT_NE(call["call"], "code/use") << "the phone tells the same link again";
}

TEST_F(BonusCodesTest, AGiftIsShownAfterTheBattle) {
    dynamic_cast<services::Backend&>(services::Local("backend")).codes["GEMS"] = {
        {"rts_reward", {{"add", {{"crystal", 5}}}}}};
    game::BonusAddCodeAdapter own;
    Feature().SubscribeForBonusData(&own);
    game::BattleManager::Get().StartBattle(game::BattleSettings::OfCampaign(0));
    // The link must arrive during a battle, so the test waits until one is really running.
    ASSERT_TRUE(stage.Until(game::BattleManager::IsRunning));
    engine::PhoneScript().Next("device/link", "castles://open?code=GEMS");
    stage.Away(engine::Seconds(1));
    stage.Advance(engine::Seconds(2));
    game::BattleManager::Get().GameOver(game::GameOverState::Lose, game::GameOverStatus::CastleDestroyed);
    stage.Advance(engine::Seconds(2));
    // The end of the battle is not enough. The award is shown only after the menu has been loaded.
    EXPECT_EQ(TextOf("Award/Panel/Ribbon/Title"), "");
    game::SceneLoader::Get().LoadSceneMain(game::MenuScene::Name);
    // Waits for the title instead of a fixed time, since loading the scene takes a while.
    ASSERT_TRUE(stage.Until([this] { return TextOf("Award/Panel/Ribbon/Title") == "A gift for you!"; }));
    EXPECT_EQ(game::CrystalController::Get().DirectValue(), 5) << "in the castle that he has then";
}

TEST_F(BonusCodesTest, TypedTextIsRecognisedAsACodeOrALink) {
    using Type = BonusCodeValidator::DataValidationType;
    const BonusCodeValidator& validator = *Feature().GetBonusCodeValidator();
    // The last column is what is read from a link, so it stays empty for a plain code. A link
    // whose code is empty counts as neither.
    const struct {
        const char* text;
        Type type;
        const char* code;
    } cases[] = {
        {"", Type::None, ""},
        {"GOLD-2024", Type::Code, ""},
        {"two words", Type::None, ""},
        {"castles://open?from=mail&code=GOLD", Type::Link, "GOLD"},
        {"https://castles.example/gift?code=Gold-1&x=2", Type::Link, "Gold-1"},
        {"https://castles.example/gift?code=", Type::None, ""},
    };
    // Both methods get each text, so text that is no link must give no code instead of failing.
    for (const auto& c : cases) {
        EXPECT_EQ(validator.ValidateCodeOrLink(c.text), c.type) << c.text;
        EXPECT_EQ(validator.ParseCodeFromLink(c.text).value_or(""), c.code) << c.text;
    }
}

}  // namespace
}  // namespace framework
