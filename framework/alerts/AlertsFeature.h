#pragma once

#include <memory>
#include <vector>

#include "engine/core/TaskList.h"
#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertsFeatureConfig.h"
#include "framework/core/ICoreAlerts.h"
#include "framework/core/features/Feature.h"

namespace engine {
class Canvas;
}

namespace framework {
class AlertController;
class IAlertControllerFactory;

// Shows alerts over everything else, one at a time, in the order in which they were raised.
class AlertsFeature : public Feature, public ICoreAlerts {
public:
    explicit AlertsFeature(const AlertsFeatureConfig& config);
    ~AlertsFeature() override;

    void AddAlert(std::shared_ptr<Alert> alert);
    void AddForegroundAlert(std::shared_ptr<Alert> alert);  // at once, over what is shown

    // While there are blockers, alerts of these kinds are passed over; they keep their places.
    bool AddBlocker(const void* blocker, AlertKinds kindsToBlock);  // false: this one blocks already
    bool RemoveBlocker(const void* blocker);
    bool HasBlockers(AlertKinds blockedKinds) const;

    void AddFactory(std::shared_ptr<IAlertControllerFactory> factory);

    void ShowAlerts();  // brings back what HideAlerts took away
    void HideAlerts();  // they stay in their places: no other alert comes
    bool IsHasAnyAlert() const { return !activeAlerts.empty(); }

    void SetRoot(engine::Ref<engine::UiRect> newRoot) override;
    engine::Task<> AskToTryAgain(std::int64_t code) override;
    engine::Task<bool> AgreesToSpend(foundation::PDouble crystals, std::string whatFor) override;
    void AskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel) override;
    const AlertsFeatureConfig& Config() const { return config; }

    void HideAlert(const Alert* alert);  // its view gives it back: the next one may come

private:
    struct ActiveAlert {
        std::shared_ptr<Alert> alert;
        engine::Ref<AlertController> controller;
        bool Hidden = false;                // by HideAlerts
        engine::Ref<engine::Canvas> cover;  // switched off, it hides a view that has no canvas of its own
    };
    struct AlertBlocker {
        const void* blocker;
        AlertKinds KindsToBlock;
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void CheckQueue();
    void Show(const std::shared_ptr<Alert>& alert);  // nothing when nobody has a view for it
    static void SetHidden(ActiveAlert& active, bool isHidden);
    AlertController* GetController(const Alert& alert);

    engine::Task<> SaveAndAskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel);

    const AlertsFeatureConfig config;
    std::vector<std::shared_ptr<IAlertControllerFactory>> factories;
    std::vector<std::shared_ptr<Alert>> alertsQueue;
    std::vector<ActiveAlert> activeAlerts;
    std::vector<AlertBlocker> blockers;
    engine::Ref<engine::UiRect> root;
    engine::TaskList tasks;
    engine::TaskHandle leaving;
};

}  // namespace framework
