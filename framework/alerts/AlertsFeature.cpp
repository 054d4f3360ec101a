/*
 * Shows queued alerts one after the other. AddAlert puts an alert into alertsQueue, and CheckQueue
 * takes the first one that isn't blocked once there is a root and no alert is open. Show finds a
 * controller, lists the alert in activeAlerts and hands it over; the controller later calls
 * HideAlert, which makes room for the next. Whatever can let a waiting alert through must
 * therefore call CheckQueue, as SetRoot, AddAlert, RemoveBlocker and HideAlert do.
 */
#include "framework/alerts/AlertsFeature.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "framework/alerts/Agrees.h"
#include "framework/alerts/AlertController.h"
#include "framework/alerts/AlertExtensions.h"
#include "framework/alerts/IAlertControllerFactory.h"
#include "framework/alerts/PurchaseConfirmationAlert.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/uikit/Window.h"

namespace framework {

using engine::Ref;

AlertsFeature::AlertsFeature(const AlertsFeatureConfig& config)
    : Feature(FeatureDependencyType::Alerts, "Alerts Feature"), config(config) {}
AlertsFeature::~AlertsFeature() = default;

engine::Task<foundation::AsyncResult<>> AlertsFeature::InitProcess(const FeaturesInitOptions& initOptions,
                                                                   IFeatureStorage&) {
    // The factories come before SetRoot, because SetRoot may at once show alerts that were queued
    // earlier, and these may need a factory for their view.
    factories.insert(factories.end(), initOptions.AlertControllerFactories.begin(),
                     initOptions.AlertControllerFactories.end());
    SetRoot(initOptions.AlertsRoot);
    co_return foundation::AsyncResult<>();
}

void AlertsFeature::SetRoot(Ref<engine::UiRect> newRoot) {
    // A null root stops the queue. Alerts that are already open aren't moved to the new root here.
    root = newRoot;
    CheckQueue();
}

engine::Task<> AlertsFeature::AskToTryAgain(std::int64_t code) { return AlertExtensions::AskToTryAgain(code); }

engine::Task<bool> AlertsFeature::AgreesToSpend(foundation::PDouble crystals, std::string whatFor) {
    return Agrees([crystals, whatFor](auto onAccept, auto onCancel) {
        // The wrapper drops whatever arguments the alert passes on cancelling, because onCancel is
        // called without any.
        return std::make_shared<PurchaseConfirmationAlert>(
            crystals, onAccept, [onCancel](auto...) { onCancel(); }, whatFor);
    });
}

void AlertsFeature::AskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel) {
    // A request that comes while the first is still saving is declined at once through its own
    // onCancel. The task runs until the exit alert is added, not until it is answered.
    if (leaving.Running())
        return onCancel();
    leaving = tasks.Start(SaveAndAskToLeave(std::move(onAccept), std::move(onCancel)));
}

// Saves first, because the alert tells the player whether his progress is saved.
engine::Task<> AlertsFeature::SaveAndAskToLeave(foundation::Block<> onAccept, foundation::Block<> onCancel) {
    auto* save = QNGC::Feature<ISaveFeature>();
    // Tested from left to right: without a save feature or a save manager the game counts as
    // saved, and only otherwise does the task wait for a save. If that save fails, the alert says
    // so.
    const bool isSaved =
        !save || !save->SaveManager() || (co_await save->SaveAndWait(SaveOptions().WithOnExit())).Success();
    AlertExtensions::AddExitAlert(isSaved, std::move(onAccept), std::move(onCancel));
}

void AlertsFeature::AddAlert(std::shared_ptr<Alert> alert) {
    // Null must not get into the queue, because CheckQueue asks each waiting alert for its kind.
    if (!alert)
        return;
    alertsQueue.push_back(std::move(alert));
    CheckQueue();
}

void AlertsFeature::AddForegroundAlert(std::shared_ptr<Alert> alert) {
    // Neither blockers nor a missing root hold this alert back. Show still lists it as active, so
    // the queue waits until it is gone.
    if (alert)
        Show(alert);
}

bool AlertsFeature::AddBlocker(const void* blocker, AlertKinds kindsToBlock) {
    // The pointer is only compared, never followed. Each blocker has one entry, so adding it again
    // with other kinds doesn't change what it blocks; it must be removed first.
    if (!blocker || std::any_of(blockers.begin(), blockers.end(),
                                [&](const AlertBlocker& other) { return other.blocker == blocker; }))
        return false;
    blockers.push_back({blocker, kindsToBlock});
    return true;
}

bool AlertsFeature::RemoveBlocker(const void* blocker) {
    if (!std::erase_if(blockers, [&](const AlertBlocker& other) { return other.blocker == blocker; }))
        return false;
    CheckQueue();
    return true;
}

bool AlertsFeature::HasBlockers(AlertKinds blockedKinds) const {
    return std::any_of(blockers.begin(), blockers.end(), [&](const AlertBlocker& one) {
        // Kinds are bits. A blocker of Default | Badge is 3 and stops a Badge alert, since 3 & 2
        // is 2; a blocker of Default alone lets it pass, since 1 & 2 is 0. Prize equals Badge, and
        // an alert of kind None is never blocked.
        return (static_cast<int>(one.KindsToBlock) & static_cast<int>(blockedKinds)) != 0;
    });
}

void AlertsFeature::AddFactory(std::shared_ptr<IAlertControllerFactory> factory) {
    // Added at the end, so earlier factories are asked first.
    if (factory && std::find(factories.begin(), factories.end(), factory) == factories.end())
        factories.push_back(std::move(factory));
}

void AlertsFeature::ShowAlerts() {
    for (ActiveAlert& active : activeAlerts)
        SetHidden(active, false);
}

void AlertsFeature::HideAlerts() {
    for (ActiveAlert& active : activeAlerts)
        SetHidden(active, true);
}

// A hidden alert keeps running, because the player may have started something there, such as a purchase.
void AlertsFeature::SetHidden(ActiveAlert& active, bool isHidden) {
    if (active.Hidden == isHidden || !active.controller || !Window::Of(*active.controller)->IsOpen())
        return;
    active.Hidden = isHidden;
    engine::Object& view = *active.controller->Owner();
    auto* canvas = view.Get<engine::Canvas>();
    // A view is hidden by switching off its canvas. If it has none, one is added for this and kept
    // in cover, to tell it from a canvas of the view's own.
    if (!canvas)
        active.cover = canvas = view.Add<engine::Canvas>();
    canvas->SetEnabled(!isHidden);
    // Only the added canvas is removed, and at once, so that hiding the view again can't find the
    // old one.
    if (!isHidden && active.cover)
        engine::DestroyNow(active.cover.Get());
}

void AlertsFeature::HideAlert(const Alert* alert) {
    // Alerts are matched by address. An alert that isn't listed changes nothing and doesn't move
    // the queue.
    if (!std::erase_if(activeAlerts, [&](const ActiveAlert& active) { return active.alert.get() == alert; }))
        return;
    CheckQueue();
}

void AlertsFeature::CheckQueue() {
    // A loop, because Show may find no view for an alert. That alert is dropped, activeAlerts
    // stays empty, and the next one gets its turn. After a success the list isn't empty and the
    // loop ends.
    while (root && activeAlerts.empty()) {
        // Blocked alerts keep their place, but later ones may overtake them: with Badge blocked, a
        // queue of Badge, Default shows the Default alert.
        const auto next = std::find_if(alertsQueue.begin(), alertsQueue.end(),
                                       [this](const auto& alert) { return !HasBlockers(alert->Kind()); });
        if (next == alertsQueue.end())
            return;
        // Copied first, because erase makes the iterator invalid and drops the queue's share of
        // the alert.
        const std::shared_ptr<Alert> alert = *next;
        alertsQueue.erase(next);
        Show(alert);
    }
}

void AlertsFeature::Show(const std::shared_ptr<Alert>& alert) {
    AlertController* controller = GetController(*alert);
    if (!controller)
        return;
    // Listed before the controller gets the alert, so that HideAlert can find it whenever the
    // controller gives it back.
    activeAlerts.push_back({alert, controller});
    controller->Show(*this, alert);
}

AlertController* AlertsFeature::GetController(const Alert& alert) {
    // The root can be missing only for foreground alerts, since CheckQueue waits for one.
    engine::Object* parent = root ? root->Owner() : nullptr;
    // Factories come before the template, so the game can give its own view even to an alert that
    // has a template.
    for (const std::shared_ptr<IAlertControllerFactory>& factory : factories)
        if (AlertController* controller = factory->GetController(alert)) {
            controller->Owner()->SetParent(parent, engine::Place::Local);
            return controller;
        }
    if (alert.Template().empty())
        return nullptr;
    return &Window::Open<AlertController>(alert.Template(), parent);
}

}  // namespace framework
