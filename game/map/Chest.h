#pragma once

#include <cstdint>

#include "game/units/MapObject.h"

namespace engine {
class Text;
}

namespace game {

// A chest on the map. When it breaks, the player at this device gets gold for upgrades between battles.
class Chest : public MapObject {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }

private:
    void ShowGold();

    engine::Ref<engine::Text> textAddGold;  // the template of the rising "+60"
    std::int64_t addGold = 0;
};

}  // namespace game
