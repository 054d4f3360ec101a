/*
 * Shows the local player's name, icon and badge. OnStart subscribes to news about the user and
 * about badges, then draws everything once. News about the user redraws the whole view, while news
 * about badges redraws just the badge.
 */
#include "framework/clans/panels/PlayerInfoController.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/language/LetterCase.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/clans/badges/WornBadge.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/views/Icon.h"

namespace framework {

void PlayerInfoController::Describe(engine::Archive& archive) {
    archive.Needs("Title", nickname).Needs("Face/Face/Icon", profileIcon);
    archive.Needs("Award", badgeIconContainer).Needs("Award", badgeIconImage);
    // The placeholder is optional, so UpdateBadgeView checks for it before use.
    archive.Finds("NoAward", badgePlaceholderContainer);
}

void PlayerInfoController::OnStart() {
    // Badges and the game server can both be absent. The view is then still drawn once, but gets
    // no news from the absent one.
    if (PlayerBadgesStorage* badges = ClanCore::Get().PlayerBadges())
        badges->OnBadgesUpdate.Connect(this, &PlayerInfoController::UpdateBadgeView);
    if (auto* server = QNGC::Feature<GameServerFeature>())
        for (engine::Event<>* told : {&server->PlayerCore.UserRegistered, &server->PlayerCore.UserUpdated})
            told->Connect(this, &PlayerInfoController::UpdateView);
    UpdateView();
}

void PlayerInfoController::UpdateView() {
    const IGameAdapter& game = ClanCore::Get().Game();
    const std::string own = game.Nickname();
    // The game's own nickname comes first. If it is empty, the profile cache gives a name for the
    // player's id.
    nickname->text = own.empty() ? PlayerProfileCache::Get().NickOf(game.PlayerId()) : own;
    const auto icon = std::dynamic_pointer_cast<const PredefinedIcon>(PlayerProfileCache::Get().LocalPlayer().Icon());
    profileIcon->sprite = engine::Assets::Get()
                              .LoadNow<PredefinedIconsContainer>("records/ProfileIcons")
                              ->GetIconByIndexOrDefault(icon ? icon->Id() : -1)
                              .smallIcon;
    UpdateBadgeView();
}

void PlayerInfoController::UpdateBadgeView() {
    badgeIconImage->sprite = WornBadge(PlayerProfileCache::Get().LocalPlayer());
    // Badge and placeholder exclude each other: without a sprite the badge's container is hidden
    // and the placeholder, if there is one, takes its place.
    badgeIconContainer->SetActive(badgeIconImage->sprite != nullptr);
    if (badgePlaceholderContainer)
        badgePlaceholderContainer->SetActive(!badgeIconImage->sprite);
}

}  // namespace framework
