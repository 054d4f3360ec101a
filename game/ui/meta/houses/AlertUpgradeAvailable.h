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

// What an upgrade of the battle does, and how far one age of the castle lets it go.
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
