#include "framework/clans/badges/WornBadge.h"

#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/IPlayerProfile.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

std::shared_ptr<const engine::Sprite> WornBadge(const IPlayerProfile& player) {
    if (const PlayerBadgesStorage* badges = ClanCore::Get().PlayerBadges()) {
        const std::optional<ActiveBadge>& worn = player.ActiveBadge();
        const CoreBadge* badge = worn ? badges->FindGameBadgeById(worn->Id) : nullptr;
        return badge ? badge->GetSmallIcon(worn->Level) : nullptr;
    }
    const auto& signs = QNGC::Feature<CoreDefaultsFeature>()->SubscriptionSprites();
    const SubscriptionSpritePack* sign = signs.GetPackBySubscriptionId(player.SubscriptionId());
    return sign ? sign->simpleSprite : nullptr;
}

}  // namespace framework
