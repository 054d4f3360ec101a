#pragma once

#include <utility>

#include "engine/core/Completion.h"
#include "foundation/Block.h"
#include "framework/alerts/Alert.h"
#include "framework/marketing/tracking/AppTrackingAlertParams.h"
#include "framework/marketing/tracking/AppTrackingAlertRequestStatus.h"

namespace framework {

// A question about tracking that waits for the player's answer. All copies share the answer.
class AppTrackingAlertQuery {
public:
    engine::Completion<AppTrackingAlertRequestStatus> CompletionSource;
    // True: the player has refused before, and can change that only in the phone's settings.
    bool ShouldOpenSystemSettings = false;
};

// Explains in the game's own words why the player should allow tracking.
class AppTrackingAlert : public Alert {
public:
    explicit AppTrackingAlert(AppTrackingAlertParams config) : config(std::move(config)) {}

    std::string Template() const override { return "common/Tracking"; }

    void ApproveAuthorizationRequest() const { approveHandler(handlerSubject); }
    void DelayDecision() const { decisionDelayHandler(handlerSubject); }

    const AppTrackingAlertParams config;
    AppTrackingAlertQuery handlerSubject;
    foundation::Block<AppTrackingAlertQuery> approveHandler, decisionDelayHandler;
};

}  // namespace framework
