/*
 * Shows the time left for the chest at place and lets SpeedUpButtons shorten it. Whoever opens the
 * alert has to set place and IsFromLock before OnStart; with a place of -1 it does nothing.
 */
#include "game/ui/meta/chests/SpeedUpChestAlert.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Window.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/chests/MenuChests.h"
#include "game/ui/meta/chests/SpeedUpButtons.h"

namespace game {

void SpeedUpChestAlert::Describe(engine::Archive& archive) {
    archive.Needs("Time", textTime).Needs("Content/Text", textHack).Needs("Content/Chest", skeletonGraphic);
    archive.Needs("SpeedUpButtons", speedButton);
}

void SpeedUpChestAlert::OnStart() {
    if (place < 0)
        return;
    // Until they get the place, the buttons ignore taps.
    speedButton->place = place;
    // The event also comes when the player is led to the shop, so the alert closes then too.
    speedButton->OnSpeedUp.Connect(this, [this] { framework::Window::Of(*this)->Close(); });
    if (IsFromLock)
        textHack->text = engine::TextTable::Get().Find("ANOTHER_CHEST_HACKING");
    // The place must hold a chest here, since the result of At is used without a check.
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(MenuChests::At(place)->Type);
    skeletonGraphic->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
    skeletonGraphic->Reset();
}

void SpeedUpChestAlert::OnUpdate() {
    if (place < 0)
        return;
    // The chest may become ready while the alert is open. It then isn't the opening one any more,
    // so the buttons and the text give way to the message that the time is up.
    const bool isOpen = MenuChests::Opening() != place;
    textHack->Owner()->SetActive(!isOpen);
    speedButton->Owner()->SetActive(!isOpen);
    textTime->text = isOpen ? engine::TextTable::Get().Find("CHEST_TIME_IS_UP")
                            : P::Get().FormatTime(MenuChests::TimeLeft(place), true);
}

}  // namespace game
