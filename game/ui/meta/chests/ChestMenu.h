/*
 * Shows a row with one MainScreenChest for each place in MenuChests, numbered from 0.
 */
#pragma once

#include "engine/objects/Component.h"

namespace framework {
class Rows;
}

namespace game {

class ChestMenu : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<framework::Rows> contentChests;
};

}  // namespace game
