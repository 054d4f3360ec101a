#include "game/ui/meta/houses/AvailableCardItem.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/data/InfoUnit.h"

namespace game {

void AvailableCardItem::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Back", back).Needs("UnitSlot", backSlotUnit);
}

void AvailableCardItem::Show(const ModelMapObject* model) {
    const auto* unit = dynamic_cast<const InfoUnit*>(model);
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(unit ? unit->cardIcon : model->icon);
    back->SetActive(!unit);
    backSlotUnit->SetActive(unit);
}

}  // namespace game
