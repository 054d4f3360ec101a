#pragma once

#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/orders/ToSpawnPanel.h"

namespace game {

class ToSpawnButton : public LitButton {
public:
    void Describe(engine::Archive& archive) override {
        LitButton::Describe(archive);
        archive("spawnPosition", spawnPosition);
    }

    ToSpawnPosition spawnPosition = ToSpawnPosition::ToHere;
};

}  // namespace game
