/*
 * Recounts the badge when the clans' screen is shown or hidden, and checks the number of unread
 * messages on each update.
 */
#include "game/ui/meta/alerts/NotificationClanContainer.h"

#include <utility>

#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"

namespace game {

namespace {

// Null if there are no screens or they have no clans; OnUpdate then does nothing.
const framework::IClanStatus* Clans() {
    auto* screens = P::Get().Screens();
    return screens ? screens->CoreScreensSystem().Factory.Clans : nullptr;
}

}  // namespace

void NotificationClanContainer::OnStart() {
    if (auto* screens = P::Get().Screens())
        screens->CoreScreensSystem().ClansShowStateChanged().Connect(this, [this](bool) { Count(); });
}

void NotificationClanContainer::OnUpdate() {
    const framework::IClanStatus* clans = Clans();
    if (!clans)
        return;
    // exchange stores the new number and returns the old one: going from 2 to 5 plays the sound,
    // from 5 to 0 doesn't.
    if (const std::int64_t now = clans->UnreadedMessageCount(); now > std::exchange(unread, now))
        SoundManager::Play("message");
    clans->CheckCounters();
}

}  // namespace game
