#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
class InfoUpgrade;

// Describes one of the upgrades in battle, and the highest level that it can reach in one age of the castle.
class AlertUpgradeAvailable : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    const InfoUpgrade* UpgradeModel = nullptr;
    int age = 0;  // the first is 0

private:
    engine::Ref<engine::Image> iconUpgrade;
    engine::Ref<engine::Text> nameUpgrade, descUpgrade;
    engine::Ref<framework::Rows> marks;
};

}  // namespace game
