/*
 * Stores a badge icon for the player's info panel and draws it, or hides the icon's container when
 * the icon is null.
 */
#include "framework/clans/badges/PlayerInfoBadgeController.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"

namespace framework {

void PlayerInfoBadgeController::SetData(engine::Asset<engine::Sprite> badge) {
    badgeIcon = std::move(badge);
    UpdateView();
}

void PlayerInfoBadgeController::UpdateBadgeView() {
    badgeIconImage->sprite = badgeIcon;
    badgeIconContainer->SetActive(badgeIcon != nullptr);
}

}  // namespace framework
