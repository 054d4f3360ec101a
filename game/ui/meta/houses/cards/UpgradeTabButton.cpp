#include "game/ui/meta/houses/cards/UpgradeTabButton.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

void UpgradeTabButton::Describe(engine::Archive& archive) {
    archive("number", Number).Needs("Number", textNumber).Needs("Selected", selected);
}

void UpgradeTabButton::OnStart() { textNumber->text = std::to_string(Number); }

void UpgradeTabButton::SetSelect(bool isSelect) { selected->SetActive(isSelect); }

}  // namespace game
