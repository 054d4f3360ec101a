/*
 * Gives a button its two looks, usual and disabled. PvPButtonsController passes the sprites to
 * Initialize, which also connects the click to the derived class's OnClick. Initialize has to come
 * before a change of look, because Look uses the sprites stored there.
 */
#include "game/ui/meta/arena/PvPButton.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "game/ui/battle/BlinkButton.h"

namespace game {

void PvPButton::Describe(engine::Archive& archive) { archive.Needs("Title", buttonText); }

void PvPButton::Initialize(engine::Asset<engine::Sprite> usual, engine::Asset<engine::Sprite> disabled) {
    defaultSprite = std::move(usual);
    disableSprite = std::move(disabled);
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &PvPButton::OnClick);
}

void PvPButton::SetButtonDefaultState() { Look(defaultSprite, {}, true); }
void PvPButton::SetButtonDisabledState() { Look(disableSprite, {0, 0, 0, 1}, false); }

void PvPButton::Look(const engine::Asset<engine::Sprite>& sprite, const engine::Color& text, bool blinks) {
    auto* image = Owner()->Get<engine::Image>();
    image->color = {};
    image->sprite = sprite;
    buttonText->color = text;
    // The blinking is optional: without a BlinkButton only the picture and the text's colour
    // change.
    if (auto* blink = Owner()->Get<BlinkButton>())
        blink->SetActiveBlink(blinks);
}

}  // namespace game
