#pragma once

#include "game/data/units/ModelMapObject.h"
#include "game/ui/battle/LitButton.h"

namespace game {

// A button of the SpawnPanel that opens or closes the cards of one category.
class ButtonSelectCategorySpawn : public LitButton {
public:
    void Describe(engine::Archive& archive) override {
        LitButton::Describe(archive);
        archive("categorySelect", categorySelect);
    }

    SlotCategory categorySelect = SlotCategory::Castle;
    bool IsBlock = false;
};

}  // namespace game
