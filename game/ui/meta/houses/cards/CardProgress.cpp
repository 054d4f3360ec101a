#include "game/ui/meta/houses/cards/CardProgress.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/common/FormatDigits.h"
#include "game/ui/meta/houses/cards/CardState.h"

namespace game {

void CardProgress::Describe(engine::Archive& archive) {
    archive.Needs("Level/Amount", levelText).Needs("Bar/Amount", textCards).Needs("Bar/Fill", fillImg);
}

void CardProgress::UpdateProgress(const ModelSpawnMapObject& model) {
    const CardState state(model);
    const int held = state.Held(), needed = state.Needed();
    const bool isFull = needed > 0 && held >= needed;
    levelText->text = std::to_string(state.Level());
    textCards->text = FormatDigits::Format(held) + (needed > 0 ? " / " + FormatDigits::Format(needed) : "");
    fillImg->fillAmount = needed > 0 ? std::min(1.0f, static_cast<float>(held) / static_cast<float>(needed)) : 0;
    fillImg->sprite =
        engine::Assets::Get().LoadNow<engine::Sprite>(isFull ? "sprites/ui/bar_green" : "sprites/ui/bar_gold");
}

}  // namespace game
