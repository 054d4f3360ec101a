/*
 * Finds the small picture for a player: his worn badge if the game has badges, otherwise a sign of
 * his subscription.
 */
#include "framework/clans/badges/WornBadge.h"

#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

// The member pointer picks a sprite from the subscription's pack; it has no effect in a game with
// badges.
std::shared_ptr<const engine::Sprite> WornBadge(const IPlayerProfile& player,
                                                std::shared_ptr<const engine::Sprite> SubscriptionSpritePack::*sign) {
    if (const PlayerBadgesStorage* badges = ClanCore::Get().PlayerBadges()) {
        const std::optional<ActiveBadge>& worn = player.ActiveBadge();
        const CoreBadge* badge = worn ? badges->FindGameBadgeById(worn->Id) : nullptr;
        // There is no fallback to the subscription's sign here: without a worn badge of a known
        // kind the result is null.
        return badge ? badge->GetSmallIcon(worn->Level) : nullptr;
    }
    const auto& all = QNGC::Feature<CoreDefaultsFeature>()->SubscriptionSprites();
    const SubscriptionSpritePack* signs = all.GetPackBySubscriptionId(player.SubscriptionId());
    return signs ? signs->*sign : nullptr;
}

}  // namespace framework
