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

// A short list of upgrades that opens beside an object. A tap on an upgrade buys it, and any tap closes the list.
class FastUpgradesBlock : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<int> NumUpgrades;
    engine::Vec2 InitPosForList;  // the list's position, in world coordinates of the canvas
    engine::Ref<game::PlayerController> PlayerController;

    void UpdatePrice(const engine::Object& row, const InfoUpgrade& upgrade) const;

private:
    void AddRow(const InfoUpgrade& upgrade);

    engine::Ref<engine::Button> fastUpgradeItem;
    engine::Ref<engine::Object> listTransform;
};

}  // namespace game
