/*
 * Shows a chest that the player opens with a click, and a button for its details. Initialization
 * sets the id and the look from the chest's data, and OnStart connects both buttons.
 */
#include "game/ui/meta/store/rewards/RewardOpenableChestItem.h"

#include "engine/assets/Assets.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Window.h"
#include "game/data/chests/ChestsData.h"
#include "game/ui/meta/alerts/AlertInfoChest.h"

namespace game {

void RewardOpenableChestItem::Describe(engine::Archive& archive) {
    archive.Needs("Chest", spine).Needs("Info", infoButton);
}

void RewardOpenableChestItem::OnStart() {
    engine::Punch(Owner(), {0.1f, 0.1f}, 1).Repeat(-1).RealTime();
    auto* openButton = Owner()->Get<engine::Button>();
    openButton->onClick.Connect(this, [this, openButton] {
        // Disabled before the event is raised, so that another click can't raise it again while
        // the handlers run.
        openButton->SetInteractable(false);
        OnClickCallback.Raise();
    });
    // The id is read at the click, so Initialization may run before or after OnStart.
    infoButton->onClick.Connect(
        this, [this] { framework::Window::Open<AlertInfoChest>("store/ChestInfo").chestId = chestId; });
}

void RewardOpenableChestItem::Initialization(const ChestData& chestData, int id) {
    chestId = id;
    spine->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(chestData.spine);
    spine->clip = chestData.defaultAnimation;
    // Comes last, when both the new data and the clip are set.
    spine->Reset();
}

}  // namespace game
