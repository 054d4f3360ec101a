/*
 * Declares the feature through which the game's events and profile values reach the analytics
 * services. Saves, the shop and game code each call it through a narrow interface of their own,
 * while pause, resume and quit arrive from the app. Profile values go out separately from events:
 * the Add methods hand them over, and ReportUserProfile is what asks for them to be reported, at
 * every pause and quit. All these paths share one list of services.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/TaskList.h"
#include "framework/core/AppEvents.h"
#include "framework/core/features/Feature.h"
#include "framework/marketing/analytics/AnalyticsFeatureConfig.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"
#include "framework/save/interfaces/ICoreSaveable.h"
#include "framework/save/interfaces/ISaveAnalytics.h"
#include "framework/store/IShopAnalytics.h"

namespace framework {

// Reports to the developers what players do, through all analytics services. Where players must be asked first, events
// are dropped until they have agreed. Errors here are only logged, so that analytics can never disturb a purchase, a
// battle or the start of the game.
class AnalyticsFeature : public Feature,
                         public IAnalyticsAdapter,
                         public ICoreSaveable,
                         public ISaveAnalytics,
                         public IShopAnalytics,
                         public IAppPauseListener,
                         public IAppResumeListener,
                         public IAppQuitListener {
public:
    AnalyticsFeature(const AnalyticsFeatureConfig& config, IAppEvents& appEvents);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // The first service gets the event at once, the second one a frame later, and so on.
    void SendEvent(const std::string& name) override;
    // The parameters are taken by value, so whatever is added to them on the way to a service
    // never shows in the caller's own object.
    void SendEvent(const std::string& name, EventParameters parameters);
    // All services get the event at once, with information about the player.
    void PostEvent(const std::string& name, EventParameters parameters, AdditionalProps additionalProps) override;
    EventParameters CreateDictionaryParameters(bool addBasicParameters) const;

    // IAnalyticsAdapter has another name for this than the services do. Both names lead to the
    // same counter, and delta is a change to it, not a new total.
    void AddUserProfileCounter(const std::string& key, double delta) override { AddCounterToUserProfile(key, delta); }
    void AddCounterToUserProfile(const std::string& key, double delta);
    void AddStringToUserProfile(const std::string& key, const std::string& value) override;
    void AddBoolToUserProfile(const std::string& key, bool value) override;
    void AddNumberToUserProfile(const std::string& key, double value) override;
    // Can run many times in one session, since each pause calls it. AppMetricaAnalytics therefore
    // forgets its counters after a report, so that no delta is sent twice.
    void ReportUserProfile();
    void SetUserProfileId(const std::string& id);

    void ReportHardware();
    void ReportPostInstall();
    void ReportFirstTouch(const std::string& playerId);
    void ReportSelectedSave(bool cloudSaveIsSelect) override;

    void ReportShopOpened();
    void Purchase(const ZELKShopItem& item, double amount, const std::string& currentHardCurrency,
                  const std::string& typeOfPurchaser, const ZELKPurchaseAdditionalData& additionalData,
                  const PurchaseAnswer& answer) override;
    void PurchaseSucceded(const ZELKShopItem& item) override;
    // The 64-bit type of errorCode matters if it is put into an event as it is: EventValue keeps
    // it as std::int64_t, which FirebaseAnalytics sends. An int would become std::int32_t and be
    // left out there. The same holds for the day below.
    void PurchaseFailed(const ZELKShopItem& item, std::int64_t errorCode, const std::string& errorMessage,
                        const std::string& receipt) override;
    void DayHardCurrency(std::int64_t day, const std::string& amount) override;
    // Amounts are texts here and in the next two methods, so this interface sets no limit on their
    // size or precision.
    void AddCurrency(const std::string& name, const std::string& current, const std::string& added,
                     const EventParameters& additionalInformation) override;
    void SpendCurrency(const std::string& name, const std::string& current, const std::string& spent,
                       const EventParameters& additionalInformation) override;
    void ReplaceCurrency(const std::string& name, const std::string& current, const std::string& next,
                         const EventParameters& additionalInformation) override;

    void AdsRewNo5SecLonger();
    void AdsRewNoNotWait();

    std::string SaveKey() const override { return "anltcs"; }
    void DescribeState(engine::Archive& state) override;

    int Priority() const override { return AppEventPriority::Analytics; }
    // A phone may end a paused app without any quit event, so the profile must go out now. If a
    // quit does follow, it is simply reported again.
    void OnAppPaused() override { ReportUserProfile(); }
    void OnAppResumed() override;
    void OnAppQuit() override { ReportUserProfile(); }

protected:
    // Virtual, so that a derived feature can put in parameters of its own. It is const: only the
    // object passed in is to be changed.
    virtual void AddBasicParameters(EventParameters& parameters) const;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void Begin(const engine::Json& params);
    void ConnectGame();
    void CheckConversionDays();
    void SendQNAPurchaseEvent(const ZELKShopItem& item, const PurchaseAnswer& answer, double amount);
    // Takes name and parameters by value because the task may go on after the call has returned.
    // References to a caller's temporaries would then point to nothing.
    engine::Task<> Send(std::string name, EventParameters parameters, bool isPlain);
    template <class Call>
    void TellActive(const Call& call) const;
    EventParameters DatedParameters() const;
    void SendWithCountry(const std::string& name);
    void ChangeCurrency(const std::string& verb, const std::string& name, const std::string& current,
                        const std::string& change, const EventParameters& additionalInformation);

    // The file in which each service has its settings, under its ConfigKey().
    const std::string paramsFileName;
    // The constructor sees its config as const and so cannot move the services out of it.
    // AnalyticsService::Copy() is the way to get separate ones that this feature can own.
    std::vector<std::unique_ptr<AnalyticsService>> analytics;
    // Only a reference is kept, so the object behind it must outlive this feature.
    IAppEvents& appEvents;
    bool mayTell = false;
    // Not owned, and null at first, so code that uses it must allow for a game that has not
    // started yet.
    IGameAdapter* gameAdapter = nullptr;
    std::vector<int> reportedConversionDays;
    // Declared last and so destroyed first, before the services and other members that a task may
    // use. New members belong above it.
    engine::TaskList routines;
};

}  // namespace framework
