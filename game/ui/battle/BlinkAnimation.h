#pragma once

#include <optional>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}

namespace game {

// A shine that sweeps across something again and again.
class BlinkAnimation : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;

    engine::Ref<engine::UiRect> image, endPos;  // from where it stands to there; without an end: across its parent
    float timeMove = 0.5f, delayTime = 1.7f;    // seconds of one sweep, and before it

private:
    engine::Task<> Sweep();
    engine::Vec2 End() const;

    std::optional<engine::Vec2> begin;  // where the image stood at first
};

}  // namespace game
