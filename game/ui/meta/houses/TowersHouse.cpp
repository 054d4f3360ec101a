#include "game/ui/meta/houses/TowersHouse.h"

#include "engine/core/Waits.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"

namespace game {

void TowersHouse::OnStart() { Lessons::Get().onMenu.Connect(this, &TowersHouse::OpenOnce); }

void TowersHouse::OpenOnce() {
    if (!Lessons::Get().AreOver() || Saves::Get().GetBoolean(isShown))
        return;
    Saves::Get().PutBoolean(isShown, true);
    if (Lessons::Get().areOn)
        Start(TellOfTowers());
}

// Waits until the other alerts are closed, and then holds back new ones until the player has read this one.
engine::Task<> TowersHouse::TellOfTowers() {
    auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    co_await engine::Until([alerts] { return !alerts || !alerts->IsHasAnyAlert(); });
    if (alerts)
        alerts->AddBlocker(this, framework::AlertKinds::Default | framework::AlertKinds::Prize);
    TopUiAlerts::Get()->ShowAlertTowersAvailable();
    co_await engine::Until([] { return !TopUiAlerts::Get()->IsShown(); });
    AllowOtherAlerts();
}

void TowersHouse::AllowOtherAlerts() {
    if (auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>())
        alerts->RemoveBlocker(this);
}

}  // namespace game
