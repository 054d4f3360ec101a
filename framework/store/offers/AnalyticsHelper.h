#pragma once

#include <map>
#include <string>

namespace framework {
class OfferActivation;
class OfferActivationHistory;

// Reports views and purchases of offers to the makers.
class AnalyticsHelper {
public:
    using EventData = std::map<std::string, std::string>;  // added to the report; replaces its values of the same names

    void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory* history,
                         const EventData& eventData) const;
    void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory* history,
                             const EventData& eventData) const;
};

}  // namespace framework
