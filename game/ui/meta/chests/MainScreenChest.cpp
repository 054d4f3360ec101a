/*
 * Shows one place of MenuChests and handles taps on it. OnUpdate reads the state anew each time
 * and switches the parts on or off, so a tap only has to change MenuChests and the picture
 * follows. Show must set the place first; otherwise it is 0.
 */
#include "game/ui/meta/chests/MainScreenChest.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/chests/MenuChests.h"
#include "game/ui/kit/Hint.h"
#include "game/ui/meta/alerts/AlertToFight.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/chests/ChestOpening.h"

namespace game {

void MainScreenChest::Describe(engine::Archive& archive) {
    archive.Needs("Info", helpIcon)
        .Needs("Icon", normState)
        .Needs("Icon/Fill", fillImage)
        .Needs("Icon/Chest", skeletonGraphic);
    archive.Needs("Open", getBtn).Needs("Glow", glow).Needs("Timer", timer).Needs("Timer/Time", timerText);
    archive.Needs("Plus", plusIcon).Needs("Title", emptyTitle).Needs("Lock", stateClose).Needs("Fast", speedUpButton);
}

void MainScreenChest::OnStart() {
    // The same component serves the menu and AlertToFight; the objects above it tell which one it
    // is in.
    IsFromAlert = Owner()->GetAbove<AlertToFight>();
    for (engine::Object* button : {Owner(), getBtn.Get()})
        button->Get<engine::Button>()->onClick.Connect(this, &MainScreenChest::ClickSelect);
    helpIcon->onClick.Connect(this, [this] {
        // The chest is looked up at the tap, because the place may have been emptied or filled
        // since OnStart.
        if (const RewardChest* chest = MenuChests::At(place))
            TopUiAlerts::Get()->ShowInfoChestAlert(static_cast<int>(chest->Id));
    });
}

void MainScreenChest::OnUpdate() {
    const RewardChest* chest = MenuChests::At(place);
    // Negative while no chest is opening.
    const int opening = MenuChests::Opening();
    const bool isReady = MenuChests::IsReady(place), isOpening = opening == place;
    for (const auto& part : {plusIcon, emptyTitle})
        part->SetActive(!chest);
    normState->SetActive(chest);
    helpIcon->Owner()->SetActive(chest && !IsFromAlert);
    for (const auto& part : {getBtn, glow})
        part->SetActive(isReady);
    // Also shown for a chest whose wait hasn't started.
    timer->SetActive(chest && !isReady);
    // The lock means that another chest is opening, so this one can't start yet.
    stateClose->SetActive(chest && !isReady && !isOpening && opening >= 0);
    speedUpButton->SetActive(isOpening);
    fillImage->Owner()->SetActive(isOpening);
    if (chest)
        ShowChest();
}

void MainScreenChest::ShowChest() {
    const RewardChest& chest = *MenuChests::At(place);
    const std::int64_t left = MenuChests::TimeLeft(place);
    timerText->text = P::Get().FormatTime(left, true);
    // The share of time that is left: 900 of 3600 seconds fill 0.25. The check avoids a division
    // by zero.
    fillImage->fillAmount = chest.TimeOpen > 0 ? static_cast<float>(left) / static_cast<float>(chest.TimeOpen) : 0;
    // The timer changes all the time, but the skeleton is loaded and reset only when another chest
    // takes the place. Otherwise its animation would restart at each update.
    if (std::exchange(idOfShownChest, chest.Id) == chest.Id)
        return;
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(chest.Type);
    skeletonGraphic->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
    skeletonGraphic->clip = look.defaultAnimation;
    skeletonGraphic->Reset();
}

// The order matters: OpenChest both tries to open the chest and tells whether it did, so the later
// branches deal with a chest that isn't ready. If one is opening already, the alert is about that
// one, even if the player tapped another. In AlertToFight, a tap on the opening chest does
// nothing.
void MainScreenChest::ClickSelect() {
    const int opening = MenuChests::Opening();
    if (!MenuChests::At(place))
        ShowHint(*Owner(), engine::TextTable::Get().Find("EMPTY_CHEST_PLACE"));
    else if (MenuChests::OpenChest(place))
        ChestOpening::ShowOpened();
    else if (opening < 0)
        MenuChests::StartChestWait(place);
    else if (opening != place || !IsFromAlert)
        TopUiAlerts::Get()->ShowSpeedUpChestAlert(opening, opening != place);
}

}  // namespace game
