#include "game/ui/battle/LitButton.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"

namespace game {

void LitButton::Describe(engine::Archive& archive) { archive("lit", lit); }

void LitButton::WhenPressed(const engine::Component& owner, std::function<void()> call) const {
    engine::Beside<engine::Button>(*this).onClick.Connect(&owner, std::move(call));
}

void LitButton::Light(bool isOn) {
    if (isOn == IsLit())
        return;
    auto& face = Owner()->Get<engine::Image>()->sprite;
    if (isOn)
        quiet = std::exchange(face, lit);
    else
        face = std::exchange(quiet, nullptr);
}

}  // namespace game
