/*
 * Shows the places for chests and a button that speeds up the one being opened, and answers
 * through onConfirm. It doesn't close its window itself; the listener must do that. OnUpdate polls
 * MenuChests, because the chests can change while the alert is open.
 */
#include "game/ui/meta/alerts/AlertToFight.h"

#include <numeric>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/goods/chests/MenuChests.h"
#include "game/ui/meta/chests/MainScreenChest.h"
#include "game/ui/meta/chests/SpeedUpButtons.h"

namespace game {

void AlertToFight::Describe(engine::Archive& archive) {
    archive.Needs("Panel", mainBlock)
        .Needs("SpeedUp", speedUpButton)
        .Needs("Chests", chests)
        .Needs("Buttons/Fight", fight)
        .Needs("Buttons/Cancel", cancel);
}

void AlertToFight::OnStart() {
    // One row for each place, numbered from 0: 4 places give 0, 1, 2, 3.
    std::vector<int> places(MenuChests::Places());
    std::iota(places.begin(), places.end(), 0);
    chests->Show<MainScreenChest>(std::move(places));
    // Must be saved before ShowSpeedUpButtons first changes the height.
    normSizeMainBlock = mainBlock->sizeDelta.y;
    speedUpButton->OnSpeedUp.Connect(this, &AlertToFight::ShowSpeedUpButtons);
    ShowSpeedUpButtons();
    fight->onClick.Connect(this, [this] { onConfirm.Raise(true); });
    cancel->onClick.Connect(this, [this] { onConfirm.Raise(false); });
}

void AlertToFight::OnUpdate() {
    if (speedUpButton->place != MenuChests::Opening())
        ShowSpeedUpButtons();
    // Testing for an open window keeps the answer from being raised again in later frames, after
    // the listener has closed it.
    if (MenuChests::HasRoom() && framework::Window::Of(*this)->IsOpen())
        onConfirm.Raise(false);
}

void AlertToFight::ShowSpeedUpButtons() {
    constexpr float roomForButtons = 112;
    speedUpButton->place = MenuChests::Opening();
    // A negative place means that no chest is being opened. The height is computed from the saved
    // one, so repeated calls don't add up.
    const bool isShown = speedUpButton->place >= 0;
    speedUpButton->Owner()->SetActive(isShown);
    mainBlock->sizeDelta.y = normSizeMainBlock + (isShown ? roomForButtons : 0);
}

}  // namespace game
