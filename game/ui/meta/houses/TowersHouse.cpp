#include "game/ui/meta/houses/TowersHouse.h"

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
        TopUiAlerts::Get()->ShowAlertTowersAvailable();
}

}  // namespace game
