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

// Shows alerts in front of the game's screens, one after the other.
class AlertsFeature : public Feature, public ICoreAlerts {
public:
    explicit AlertsFeature(const AlertsFeatureConfig& config);
    ~AlertsFeature() override;

    void AddAlert(std::shared_ptr<Alert> alert);
    void AddForegroundAlert(std::shared_ptr<Alert> alert);  // shown at once, in front of other alerts

    // Alerts of these kinds wait until the blocker is removed. Returns false if it is null or was already added.
    bool AddBlocker(const void* blocker, AlertKinds kindsToBlock);
    bool RemoveBlocker(const void* blocker);
    bool HasBlockers(AlertKinds blockedKinds) const;

    void AddFactory(std::shared_ptr<IAlertControllerFactory> factory);

    void ShowAlerts();
    void HideAlerts();  // hides the open alerts until ShowAlerts; while one is hidden, the queue waits
    bool IsHasAnyAlert() const { return !activeAlerts.empty(); }

    void SetRoot(engine::Ref<engine::UiRect> newRoot) override;
    engine::Task<> AskToTryAgain(std::int64_t code) override;
    engine::Task<bool> AgreesToSpend(foundation::PDouble crystals, std::string whatFor) override;
    void AskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel) override;
    const AlertsFeatureConfig& Config() const { return config; }

    void HideAlert(const Alert* alert);  // removes an answered or destroyed alert, so that the next one can appear

private:
    struct ActiveAlert {
        std::shared_ptr<Alert> alert;
        engine::Ref<AlertController> controller;
        bool Hidden = false;
        engine::Ref<engine::Canvas> cover;
    };
    struct AlertBlocker {
        const void* blocker;
        AlertKinds KindsToBlock;
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void CheckQueue();
    void Show(const std::shared_ptr<Alert>& alert);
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
