#include "framework/clans/screens/badges/PlayerBadgeMarkController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/arena/gameserver/PredefinedIconView.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"

namespace framework {

void PlayerBadgeMarkController::Describe(engine::Archive& archive) {
    archive.Needs("Row/Title", nameText).Needs("Face/Face/Icon", iconView).Needs("Row/Award", badgeImage);
    archive.Needs("Award", largeBadge).Needs("NoAward", badgePlaceholder);
}

void PlayerBadgeMarkController::UpdateView(const PlayerBadgesStorage& badges) {
    const IPlayerProfile& player = PlayerProfileCache::Get().LocalPlayer();
    nameText->text = PlayerProfileCache::Get().NickOf(player.Id());
    iconView->SetIcon(player.Icon());
    const std::optional<ActiveBadge>& worn = badges.GetActiveBadge();
    const CoreBadge* badge = worn ? badges.FindGameBadgeById(worn->Id) : nullptr;
    largeBadge->sprite = badge ? badge->GetLargeIcon(worn->Level) : nullptr;
    badgeImage->sprite = badge ? badge->GetSmallIcon(worn->Level) : nullptr;
    largeBadge->Owner()->SetActive(largeBadge->sprite != nullptr);
    badgeImage->Owner()->SetActive(badgeImage->sprite != nullptr);
    badgePlaceholder->SetActive(!largeBadge->sprite);
}

}  // namespace framework
