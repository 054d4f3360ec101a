/*
 * Ties a window to its alert and gives the alert back once, so that the feature can show the next
 * one. Show must come first, because it sets both the alert and the feature that ReturnAlert
 * needs.
 */
#include "framework/alerts/AlertController.h"

#include <utility>

#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/uikit/Window.h"

namespace framework {

void AlertController::Show(AlertsFeature& feature, std::shared_ptr<Alert> toShow) {
    alerts = &feature;
    alert = std::move(toShow);
}

void AlertController::ReturnAlert() {
    // The field is emptied before the call, so when OnDestroy follows Answer, the second
    // ReturnAlert finds null and does nothing.
    if (const std::shared_ptr<Alert> answered = std::exchange(alert, nullptr))
        alerts->HideAlert(answered.get());
}

void AlertController::Answer(const foundation::Block<>& handler) {
    const foundation::Block<> call = handler;  // copied, because the call may destroy the alert
    Hide();
    call();
    ReturnAlert();
}

void AlertController::Hide() { Window::Of(*this)->Close(); }

}  // namespace framework
