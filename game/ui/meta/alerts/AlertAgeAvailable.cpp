/*
 * Fills the alert once, from fields that its opener must set before OnStart.
 */
#include "game/ui/meta/alerts/AlertAgeAvailable.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "framework/uikit/Rows.h"
#include "game/ui/meta/houses/AvailableCardItem.h"

namespace game {

void AlertAgeAvailable::Describe(engine::Archive& archive) {
    archive.Needs("Panel", mainContent).Needs("Tiles", contentCards).Needs("Ribbon/Title", numAgeText);
}

void AlertAgeAvailable::OnStart() {
    // Without a title the template stays as it is.
    if (AgeNum.empty())
        return;
    constexpr float roomForTiles = 90;
    numAgeText->text = AgeNum;
    // The panel grows only if there are tiles to show: a height of 400 becomes 490.
    if (!ListAvailableCards.empty())
        mainContent->sizeDelta.y += roomForTiles;
    contentCards->Show<AvailableCardItem>(ListAvailableCards);
}

}  // namespace game
