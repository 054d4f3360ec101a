#include "game/ui/meta/houses/cards/CardUnitItem.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Broker.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/common/GameMessages.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/cards/CardState.h"

namespace game {

void CardUnitItem::Describe(engine::Archive& archive) {
    archive("isLock", isLock)("selectColorText", selectColorText)("colorText", colorText);
    archive("triangleColorUnit", triangleColorUnit)("triangleColorTower", triangleColorTower);
    archive("triangleColorNorm", triangleColorNorm).Needs("Icon", icon).Needs("Triangle", triangle);
    archive.Needs("Level", levelText).Needs("Normal", bgNorm).Needs("Tower", selectIcon).Needs("Unit", selectIconUnit);
}

void CardUnitItem::OnStart() {
    engine::Broker::Get().Connect(this, MessageID::DeselectAllCardUnits, &CardUnitItem::OnDeselectAll);
    if (!Model)
        return;
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(Model->cardIcon);
    icon->preserveAspect = true;
    UpdateLevelInfo();
}

void CardUnitItem::OnEnable() {
    if (Model)
        UpdateLevelInfo();
}

void CardUnitItem::UpdateLevelInfo() { levelText->text = std::to_string(CardState(*Model).Level()); }

void CardUnitItem::OnDeselectAll(const DeselectAllCardUnitsMsg& message) {
    if (Model && Model->GetType() == message.ModelType)
        SetSelect(false, false);
}

void CardUnitItem::OnClick(engine::PointerEvent&) {
    if (IsCanSelect)
        SetSelect(true, true);
}

void CardUnitItem::SetSelect(bool isSelect, bool isByUser) {
    if (isLock || !Model)
        return;
    if (isSelect) {
        Publish(DeselectAllCardUnitsMsg(Model->GetType()));
        Publish(SelectCardMsg(Model, isByUser));
    }
    isSelected = isSelect;
    const bool isTower = Model->GetType() == TypeMapObject::Building;
    bgNorm->SetActive(!isSelect);
    (isTower ? selectIcon : selectIconUnit)->SetActive(isSelect);
    triangle->color = !isSelect ? triangleColorNorm : isTower ? triangleColorTower : triangleColorUnit;
    levelText->color = isSelect ? selectColorText : colorText;
}

}  // namespace game
