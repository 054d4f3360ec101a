#pragma once

#include <cstdint>

#include "game/units/MapObject.h"

namespace engine {
class Text;
}

namespace game {

// Gold for the player's castle, for whoever breaks it open.
class Chest : public MapObject {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }  // it learns nothing

private:
    void ShowGold();

    engine::Ref<engine::Text> textAddGold;  // what the rising "+60" is a copy of
    std::int64_t addGold = 0;
};

}  // namespace game
