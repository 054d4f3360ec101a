#include "game/ui/battle/orders/ItemIcon.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace game {

void ItemIcon::Describe(engine::Archive& archive) {
    LitButton::Describe(archive);
    archive.Needs("Amount", countText).Needs("Icon", icon);
    archive("TypeSelected", TypeSelected)("normIcon", normIcon)("selectIcon", selectIcon);
}

void ItemIcon::Show(int count, bool isChosen) {
    Owner()->SetActive(count > 0);
    countText->text = "x" + std::to_string(count);
    icon->sprite = isChosen ? selectIcon : normIcon;
    Light(isChosen);
}

}  // namespace game
