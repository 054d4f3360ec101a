#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Random.h"
#include "engine/map/Drawable.h"

namespace engine {
struct Sprite;
}

namespace game {

// Shows a small star where a hit lands. All stars are one drawing, because a large battle has a thousand hits a second.
// Hits outside the screen are left out.
class HitStars : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void Show(engine::Vec2 place);

    engine::Box Bounds() const override;
    void Build(std::vector<engine::Mesh>& out) const override;

private:
    struct Star {
        engine::Vec2 place;
        double begin = 0;
    };

    std::vector<engine::Asset<engine::Sprite>> frames;
    float scale = 1;
    std::vector<Star> stars;
    engine::Random dice;  // separate random numbers, so that drawing never changes a battle
};

}  // namespace game
