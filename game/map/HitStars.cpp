#include "game/map/HitStars.h"

#include <algorithm>

#include "engine/base/BoxAround.h"
#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Sprite.h"

namespace game {

namespace {

constexpr double secondsPerFrame = 1 / 12.0;
constexpr float spread = 0.2f;

}  // namespace

void HitStars::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("frames", frames)("scale", scale);
}

void HitStars::Show(engine::Vec2 place) {
    const engine::Camera* camera = engine::Camera::Main();
    if (camera && camera->Sees().Contains(place))
        stars.push_back({place + dice.InCircle() * spread, engine::Clock::Get().Time()});
}

void HitStars::OnUpdate() {
    const double oldest = engine::Clock::Get().Time() - secondsPerFrame * static_cast<double>(frames.size());
    std::erase_if(stars, [&](const Star& star) { return star.begin <= oldest; });
}

engine::Box HitStars::Bounds() const {
    if (stars.empty())
        return {};
    const engine::Vec2 around{1, 1};
    engine::BoxAround all;
    for (const Star& star : stars) {
        all.Add(star.place - around);
        all.Add(star.place + around);
    }
    return all.Whole();
}

void HitStars::Build(std::vector<engine::Mesh>& out) const {
    const double now = engine::Clock::Get().Time();
    for (const Star& star : stars) {
        const auto age = static_cast<std::size_t>((now - star.begin) / secondsPerFrame);
        const engine::Sprite& sprite = *frames[std::min(age, frames.size() - 1)];
        if (out.empty() || out.back().texture != sprite.texture)
            out.push_back({sprite.texture, {}, {}});
        const engine::Vec2 size = sprite.size * (scale / sprite.pixelsPerUnit);
        out.back().AddQuad(engine::Box{star.place - size * sprite.pivot, size}, sprite.Uv(), {});
    }
}

}  // namespace game
