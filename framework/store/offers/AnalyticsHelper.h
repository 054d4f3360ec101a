#pragma once

#include <map>
#include <string>

namespace framework {
class OfferActivation;
class OfferActivationHistory;

// Tells the makers how their offers do.
class AnalyticsHelper {
public:
    using EventData = std::map<std::string, std::string>;  // replaces what is told under the same names

    void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory* history,
                         const EventData& eventData) const;
    void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory* history,
                             const EventData& eventData) const;
};

}  // namespace framework
