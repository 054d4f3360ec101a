/*
 * Presents one chest: its animated picture, name, description and gold, and the chances of the
 * card rarities in the player's current arena league. The music is turned down from OnStart until
 * OnDestroy. chestId must be set before OnStart, which finds the chest in the configuration and
 * then its looks by the chest's type.
 */
#include "game/ui/meta/alerts/AlertInfoChest.h"

#include <cmath>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/chests/RewardChestData.h"

namespace game {

void AlertInfoChest::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", nameChest).Needs("Content/Text", descriptionChest);
    archive.Needs("Content/Chest", skeletonGraphic).Needs("Inside/Gold/Amount", goldCount);
    archive.Needs("Common/Amount", percents[0]).Needs("Epic/Amount", percents[1]).Needs("Legend/Amount", percents[2]);
}

void AlertInfoChest::OnDestroy() {
    // The SoundManager may already be gone when the alert is destroyed.
    if (!SoundManager::IsNull())
        SoundManager::Get()->ToNormal();
}

void AlertInfoChest::OnStart() {
    if (!SoundManager::IsNull())
        SoundManager::Get()->ToHalfLoud();
    // An unknown id leaves the template's contents. The music is already quiet by now, and
    // OnDestroy restores it in this case too.
    const RewardChest* chest = P::Get().config->FindChest(chestId);
    if (!chest)
        return;
    const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(chest->Type);
    skeletonGraphic->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
    skeletonGraphic->clip = look.defaultAnimation;
    skeletonGraphic->Reset();
    nameChest->text = engine::TextTable::Get().Find(look.nameLocalizationKey);
    descriptionChest->text = engine::TextTable::Get().Find(look.descLocalizationKey);
    goldCount->text = FormatDigits::Format(chest->Gold);

    const std::array<double, 3> shares =
        RewardChestData(chestId, false).Percents(ArenaManager::GetCurrentArena().League);
    constexpr double exact = 1e-4;  // compensates rounding errors: 79.99999 is meant to be 80
    for (std::size_t i = 0; i < shares.size(); ++i) {
        // A legendary chance of 0.4 would be cut to 0% and look impossible, so it is shown as "<
        // 1%". A true 0 still gives 0%.
        const bool isRare = i == 2 && shares[i] > 0 && shares[i] <= 1;
        // Fractions are cut off, not rounded: 12.7 gives 12%. lround only turns the floored value
        // into an integer.
        percents[i]->text = isRare ? "< 1%" : std::to_string(std::lround(std::floor(shares[i] + exact))) + "%";
    }
}

}  // namespace game
