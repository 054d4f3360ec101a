/*
 * Declares the feature through which the game reports its start, the player's profile, purchases
 * and changes of currency. Code that knows only IAnalyticsAdapter can send events through
 * PostEvent. The class has no fields of its own, so each call stands alone and takes its common
 * parameters from other features.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Json.h"
#include "framework/core/features/Feature.h"
#include "framework/services/IAnalyticsAdapter.h"

namespace framework {
class PurchaseAnswer;
class ZELKPurchaseAdditionalData;
class ZELKShopItem;

// Tells the makers what players do. Before it stands, events are lost: nobody waits for them.
class AnalyticsFeature : public Feature, public IAnalyticsAdapter {
public:
    AnalyticsFeature();

    std::vector<FeatureDependencyType> DependencyMask() const override;

    void SendEvent(const std::string& name);
    void SendEvent(const std::string& name, engine::Json parameters);  // an object
    // additionalProps chooses which of day, session and country are added to the player's id.
    void PostEvent(const std::string& name, engine::Json parameters, AdditionalProps additionalProps) override;

    // The start of the game.
    void SetUserProfileId(const std::string& id);
    void ReportHardware();
    void ReportPostInstall();
    void ReportFirstTouch(const std::string& playerId);

    void ReportUserProfile(engine::Json attributes);  // who the player is by now

    // Amounts are texts: "1,200".
    void Purchase(const ZELKShopItem& item, double amount, const std::string& currentHardCurrency,
                  const std::string& typeOfPurchaser, const ZELKPurchaseAdditionalData& additionalData,
                  const PurchaseAnswer& answer);
    // Doesn't call Purchase and isn't called by it, so a caller that wants both events must make
    // both calls.
    void PurchaseSucceded(const ZELKShopItem& item);
    // Any errorCode is accepted: it is sent as its FailCode name, or as digits if it has none.
    void PurchaseFailed(const ZELKShopItem& item, std::int64_t errorCode, const std::string& errorMessage,
                        const std::string& receipt);
    void DayHardCurrency(std::int64_t day, const std::string& amount);
    void AddCurrency(const std::string& name, const std::string& current, const std::string& added,
                     const engine::Json& additionalInformation);
    void SpendCurrency(const std::string& name, const std::string& current, const std::string& spent,
                       const engine::Json& additionalInformation);
    // Both amounts are sent as they are passed, and no difference is calculated.
    void ReplaceCurrency(const std::string& name, const std::string& current, const std::string& next,
                         const engine::Json& additionalInformation);

private:
    engine::Json BasicParameters() const;
    // The basic parameters with the day and the session, both as text.
    engine::Json DatedParameters() const;
    // The verb becomes part of the event's name and, except for "replace", of the key that holds
    // the change.
    void ChangeCurrency(const std::string& verb, const std::string& name, const std::string& current,
                        const std::string& change, const engine::Json& additionalInformation);
};

}  // namespace framework
