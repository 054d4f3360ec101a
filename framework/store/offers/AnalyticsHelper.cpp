#include "framework/store/offers/AnalyticsHelper.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/language/LetterCase.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/services/IAnalyticsAdapter.h"
#include "framework/store/offers/OfferProviderCollection.h"
#include "framework/store/offers/OfferStorageState.h"

namespace framework {

using engine::Json;

namespace {

void Report(const char* event, const OfferActivation& activation, Json about, const OfferActivationHistory* history,
            const AnalyticsHelper::EventData& eventData) {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    IAnalyticsAdapter* analytics = core ? core->AnalyticsAdapter() : nullptr;
    if (!analytics)
        return;
    about["session"] = std::to_string(core->SessionsCount());
    about["day"] = std::to_string(OfferProviderCollection().CurrentDay());
    if (history) {
        about["view_count"] = std::to_string(history->ViewCount);
        about["activation_count"] = std::to_string(history->ActivationCount);
        about["purchase_count"] = std::to_string(history->PurchaseCount);
    }
    for (const auto& [key, value] : eventData)
        about[key] = value;
    Json parameters;
    parameters[activation.Id] = std::move(about);
    analytics->PostEvent(event, std::move(parameters), {});
}

Json KindOf(const OfferActivation& activation) {
    Json about;
    about["purchase_kind"] = engine::ChangeCase(engine::NameOf(activation.UserType), engine::LetterCase::Upper);
    return about;
}

}  // namespace

void AnalyticsHelper::ReportOfferView(const OfferActivation& activation, const OfferActivationHistory* history,
                                      const EventData& eventData) const {
    Report("offer_view", activation, KindOf(activation), history, eventData);
}

void AnalyticsHelper::ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory* history,
                                          const EventData& eventData) const {
    Json about = KindOf(activation);
    about["purchase_time"] = std::to_string(OfferProviderCollection().CurrentTime() - activation.StartTime);
    Report("offer_purchase", activation, std::move(about), history, eventData);
}

}  // namespace framework
