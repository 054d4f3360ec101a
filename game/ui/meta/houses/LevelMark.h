#pragma once

#include "engine/objects/Component.h"

namespace game {

// One mark in a row, such as a star, which is lit or not.
class LevelMark : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(bool isOpen);

private:
    engine::Ref<engine::Object> openState, closeState;
};

}  // namespace game
