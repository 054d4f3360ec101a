/*
 * Shows one item by its icon and exactly one of three backs: the unit slot, the tower slot, or the
 * plain one for whatever is no ModelSpawnMapObject.
 */
#include "game/ui/meta/houses/AvailableCardItem.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

void AvailableCardItem::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Back", back).Needs("UnitSlot", backSlotUnit);
    archive.Needs("TowerSlot", backSlotTower);
}

void AvailableCardItem::Show(const ModelMapObject* model) {
    const auto* card = dynamic_cast<const ModelSpawnMapObject*>(model);
    const bool isUnit = card && card->GetType() == TypeMapObject::Unit;
    // The model must not be null: the cast would give null too, and model->icon would be read.
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(card ? card->cardIcon : model->icon);
    back->SetActive(!card);
    backSlotUnit->SetActive(isUnit);
    backSlotTower->SetActive(card && !isUnit);
}

}  // namespace game
