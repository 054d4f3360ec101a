/*
 * Describes one unit, filled in once in OnStart: the icon and the texts come from the model, the
 * price and the level that unlocks the unit from the menu's UpgradeWorker.
 */
#include "game/ui/meta/alerts/AlertUnitInfo.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void AlertUnitInfo::Describe(engine::Archive& archive) {
    archive.Needs("Stage/Icon", icon).Needs("Ribbon/Title", nameUnit).Needs("Content/Text", descUnit);
    archive.Needs("Price/End/Amount", paramPrice).Needs("Age/End/Amount", paramAvailableAge);
}

void AlertUnitInfo::OnStart() {
    // Without a model the template's contents stay.
    if (!Model)
        return;
    const UpgradeWorker& levels = *P::Get().MenuUpgradeWorker;
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(Model->cardIcon);
    nameUnit->text = Model->GetNameFromLocale();
    descUnit->text = Model->GetDescFromLocale();
    // The price is looked up by the unit's id in the UpgradeWorker, not read from the model.
    paramPrice->text =
        FormatDigits::Format(levels.GetPropertyDataByName(Model->idObject, UpgradableParam::Price).GetValueLong());
    // Shown as a Roman numeral: level 4 becomes IV.
    paramAvailableAge->text = P::Get().ToRoman(levels.NeedLevelToOpenUnit(*Model));
}

}  // namespace game
