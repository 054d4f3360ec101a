#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <iterator>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/TempFolder.h"
#include "engine/phone/Billing.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "engine/translations/TextTable.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/purchases/PurchasesModule.h"
#include "game/arena/SeasonPass.h"
#include "game/battle/BattleManager.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/shop/PurchaseInvokers.h"
#include "game/goods/shop/RtsOffer.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/players/LocalPlayerRts.h"
#include "game/progress/Saves.h"
#include "services/Backend.h"
#include "services/Publish.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/moments/Moments.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using engine::PhoneScript;

constexpr const char* crystals = "com.castles.game.iap.cr2";
constexpr int worth = 160;
constexpr const char* chest = "com.castles.game.iap.ch8";
constexpr const char* subscription = "com.castles.game.iap.sub10";
constexpr const char* campaign = "com.castles.game.iap.campaign1";

std::string Read(const fs::path& file) {
    std::ifstream from(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(from), {}};
}

class PurchasesTest : public framework::StartedGame {
public:
    void Buy(const char* product, const std::string& info = {}) {
        const int before = Confirmed();
        ShopUtil::Get().BuyProduct(
            product, [this] { heard += "bought "; }, [this](std::int64_t, const std::string&) { heard += "failed "; },
            info);
        stage.Frames(5);
        if (heard.ends_with("bought "))  // the purchase is confirmed to the store as soon as it is saved
            EXPECT_TRUE(stage.Until([before] { return Confirmed() > before; }));
    }
    void Restart(engine::Seconds closed = engine::Seconds(0)) {
        stage.Restart(closed);
        WaitForMenu(stage);
    }
    // The game uses the change from its next start on.
    void Publish(const std::string& name, const std::function<void(engine::Json& file)>& change) {
        const fs::path content = made.Path() / "content", offered = made.Path() / "services";
        fs::remove_all(content);
        fs::create_directories(content);
        fs::copy(stage.app->Options().content / "config", content / "config");
        engine::Json file = engine::ParseJson(Read(content / "config" / name), name);
        change(file);
        engine::Files::Replace(content / "config" / name, engine::WriteJson(file));
        services::Publish(content, offered);
        dynamic_cast<services::Backend&>(services::Local("backend")).contentFolder = offered / "content";
    }
    void Sell(engine::ProductType type, int id = 1, const char* name = crystals) {
        Publish("config.json", [=](engine::Json& config) {
            engine::Json& product = config["collections"]["shop_items_model"][0];
            product["product_type"] = static_cast<int>(type);
            product["id"] = id;
            product["iap"] = name;
        });
    }
    void LoseSave() {  // deletes the player's data, except for what the store knows
        const fs::path store = data / "phone/billing.json";
        const std::string known = Read(store);
        stage.app.reset();
        fs::remove_all(data);
        fs::create_directories(store.parent_path());
        std::ofstream(store) << known;
    }
    static int Crystals() { return static_cast<int>(CrystalController::Get().DirectValue().ToLong()); }
    static int Confirmed() {
        return static_cast<int>(std::count_if(PhoneScript().calls.begin(), PhoneScript().calls.end(),
                                              [](const auto& call) { return call["call"] == "billing/confirm"; }));
    }
    std::string Heard() { return std::exchange(heard, {}); }

    std::string heard;
    const engine::TempFolder made;
    const fs::path data = stage.app->Options().data;
};

TEST_F(PurchasesTest, CrystalsArriveOnceWhateverTheStoreAnswers) {
    Buy(crystals);
    EXPECT_EQ(Heard(), "bought ");
    EXPECT_EQ(Crystals(), worth);
    EXPECT_EQ(Confirmed(), 1);

    for (const char* reason : {"UserCancelled", "PaymentDeclined", "Unknown"}) {
        PhoneScript().Next("billing/buy", reason);
        Buy(crystals);
        EXPECT_EQ(Heard(), "failed ") << reason;
    }
    PhoneScript().Next("billing/buy", {{"reports", 2}});
    Buy(crystals);
    EXPECT_EQ(Heard(), "bought ") << "told twice, given once";
    EXPECT_EQ(Crystals(), 2 * worth);

    PhoneScript().Next("billing/buy", {{"after", 3 * 86400}});
    Buy(crystals);
    Restart(engine::Seconds(86400));
    EXPECT_EQ(Crystals(), 2 * worth) << "the second purchase isn't paid yet";
    Restart(engine::Seconds(3 * 86400));
    EXPECT_EQ(Crystals(), 3 * worth) << "paid in cash, days later";

    PhoneScript().Next("billing/buy", {{"reports", 0}});
    Buy(crystals);
    EXPECT_EQ(Heard(), "");
    Restart();
    EXPECT_EQ(Crystals(), 4 * worth) << "the answer was lost on its way";
    Restart();
    EXPECT_EQ(Crystals(), 4 * worth);
}

TEST_F(PurchasesTest, OneTapPaysNothing) {
    const auto answer = [this](const std::string& button) {
        PhoneScript().Next("billing/buy", {{"asks", true}});
        Buy(crystals);
        stage.Advance(engine::Seconds(0.5f));
        EXPECT_EQ(Heard(), "");
        EXPECT_EQ(TextOf("YesNo/Panel/Ribbon/Title"), "A few crystals");
        EXPECT_THAT(TextOf("YesNo/Panel/Text"), testing::HasSubstr("$1.99"));
        Tap("YesNo/Panel/Buttons/" + button);
        return Heard() + std::to_string(Crystals());
    };
    EXPECT_EQ(answer("No"), "failed 0");
    EXPECT_EQ(answer("Yes"), "bought " + std::to_string(worth));
}

TEST_F(PurchasesTest, APaymentDuringABattleIsShownAfterIt) {
    const auto isShown = [this] { return !(TextOf("ChestOpening/Continue") + TextOf("WheelReward/Take")).empty(); };
    for (const char* product : {chest, crystals})
        for (const bool restarts : {false, true}) {
            SCOPED_TRACE(std::string(product) + (restarts ? " after a restart" : ""));
            PhoneScript().Next("billing/buy", {{"after", 30}});
            Buy(product);
            if (restarts)
                Restart();
            std::shared_ptr<void> battle = BattleManager::Get().HoldPrizes();
            stage.Advance(engine::Seconds(35));
            EXPECT_EQ(Heard(), restarts ? "" : "bought ");
            EXPECT_FALSE(isShown());
            battle.reset();
            EXPECT_TRUE(stage.Until(isShown, engine::Seconds(5)));
            EmptyChests();
            Restart();
        }
}

TEST_F(PurchasesTest, AProductThatTheGameCannotGiveIsNotSold) {
    constexpr const char* large = "com.castles.game.iap.cr200";
    Sell(engine::ProductType::Consumable, 1, large);
    Restart();
    Buy(large);
    EXPECT_EQ(Heard(), "failed ");
    EXPECT_EQ(TextOf("Toast/Title"), "The purchase failed");
    for (const auto& call : PhoneScript().calls)
        EXPECT_NE(call["call"], "billing/buy");
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
}

TEST_F(PurchasesTest, EverythingThatIsSoldArrives) {
    const auto& offers = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    ASSERT_FALSE(offers.Offers().empty());
    for (const auto& offer : offers.Offers()) {
        const auto& texts = engine::TextTable::Get();
        EXPECT_TRUE(texts.Has(offer->Name) && texts.Has(offer->Description)) << offer->Id << " would never start";
        const auto item = offers.FindShopItemByName(offer->Items().front().ShopItemName);
        ASSERT_TRUE(item) << offer->Id;
        Buy(item->IapName.c_str(), offer->Id);
        EXPECT_EQ(Heard(), "bought ") << offer->Id;
        EXPECT_TRUE(static_cast<const RtsOffer&>(*offer).IsBuy());
    }
    EXPECT_EQ(Crystals(), 160 + 200 + 300);
    EXPECT_GE(UnitsCards::GetUnitCard(122), 8);
    EXPECT_EQ(RtsOffer::BoughtUnits(), (std::vector{112, 103, 122})) << "from now on they come out of chests, too";
    for (const ShopItemsModel& model : P::Get().config->Collections.ShopItemsModel) {
        PhoneScript().Next("billing/buy", {{"asks", true}});
        Buy(model.Iap.c_str());
        stage.Advance(engine::Seconds(0.5f));
        EXPECT_THAT(TextOf("YesNo/Panel/Ribbon/Title"), testing::ContainsRegex("[a-z]")) << model.Iap << " has no name";
        Tap("YesNo/Panel/Buttons/Yes");
        EXPECT_EQ(Heard(), "bought ") << model.Iap;
    }
    EXPECT_EQ(LocalPlayerRts::Get().SubscriptionId(), subscription);
    Restart();
    EXPECT_EQ(LocalPlayerRts::Get().SubscriptionId(), subscription);
    EXPECT_TRUE(ShopUtil::Get().Subscribed());
    EXPECT_TRUE(Saves::Get().GetBoolean("store_campaign_bought"));
}

TEST_F(PurchasesTest, AForgedReceiptGivesNothing) {
    PhoneScript().Next("billing/buy", {{"forged", true}});
    Buy(crystals);
    EXPECT_EQ(Heard(), "failed ");
    EXPECT_EQ(Crystals(), 0);
    EXPECT_EQ(Confirmed(), 0);
    const auto isWarned = [this] {
        stage.Advance(engine::Seconds(0.5f));
        return !TextOf("Toast/Title").empty();
    };
    EXPECT_TRUE(isWarned());
    Restart();
    EXPECT_FALSE(isWarned()) << "the store tells it again, but nobody is buying";
}

TEST_F(PurchasesTest, APermanentPurchaseIsRestoredWithoutItsSave) {
    Buy(campaign);
    LoseSave();
    Restart();
    EXPECT_TRUE(Saves::Get().GetBoolean(BuyCampaignInvoker::boughtKey));
}

TEST_F(PurchasesTest, AnUnknownProductIsDeliveredByALaterVersion) {
    constexpr const char* later = "com.castles.game.later.iap.cr2";  // the shipped game doesn't know this product
    Sell(engine::ProductType::NonConsumable, 1, later);
    Restart();
    Buy(later);
    EXPECT_EQ(Crystals(), worth);
    constexpr int unknown = 99;
    Sell(engine::ProductType::NonConsumable, unknown, later);
    LoseSave();
    Restart();
    EXPECT_EQ(Crystals(), 0);
    stage.Away(engine::Seconds(1));  // the game saves when it goes into the background
    Sell(engine::ProductType::NonConsumable, 1, later);
    Restart();
    EXPECT_EQ(Crystals(), worth);
}

TEST_F(PurchasesTest, ThePlayerCanBuyAfterTheStoreDidNotAnswer) {
    stage.Restart();
    PhoneScript().Next("billing/start", "silent");
    PhoneScript().Next("billing/start", "PurchasingUnavailable");
    WaitForMenu(stage);
    for (const char* told : {"failed ", "failed ", "bought "}) {
        Buy(crystals);
        EXPECT_EQ(Heard(), told);
        stage.Advance(engine::Seconds(1));
    }
    EXPECT_EQ(Crystals(), worth);
}

TEST_F(PurchasesTest, ThePlayerCanBuyAfterAStartWithoutNetwork) {
    stage.Restart();
    PhoneScript().Next("billing/start", "PurchasingUnavailable");
    WaitForMenu(stage);
    Tap("Menu/Shop");
    Buy(crystals);
    EXPECT_EQ(Heard(), "bought ");
}

TEST_F(PurchasesTest, ASubscriptionLastsUntilTheStoreReportsItsEnd) {
    Buy(subscription);
    for (const char* answer : {"PurchasingUnavailable", "silent"}) {
        SCOPED_TRACE(answer);
        stage.Restart();
        PhoneScript().Next("billing/start", answer);
        WaitForMenu(stage);
        EXPECT_TRUE(ShopUtil::Get().Subscribed());
        EXPECT_EQ(LocalPlayerRts::Get().SubscriptionId(), subscription) << "others ask for its name";
    }
    stage.Restart();
    PhoneScript().Next("billing/start", "PurchasingUnavailable");
    PhoneScript().Next("billing/start", {{"owned", engine::Json::array()}});
    WaitForMenu(stage);
    EXPECT_TRUE(ShopUtil::Get().Subscribed());
    stage.Advance(engine::Seconds(30));
    EXPECT_FALSE(ShopUtil::Get().Subscribed()) << "the network is back, and he has cancelled it";
}

TEST_F(PurchasesTest, TheBackendKnowsPermanentPurchases) {
    const auto bought = [] {
        return framework::QNGC::Feature<framework::ZELKFeature>()->Purchases()->ModuleState()->GetStoredPurchase(
                   campaign) != nullptr;
    };
    EXPECT_FALSE(bought());
    Buy(campaign);
    EXPECT_TRUE(bought());
    Restart();
    EXPECT_TRUE(bought());
    EXPECT_EQ(framework::Servers::Get().own["mods"], "fic");
}

TEST_F(PurchasesTest, APurchaseIsDeliveredOnlyAfterItIsPaid) {
    PhoneScript().Next("billing/buy", {{"after", 2 * 86400}});
    Buy(campaign);
    Restart(engine::Seconds(86400));
    EXPECT_FALSE(Saves::Get().GetBoolean(BuyCampaignInvoker::boughtKey));
    Restart(engine::Seconds(86400));
    EXPECT_TRUE(Saves::Get().GetBoolean(BuyCampaignInvoker::boughtKey));

    PhoneScript().Next("billing/buy", {{"after", 86400}});
    Buy(crystals);
    Buy(crystals);
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(TextOf("Toast/Title"), "Your purchase is on its way");
}

TEST_F(PurchasesTest, AnEditedAmountOfCrystalsIsReset) {
    CrystalController::Get().Add(500);
    std::string text = Saves::Get().GetString("crystall");
    text.back() = text.back() == '7' ? '8' : '7';
    Saves::Get().PutString("crystall", text);
    engine::AppState::Get().Quit();
    stage.Frames();
    Restart();
    EXPECT_EQ(Crystals(), 0);
    EXPECT_EQ(Saves::Get().GetString("crystall_altered"), text)
        << "support can restore the crystals of an honest player";
}

TEST_F(PurchasesTest, TheDailyReportContainsTheCrystals) {
    const auto reported = [] {
        std::vector<std::string> amounts;
        for (const auto& call : PhoneScript().calls)
            if (call["call"] == "profile/send" && call["event"] == "day_hard_currency")
                for (const auto& value : call["parameters"])
                    if (value.is_object())
                        amounts.push_back(value["amount"]);
        return amounts;
    };
    EXPECT_EQ(reported(), std::vector<std::string>{"0"}) << "of a new player";
    Buy(crystals);
    CrystalController::Get().Decrement(30, true);
    const auto& calls = PhoneScript().calls;
    const auto purchase = std::find_if(calls.begin(), calls.end(), [](const auto& call) {
        return call["call"] == "profile/send" && call["event"] == "purchase";
    });
    ASSERT_NE(purchase, calls.end());
    EXPECT_EQ((*purchase)["parameters"]["current_hard_currency"], std::to_string(worth));
    engine::AppState::Get().Quit();
    stage.Frames();
    Restart(engine::Seconds(2 * 86400));
    EXPECT_EQ(reported(), std::vector<std::string>(2, std::to_string(worth - 30))) << "of each day since";
}

TEST_F(PurchasesTest, APurchasesPriceDecidesTheKindOfBuyer) {
    framework::PurchaserProfile& buyer = framework::QNGC::Feature<framework::ZELKFeature>()->purchaser;
    using enum framework::PurchaserType;
    for (const auto& [price, type] : {std::pair(0.99, POORGUY), {4.99, MINNOW}, {19.99, DOLPHIN}, {49.99, WHALE}}) {
        buyer.AddPurchase(price);
        EXPECT_EQ(buyer.GetPurchaserType(), type) << price;
    }
}

TEST_F(PurchasesTest, ARoyalChestOpensByItselfEvenIfItIsPaidLate) {
    // A royal chest contains about 1,000 gold, so the player's gold tells how many were opened.
    const auto opened = [] { return MetaMoneyController::Get().DirectValue().ToLong() / 1'000; };
    PhoneScript().Next("billing/buy", {{"after", 2 * 86400}});
    Buy(chest);
    Restart(engine::Seconds(3 * 86400));
    stage.Advance(engine::Seconds(2));
    EXPECT_NE(TextOf("ChestOpening/Continue/Title"), "");
    EXPECT_EQ(opened(), 1);
    Buy(chest);
    Buy(chest);
    EXPECT_EQ(opened(), 3);
    Restart();
    EXPECT_EQ(opened(), 3);
}

TEST_F(PurchasesTest, CardsThatArePaidLateAreShown) {
    PhoneScript().Next("billing/buy", {{"after", 86400}});
    Buy("com.castles.game.iap.offer_crossbow", "crossbow");
    Restart(engine::Seconds(2 * 86400));
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(UnitsCards::GetUnitCard(112), 50);
    EXPECT_EQ(TextOf("Reward/Name/Title") + " " + TextOf("Reward/Amount"), "Crossbow x50");
    Tap("WheelReward/Take");
    EXPECT_EQ(TextOf("Reward/Amount"), "");
}

TEST_F(PurchasesTest, AWithdrawnOfferIsStillDeliveredToItsBuyer) {
    PhoneScript().Next("billing/buy", {{"after", 86400}});
    Buy("com.castles.game.iap.offer_crossbow", "crossbow");
    Publish("offers_defaults.json", [](engine::Json& file) {
        for (const auto& [list, name] : {std::pair("offers", "id"), {"iaps", "name"}})
            std::erase_if(file[list].get_ref<engine::Json::array_t&>(),
                          [&](const engine::Json& one) { return one[name] == "crossbow"; });
    });
    Restart(engine::Seconds(2 * 86400));
    const auto& offers = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    EXPECT_FALSE(offers.FindOfferById("crossbow"));
    EXPECT_EQ(UnitsCards::GetUnitCard(112), 50);
}

TEST_F(PurchasesTest, AWithdrawnPackIsStillDeliveredToItsBuyer) {
    for (const char* withdrawn : {"store_items", "shop_items_model"}) {
        const int before = Crystals();
        PhoneScript().Next("billing/buy", {{"after", 86400}});
        Buy(crystals);
        Publish("config.json", [=](engine::Json& config) { config["collections"][withdrawn].erase(0); });
        Restart(engine::Seconds(2 * 86400));
        EXPECT_EQ(Crystals(), before + worth) << withdrawn;
    }
}

TEST_F(PurchasesTest, ALatePurchaseDeliversWhatWasShown) {
    using Change = std::function<void(engine::Json & file)>;
    constexpr int crossbow = 112;
    constexpr const char* offer = "com.castles.game.iap.offer_crossbow";
    const auto of = [](engine::Json& list, const char* name, const char* value) -> engine::Json& {
        return *std::ranges::find_if(list, [&](const engine::Json& one) { return one[name] == value; });
    };
    const Change asItWas = [](auto&) {};
    const auto cards = [] { return UnitsCards::GetUnitCard(crossbow); };
    const auto hasPass = [] { return static_cast<int>(SeasonPass::Running()->Purchased()); };
    const struct {
        const char *what, *file;
        Change before, after;
        const char *product, *info;
        std::function<int()> held;
        int brings;
    } cases[] = {
        {"the pass has another product", "bp_defaults.json", asItWas,
         [](engine::Json& file) { file["pass_shop_items"][0]["iap"] = "com.castles.game.iap.pass_summer"; },
         "com.castles.game.iap.pass_1", "", hasPass, 1},
        {"the offer has another price", "offers_defaults.json", asItWas,
         [&](engine::Json& file) { of(file["iaps"], "name", "crossbow")["iap"] = "com.castles.game.iap.offer_cheap"; },
         offer, "crossbow", cards, 50},
        {"the offer brings less", "offers_defaults.json", asItWas,
         [&](engine::Json& file) {
             for (engine::Json& item : of(file["offers"], "id", "crossbow")["items"])
                 item["reward"][0]["count"] = 5;
         },
         offer, "crossbow", cards, 50},
        {"the offer was only published", "offers_defaults.json",
         [&](engine::Json& file) {
             of(file["iaps"], "name", "crossbow")["iap"] = "com.castles.game.iap.offer_spring";
             of(file["offers"], "id", "crossbow")["id"] = "spring";
         },
         asItWas, "com.castles.game.iap.offer_spring", "spring", cards, 50},
        {"the pack was only published", "config.json",
         [](engine::Json& file) {
             file["collections"]["shop_items_model"][0]["iap"] = "com.castles.game.winter.iap.cr2";
         },
         asItWas, "com.castles.game.winter.iap.cr2", "", &PurchasesTest::Crystals, worth},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.what);
        Publish(one.file, one.before);
        Restart();
        const int before = one.held();
        PhoneScript().Next("billing/buy", {{"after", 86400}});
        Buy(one.product, one.info);
        Publish(one.file, one.after);
        Restart();
        // The second purchase fails: the first one is still on its way, or the product isn't sold any more.
        Buy(one.product, one.info);
        stage.TakeErrors();
        Restart(engine::Seconds(2 * 86400));
        EXPECT_EQ(one.held(), before + one.brings);
        Restart();
        EXPECT_EQ(one.held(), before + one.brings) << "once";
    }
    EXPECT_EQ(RtsOffer::BoughtUnits(), std::vector{crossbow}) << "it comes out of chests, whatever is offered today";
}

// The game was killed while the store was asking for the money. Today the same offer brings less, and the player buys
// it.
TEST_F(PurchasesTest, ALatePurchaseDeliversWhatWasShownLast) {
    constexpr const char* offer = "com.castles.game.iap.offer_crossbow";
    PhoneScript().Next("billing/buy", "silent");
    Buy(offer, "crossbow");
    Publish("offers_defaults.json", [](engine::Json& file) {
        for (engine::Json& one : file["offers"])
            if (one["id"] == "crossbow")
                one["items"][0]["reward"][0]["count"] = 5;
    });
    Restart();
    PhoneScript().Next("billing/buy", {{"after", 86400}});
    Buy(offer, "crossbow");
    Restart(engine::Seconds(2 * 86400));
    EXPECT_EQ(UnitsCards::GetUnitCard(112), 5);
}

TEST_F(PurchasesTest, ALatePaidSeasonPassOpensTheRunningOne) {
    constexpr int day = 86400;
    constexpr const char* first = "com.castles.game.iap.pass_1";
    const auto isOpen = [] { return SeasonPass::Running()->Purchased(); };
    Restart(engine::Seconds(27 * day));
    ASSERT_EQ(SeasonPass::Running()->Id(), 0);
    PhoneScript().Next("billing/buy", {{"after", 2 * day}});
    Buy(first);
    Restart(engine::Seconds(3 * day));
    ASSERT_EQ(SeasonPass::Running()->Id(), 1);
    EXPECT_TRUE(isOpen());
    Buy(first);  // as if the player had also bought the pass on another phone
    Restart(engine::Seconds(28 * day));
    ASSERT_EQ(SeasonPass::Running()->Id(), 2);
    EXPECT_TRUE(isOpen());
    Restart(engine::Seconds(29 * day));
    EXPECT_FALSE(isOpen());
}

TEST_F(PurchasesTest, APurchaseIsConfirmedOnlyAfterItWasSaved) {
    {
        const engine::FullDisk full;
        ShopUtil::Get().BuyProduct(crystals, {}, {});
        stage.Advance(engine::Seconds(5));
        EXPECT_EQ(Confirmed(), 0);
    }
    stage.TakeErrors();
    stage.Advance(engine::Seconds(31));
    EXPECT_EQ(Confirmed(), 1);
    Buy(crystals);
    EXPECT_EQ(Crystals(), 2 * worth);
}

struct Sold {
    const char *name, *product, *info;
    int worth;
    bool isForEver = false;
};
void PrintTo(const Sold& sold, std::ostream* out) { *out << sold.name; }

class KilledBuyerTest : public PurchasesTest, public testing::WithParamInterface<Sold> {};

TEST_P(KilledBuyerTest, PaidGoodsArriveOnce) {
    if (GetParam().isForEver)
        Sell(engine::ProductType::NonConsumable);
    Restart();
    engine::Moments moments(data);
    Buy(GetParam().product, GetParam().info);
    moments.Stop();
    ASSERT_EQ(Crystals(), GetParam().worth);
    ASSERT_GT(moments.Count(), 8u);

    const auto isSold = [](const fs::path& moment) {
        return Read(moment / "phone/billing.json").find("transaction") != std::string::npos;
    };
    bool isPaid = false;
    for (std::size_t i = 0; i < moments.Count(); ++i) {
        isPaid = isPaid || isSold(moments.At(i));  // stays true after the store has forgotten the purchase
        stage.app.reset();
        moments.GoBackTo(i);
        for (const char* start : {"first", "second"}) {
            Restart();
            EXPECT_EQ(Crystals(), isPaid ? GetParam().worth : 0) << i << ", " << start << " start";
        }
    }
    EXPECT_TRUE(isPaid);
}

INSTANTIATE_TEST_SUITE_P(Sold, KilledBuyerTest,
                         testing::Values(Sold{"AgainAndAgain", crystals, "thanks", worth},
                                         Sold{"ForEver", crystals, "thanks", worth, true},
                                         Sold{"InAnOffer", "com.castles.game.iap.offer_road", "road", 160}),
                         [](const auto& sold) { return sold.param.name; });

}  // namespace
}  // namespace game
