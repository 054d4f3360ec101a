/*
 * Builds the analytics reports about views and purchases of offers. Both public methods start with
 * the kind of purchase, add what is special to their event and pass the parameters to Report,
 * which adds the session, the day, the history counts and the caller's data before it posts them
 * under the offer's id.
 */
#include "framework/store/offers/AnalyticsHelper.h"

#include <utility>

#include "engine/base/Enums.h"
#include "engine/language/LetterCase.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"
#include "framework/store/offers/OfferProviderCollection.h"
#include "framework/store/offers/OfferStorageState.h"

namespace framework {

namespace {

void Report(const char* event, const OfferActivation& activation, EventParameters about,
            const OfferActivationHistory* history, const AnalyticsHelper::EventData& eventData) {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    IAnalyticsAdapter* analytics = core ? core->AnalyticsAdapter() : nullptr;
    // Without the core feature or an adapter the report is dropped silently.
    if (!analytics)
        return;
    about.Set("session", std::to_string(core->SessionsCount()));
    about.Set("day", std::to_string(OfferProviderCollection().CurrentDay()));
    // Without a history the three counts are left out, not sent as zero.
    if (history) {
        about.Set("view_count", std::to_string(history->ViewCount));
        about.Set("activation_count", std::to_string(history->ActivationCount));
        about.Set("purchase_count", std::to_string(history->PurchaseCount));
    }
    // Has to stay after the other Set calls, or the caller's values could not replace them.
    for (const auto& [key, value] : eventData)
        about.Set(key, value);
    analytics->PostEvent(event, {{activation.Id, std::move(about)}}, {});
}

EventParameters KindOf(const OfferActivation& activation) {
    EventParameters about;
    // The text comes from the enumerator's name, so renaming an enumerator changes what is
    // reported.
    about.Set("purchase_kind", engine::ChangeCase(engine::NameOf(activation.UserType), engine::LetterCase::Upper));
    return about;
}

}  // namespace

void AnalyticsHelper::ReportOfferView(const OfferActivation& activation, const OfferActivationHistory* history,
                                      const EventData& eventData) const {
    Report("offer_view", activation, KindOf(activation), history, eventData);
}

void AnalyticsHelper::ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory* history,
                                          const EventData& eventData) const {
    EventParameters about = KindOf(activation);
    // The seconds from the start of the activation to the purchase: a start at 1000 and a purchase
    // at 1090 give "90".
    about.Set("purchase_time", std::to_string(OfferProviderCollection().CurrentTime() - activation.StartTime));
    Report("offer_purchase", activation, std::move(about), history, eventData);
}

}  // namespace framework
