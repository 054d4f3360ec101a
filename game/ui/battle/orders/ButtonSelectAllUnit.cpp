#include "game/ui/battle/orders/ButtonSelectAllUnit.h"

#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/progress/Campaign.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/orders/GlobalControl.h"
#include "game/ui/battle/panel/SpawnPanel.h"

namespace game {

void ButtonSelectAllUnit::Describe(engine::Archive& archive) {
    archive.Needs("Title", text).Needs("Amount", textCount).Needs("Icon", icon);
    archive("selected", selected);
}

void ButtonSelectAllUnit::OnBattle() {
    auto* button = Owner()->Get<LitButton>();
    button->WhenPressed(*this, [this] { Press(); });
    if (!GlobalControl::HasAttack()) {
        button->hint = "HINT_MARCH";
        button->isAlwaysNew = !Campaign::IsComplete(0);
    }
    iconSprite = icon->sprite;
    player->Selection.onCount.Connect(this, [this](int count) { Show(count); });
    Show(0);
}

void ButtonSelectAllUnit::Press() {
    if (IsBlock)
        return;
    if (player->Selection.CountSelectedUnit() > 0) {
        player->Selection.ResetAllSelectedUnit();
        return;
    }
    auto* panel = &engine::Above<SpawnPanel>(*this);
    panel->DeselectAll();
    panel->SelectAllUnit();
}

void ButtonSelectAllUnit::Show(int count) const {
    Owner()->Get<LitButton>()->Light(count > 0);
    icon->sprite = count > 0 ? selected : iconSprite;
    text->Owner()->SetActive(count == 0);
    textCount->Owner()->SetActive(count > 0);
    textCount->text = std::to_string(count);
}

}  // namespace game
