/*
 * Shows on a clan's block whether it is the player's own clan and whether the player can join it.
 * Each state has a fixed mark and a sliding one. SetData stores the two flags, UpdateViews sets
 * the fixed marks and hides the sliding ones, and SetData then brings those back if asked to.
 */
#include "framework/clans/panels/widgets/ClanBlockMarkController.h"

#include "engine/objects/Pick.h"
#include "framework/uikit/Slides.h"

namespace framework {

void ClanBlockMarkController::Describe(engine::Archive& archive) {
    archive.Needs("Join", userCanJoinClanMarker).Finds("Own", playerClanMarker);
    archive.Finds("JoinMove", userCanJoinClanMoveMark).Finds("OwnMove", playerMark);
}

void ClanBlockMarkController::SetData(bool isOwn, bool canJoin, bool canShowUserMark) {
    isUserClan = isOwn;
    canJoinClan = canJoin;
    // Must come before the sliding marks are shown, because it hides them.
    UpdateViews();
    if (!canShowUserMark)
        return;
    ShowUserCanJoinClanMoveMark(true);
    ShowUserClanMoveMark();
}

void ClanBlockMarkController::UpdateViews() {
    userCanJoinClanMarker->SetActive(canJoinClan);
    if (playerClanMarker)
        playerClanMarker->SetActive(isUserClan);
    HideUserClanMoveMark(true);
    HideUserCanJoinClanMoveMark(true);
}

void ClanBlockMarkController::ShowUserClanMoveMark(bool force) {
    // Ignored unless the last SetData said that this is the player's clan, so callers needn't
    // check it.
    if (playerMark && isUserClan)
        playerMark->SetShown(true, force);
}

void ClanBlockMarkController::HideUserClanMoveMark(bool force) {
    if (playerMark)
        playerMark->SetShown(false, force);
}

void ClanBlockMarkController::ShowUserCanJoinClanMoveMark(bool force) {
    if (userCanJoinClanMoveMark)
        userCanJoinClanMoveMark->SetShown(true, force);
}

void ClanBlockMarkController::HideUserCanJoinClanMoveMark(bool force) {
    if (userCanJoinClanMoveMark)
        userCanJoinClanMoveMark->SetShown(false, force);
}

}  // namespace framework
