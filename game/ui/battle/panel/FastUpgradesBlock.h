#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace game {
class InfoUpgrade;
class PlayerController;

// A list of upgrades beside whatever it is opened for. A tap on one buys it; any tap closes the list.
class FastUpgradesBlock : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Who opens it says this.
    std::vector<int> NumUpgrades;  // their ids
    engine::Vec2 InitPosForList;   // in the world of the canvas
    engine::Ref<game::PlayerController> PlayerController;

    void UpdatePrice(const engine::Object& row, const InfoUpgrade& upgrade) const;  // of the next step

private:
    void AddRow(const InfoUpgrade& upgrade);

    engine::Ref<engine::Button> fastUpgradeItem;  // what each row is a copy of
    engine::Ref<engine::Object> listTransform;
};

}  // namespace game
