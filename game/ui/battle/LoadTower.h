#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace game {

// Put it beside a Text such as "Loading": adds one dot after the other, up to three, and starts again.
class LoadTower : public engine::Component {
public:
    void OnEnable() override;
    void OnDisable() override { animation.Stop(); }

private:
    engine::Task<> Animate();

    std::string initStr;
    engine::TaskHandle animation;
};

}  // namespace game
