/*
 * Presents a unit with a number of its cards. Show takes the texts and the figure from the model,
 * but the three stats from the menu's upgrade worker, which finds them by the unit's id.
 */
#include "game/ui/meta/store/UnitView.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/chests/PoolCardData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/data/units/PropertyFormat.h"
#include "game/ui/meta/houses/cards/RareTypeBadge.h"
#include "game/ui/meta/houses/cards/SpineMenuLoader.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void UnitView::Describe(engine::Archive& archive) {
    archive.Needs("Unit", figure).Needs("Rarity", rareTypeBadge).Needs("Title", title).Needs("Text", about);
    // The glow is optional, unlike the other parts, so Show tests it before use.
    archive.Needs("Cards", cardCount).Finds("Stage/Glow", glow);
    archive.Needs("Attack/Amount", attack).Needs("Health/Amount", health).Needs("Speed/Amount", speed);
}

void UnitView::Show(const ModelSpawnMapObject& unit, int cards) {
    // Comes first, so that the figure and the stats below are taken after the upgrade.
    unit.UpgradeToStartLevel();
    figure->ShowSpine(unit);
    title->text = unit.GetNameFromLocale();
    about->text = unit.GetDescFromLocale();
    cardCount->text = engine::TextTable::Get().Find("OFFER_CARDS", {std::int64_t{cards}});
    rareTypeBadge->SetRare(unit);
    // Without a glow the rarity isn't even looked up, and if the lookup fails, the glow keeps its
    // colour.
    if (RareTypeUnits rare{}; glow && PoolCardData(false, true).GetRareUnit(unit.idObject, rare))
        glow->color = PoolCardData::GetColorByRare(rare);
    const auto value = [&](UpgradableParam param) {
        return P::Get().MenuUpgradeWorker->GetPropertyDataByName(unit.idObject, param).GetValueFloat();
    };
    attack->text = PropertyFormat().Format(value(UpgradableParam::Attack));
    health->text = PropertyFormat().Format(value(UpgradableParam::HP));
    // The speed comes from the time between shots, so it has a formatter of its own.
    speed->text = FormatAttackSpeed().Format(value(UpgradableParam::FireTime));
}

}  // namespace game
