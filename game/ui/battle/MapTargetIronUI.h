#pragma once

#include <string>

#include "game/ui/battle/MapTargetUI.h"

namespace game {

// The race for gold: how far both sides have come.
class MapTargetIronUI : public MapTargetUI {
public:
    void Describe(engine::Archive& archive) override;

    void SetIronText(std::string left, std::string right);

private:
    engine::Ref<engine::Text> leftPlayerIronText, rightPlayerIronText;
};

}  // namespace game
