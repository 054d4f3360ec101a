#include "game/ui/meta/houses/cards/SquadFilter.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace game {

void SquadFilter::Describe(engine::Archive& archive) {
    archive("selectColor", selectColor)("normColor", normColor).Needs("Icon", icon);
}

void SquadFilter::Show(const Choice& choice) {
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(choice.icon);
    Owner()->Get<engine::Image>()->color = choice.isChosen ? selectColor : normColor;
}

}  // namespace game
