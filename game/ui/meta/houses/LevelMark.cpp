#include "game/ui/meta/houses/LevelMark.h"

#include "engine/objects/Pick.h"

namespace game {

void LevelMark::Describe(engine::Archive& archive) {
    archive.Needs("openState", openState).Needs("closeState", closeState);
}

void LevelMark::Show(bool isOpen) {
    openState->SetActive(isOpen);
    closeState->SetActive(!isOpen);
}

}  // namespace game
