#pragma once

#include <optional>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}

namespace game {

// Moves a picture, such as a shine, across its parent again and again.
class BlinkAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;

    engine::Ref<engine::UiRect> image, endPos;  // endPos: where the image stops; null: beyond the parent's right edge
    float timeMove = 0.5f, delayTime = 1.7f;    // seconds that a sweep takes, and seconds before each sweep

private:
    engine::Task<> Sweep();
    engine::Vec2 End() const;

    std::optional<engine::Vec2> begin;
};

}  // namespace game
