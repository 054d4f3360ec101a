#include "game/ui/meta/houses/cards/CardSlotButton.h"

#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace game {

void CardSlotButton::Describe(engine::Archive& archive) {
    archive("isTowerSlot", isTowerSlot)("selectSpriteUnit", selectSpriteUnit)("selectSpriteTower", selectSpriteTower);
    archive("selectUnitColor", selectUnitColor)("selectTowerColor", selectTowerColor);
    archive("selectColorText", selectColorText);
    archive.Needs("Icon", icon).Needs("Triangle", triangle).Needs("Level", textLevel).Needs("Plus", plusIcon);
}

void CardSlotButton::OnStart() {
    selectImage = Owner()->Get<engine::Image>();
    selectImageSprite = selectImage->sprite;
    triangleColor = triangle->color;
    colorText = textLevel->color;
}

void CardSlotButton::InitParams(std::shared_ptr<const engine::Sprite> cardIcon, int level, int id) {
    idObject = id;
    plusIcon->SetActive(false);
    icon->Owner()->SetActive(true);
    icon->sprite = std::move(cardIcon);
    icon->preserveAspect = true;
    textLevel->text = std::to_string(level + 1);
}

void CardSlotButton::SetSelect(bool isSelect) {
    if (isSelect && (!onClick || !onClick()))
        return;
    selectImage->sprite = !isSelect ? selectImageSprite : isTowerSlot ? selectSpriteTower : selectSpriteUnit;
    triangle->color = !isSelect ? triangleColor : isTowerSlot ? selectTowerColor : selectUnitColor;
    textLevel->color = isSelect ? selectColorText : colorText;
}

}  // namespace game
