#pragma once

#include <map>
#include <string>

namespace framework {
class OfferActivation;
class OfferActivationHistory;

// Reports views and purchases of offers to the analytics.
class AnalyticsHelper {
public:
    using EventData =
        std::map<std::string, std::string>;  // added to the report, and replaces its values with equal names

    void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory* history,
                         const EventData& eventData) const;
    void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory* history,
                             const EventData& eventData) const;
};

}  // namespace framework
