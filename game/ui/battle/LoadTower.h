#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace game {

// Beside a text that waits: it gets one dot after the other.
class LoadTower : public engine::Component {
public:
    void OnEnable() override;
    void OnDisable() override { animation.Stop(); }

private:
    engine::Task<> Animate();

    std::string initStr;  // without dots
    engine::TaskHandle animation;
};

}  // namespace game
