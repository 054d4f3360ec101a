/*
 * Drives the offer storage through simulated play and compares the offers that run with those
 * expected. PlainOffers builds offers from JSON with bare rewards, so timing and conditions decide
 * the outcome. A test calls Open to start a run, moves time with Away or Restart on the stage, and
 * then asks the storage what is active. Open carries the state from one run to the next, unless
 * the test resets the storage first.
 */
#include <map>
#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/language/Format.h"
#include "engine/phone/PhoneScript.h"
#include "framework/core/TimeModule.h"
#include "framework/store/offers/OfferBuilder.h"
#include "framework/store/offers/OfferLifetimeEvent.h"
#include "framework/store/offers/OfferStorage.h"
#include "framework/store/offers/OfferTriggerFactory.h"
#include "framework/store/offers/TimeOfferTriggers.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Json;

constexpr int hour = 3600, day = 24 * hour;

class PlainOffers : public IOfferFactory, public IOfferRewardFactory {
public:
    // The builder gets plain pointers to `triggers` and to this object, so the factory must stay
    // alive while it is in use. Open therefore hands it over as a shared pointer.
    std::unique_ptr<Offer> CreateOffer(const Json& offerData) override {
        return OfferBuilder().FromData(offerData).WithTriggerFactory(&triggers).WithRewardFactory(this).Build();
    }
    std::shared_ptr<const IOfferReward> CreateReward(const Json&) override { return std::make_shared<IOfferReward>(); }

private:
    OfferTriggerFactory triggers;
};

class OffersTest : public StartedGame {
public:
    // Starts a run with these offers. The state of earlier runs is kept.
    void Open(const Json& offers) {
        // The state is written out before the old storage is replaced and read back before
        // Initialize, so the offers are set up on top of what earlier runs left. Without a
        // storage, `state` is a null JSON.
        Json state = storage ? engine::WriteRecord(storage->state) : Json();
        storage = std::make_unique<OfferStorage>();
        engine::ReadRecord(engine::JsonView(state), storage->state, "state");
        Json config = {{"offers", offers}};
        for (Json& offer : config["offers"]) {
            offer["name"] = offer["description"] = "PROFIT";
            if (!offer.contains("items"))
                offer["items"] = {{{"reward", "all"}}};
        }
        // The player is away for hours, after which the game would otherwise restart.
        const_cast<game::Config&>(*game::P::Get().config).Data.TimeRestartGame = day;
        const std::string text = engine::WriteJson(config);
        storage->Initialize({.OfferFactory = std::make_shared<PlainOffers>()}, text, text);
    }
    std::string Running() const {
        std::string ids;
        for (const OfferActivation& activation : storage->Activations())
            ids += activation.Id + " ";
        return ids;
    }

    std::unique_ptr<OfferStorage> storage;
};

std::string Date(std::int64_t time) { return engine::Format("{0:s}", {time}) + "Z"; }

// For thirty days, the player opens the game every six hours, except for four days without playing. From the sixth day
// on, his clock is wrong, and later he has no network for some time.
TEST_F(OffersTest, OffersStartAndEndOnTimeForThirtyDays) {
    const std::int64_t begin = TimeModule::ActualTime() - TimeModule::TotalTime();
    // The offers are looked at every six hours, so a change shows at the next visit. `welcome` is
    // due after 2 hours and seen at 6. `weekly` ends at 120, waits 119 hours until 239 and returns
    // at 240; the hour less keeps it from falling exactly on a visit. `fair` would last 99 days,
    // but its end date stops it at 240. `comeback` needs three days away, which only the break
    // from 312 to 408 provides.
    const Json offers = {
        {{"id", "welcome"},
         {"duration", day},
         {"one_time_activation", true},
         {"triggers", {{{"type", 3}, {"total_time", 2 * hour}}}}},
        {{"id", "weekly"},
         {"duration", 2 * day},
         {"time_between_offers", 5 * day - hour},
         {"triggers", {{{"type", 3}, {"total_time", 3 * day}}}}},
        {{"id", "fair"},
         {"duration", 99 * day},
         {"triggers",
          {{{"type", 1}, {"start_date_time", Date(begin + 8 * day)}, {"end_date_time", Date(begin + 10 * day)}}}}},
        {{"id", "comeback"}, {"duration", day}, {"triggers", {{{"type", 2}, {"offline_time", 3 * day}}}}},
    };
    // When each offer is shown, in hours since the first launch.
    const std::map<std::string, std::string> expected = {
        {"welcome", "6-30 "},
        {"weekly", "72-120 240-288 408-456 576-624 "},
        {"fair", "192-240 "},
        {"comeback", "408-432 "},
    };
    std::map<std::string, std::string> seen;
    // Whether an offer ran at the last visit. A missing id counts as false, so `seen` grows only
    // on a change: "6-" at the start, "30 " at the end.
    std::map<std::string, bool> runs;
    Open(offers);
    constexpr int step = 6, daysLeft = 13, daysBack = 17;  // `step` is in hours; nobody plays between the two days
    for (int now = step; now <= 30 * 24; now += step) {
        // Hours 318 to 402 are skipped without moving time, because the restart at 408 covers the
        // four days at once. So `now` stays equal to the hours passed in the game.
        if (now == daysBack * 24) {
            stage.Restart(engine::Seconds((daysBack - daysLeft) * day));
            WaitForMenu(stage);
            Open(offers);
        } else if (now <= daysLeft * 24 || now > daysBack * 24) {
            stage.Away(engine::Seconds(step * hour));
        } else {
            continue;
        }
        if (now == 6 * 24)
            stage.utc += 365.0 * day;  // the player sets his clock a year ahead, and later too far back
        // Together the two changes leave the clock 35 days slow for the rest of the month, yet the
        // expected hours stay the same.
        if (now == 7 * 24)
            stage.utc -= 400.0 * day;
        engine::PhoneScript().Next("device/network", now < 20 * 24 || now > 24 * 24, 0);
        stage.Frames();
        for (const auto& [id, times] : expected)
            if (const bool isRunning = storage->FindActivationById(id); runs[id] != isRunning) {
                runs[id] = isRunning;
                seen[id] += std::to_string(now) + (isRunning ? "-" : " ");
            }
    }
    EXPECT_EQ(seen, expected);
}

TEST_F(OffersTest, StartOnlyIfTheirConditionsHold) {
    const Json onReturn = {{{"type", 2}, {"offline_time", 60}}};
    // Dropping the storage makes Open begin without state, so the cases don't influence each
    // other. The 100 seconds away exceed the 60 of the default trigger, so an offer with that
    // trigger stays hidden only because of its other conditions.
    const auto start = [&](Json offers) {
        for (Json& offer : offers)
            if (!offer.contains("triggers"))
                offer["triggers"] = onReturn;
        storage.reset();
        Open(offers);
        stage.Away(engine::Seconds(100));
        return Running();
    };
    const auto instead = [](const char* id, const char* reason) {
        return Json{{{"offer_id", id}, {"reasons", {reason}}}};
    };
    const Json never = {{{"type", 2}, {"offline_time", 99 * day}}};
    EXPECT_EQ(start({{{"id", "here"}, {"regions", {"DE", "US"}}, {"duration", day}},
                     {{"id", "elsewhere"}, {"regions", {"DE"}}},
                     {{"id", "phone"}, {"platforms", {"ios", "none such"}}},
                     {{"id", "rich"}, {"items", {{{"user_type", "Whale"}, {"reward", "all"}}}}}}),
              "here ");
    // `b` can't start by itself, as its trigger asks for 99 days away. If it runs, `a` was stopped
    // by its region and passed on to it.
    EXPECT_EQ(start({{{"id", "a"}, {"regions", {"DE"}}, {"fallback_offers", instead("b", "WrongRegion")}},
                     {{"id", "b"}, {"triggers", never}, {"duration", day}}}),
              "b ");
    // Following the fallbacks leads from `a` to `b` and back, so the search has to end with
    // nothing instead of going round.
    EXPECT_EQ(start({{{"id", "a"}, {"regions", {"DE"}}, {"fallback_offers", instead("b", "Any")}},
                     {{"id", "b"}, {"regions", {"DE"}}, {"fallback_offers", instead("a", "Any")}}}),
              "")
        << "two that name each other";
}

TEST_F(OffersTest, AnOfferThatIsPaidLateIsNotOfferedAgain) {
    Open({{{"id", "once"},
           {"duration", day},
           {"end_on_close", true},
           {"one_time_purchase", true},
           {"triggers", {{{"type", 2}, {"offline_time", 60}}}}}});
    stage.Away(engine::Seconds(100));
    ASSERT_EQ(Running(), "once ");
    // Closing ends the activation because of end_on_close, so the purchase below arrives for an
    // offer that no longer runs. It must still count, or the second absence of 100 seconds would
    // meet the 60-second trigger and show the offer again.
    storage->ProcessLifetimeEvent(CloseOfferLifetimeEvent("once"));
    EXPECT_EQ(Running(), "");
    storage->ProcessLifetimeEvent(PurchaseLifetimeEvent("once"));  // the payment arrived later
    stage.Away(engine::Seconds(100));
    EXPECT_EQ(Running(), "");
}

TEST_F(OffersTest, OneFaultyOfferDoesNotStopTheOthers) {
    Open({{{"id", "broken"}, {"duration_on", "maybe"}}, {{"id", "whole"}}});
    EXPECT_EQ(storage->Offers().size(), 1u);
    EXPECT_EQ(stage.TakeErrors().size(), 1u);
}

}  // namespace
}  // namespace framework
