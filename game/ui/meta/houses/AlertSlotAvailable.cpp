/*
 * Fills an alert from Model when it starts: the icon, the age that opens the slot and the name.
 * Model has to be set before OnStart, which leaves the alert as it is without one and is the only
 * place that reads it.
 */
#include "game/ui/meta/houses/AlertSlotAvailable.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/units/InfoUnit.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

std::string NameOf(const ModelSpawnMapObject& model) {
    const auto& texts = engine::TextTable::Get();
    // A unit goes by its class and not by its own name, so one with SquadArrow reads as
    // AGE_ARCHERS. Whatever is no InfoUnit keeps its own name.
    const auto* unit = dynamic_cast<const InfoUnit*>(&model);
    if (!unit)
        return model.GetNameFromLocale();
    switch (unit->typeSelectedIcon) {
        case TypeSelectedIcon::SquadArrow:
            return texts.Find("AGE_ARCHERS");
        case TypeSelectedIcon::SquadWizard:
            return texts.Find("AGE_MAGICIANS");
        // Each other icon type, None included, counts as warriors.
        default:
            return texts.Find("AGE_WARRIORS");
    }
}

}  // namespace

void AlertSlotAvailable::Describe(engine::Archive& archive) {
    archive.Needs("Back/Icon", iconUpgrade).Needs("Ribbon/Title", nameUpgrade).Needs("Content/Text", descUpgrade);
}

void AlertSlotAvailable::OnStart() {
    if (!Model)
        return;
    const auto& texts = engine::TextTable::Get();
    iconUpgrade->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(Model->icon);
    nameUpgrade->text = texts.Find("AGE_TAB", {P::Get().MenuUpgradeWorker->NeedLevelToOpenUnit(*Model)});
    descUpgrade->text = NameOf(*Model);
}

}  // namespace game
