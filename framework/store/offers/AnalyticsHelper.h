#pragma once

#include <map>
#include <string>

namespace framework {
class OfferActivation;
class OfferActivationHistory;

class AnalyticsHelper {
public:
    // The values in eventData are added to the report, and replace the report's own values with the same names.
    using EventData = std::map<std::string, std::string>;

    void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory* history,
                         const EventData& eventData) const;
    void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory* history,
                             const EventData& eventData) const;
};

}  // namespace framework
