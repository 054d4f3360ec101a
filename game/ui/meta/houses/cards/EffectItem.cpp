#include "game/ui/meta/houses/cards/EffectItem.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/ui/kit/Hint.h"

namespace game {

void EffectItem::Describe(engine::Archive& archive) { archive.Needs("Name", nameText); }

void EffectItem::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] {
        if (!description.empty())
            ShowHint(*Owner(), description).style.upper = true;
    });
}

void EffectItem::Show(const Effect& effect) {
    nameText->text = effect.name;
    description = effect.description;
}

}  // namespace game
