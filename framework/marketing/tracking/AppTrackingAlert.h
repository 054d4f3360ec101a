#pragma once

#include <utility>

#include "engine/core/Completion.h"
#include "foundation/Block.h"
#include "framework/alerts/Alert.h"
#include "framework/marketing/tracking/AppTrackingAlertParams.h"
#include "framework/marketing/tracking/AppTrackingAlertRequestStatus.h"

namespace framework {

// One attempt that waits for the player. Copies share the answer.
class AppTrackingAlertQuery {
public:
    engine::Completion<AppTrackingAlertRequestStatus> CompletionSource;
    bool ShouldOpenSystemSettings = false;  // he has refused before: only there can he change his mind
};

// Why the phone is about to ask, in the game's own words.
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
