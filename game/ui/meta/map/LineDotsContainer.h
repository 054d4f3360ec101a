#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class SoundClip;
struct Sprite;
}  // namespace engine

namespace game {

// The way from one castle to the next. Its dots light up once the first one is passed.
class LineDotsContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Init(engine::Vec2 from, engine::Vec2 to);
    void SetActive(bool value);
    float LightUp();  // dot by dot; so many seconds

    float padding = 0;  // free of dots, at both ends
    float spacing = 0;  // between two dots
    std::shared_ptr<const engine::Sprite> disbleDots, enableDots;
    std::shared_ptr<const engine::SoundClip> stepSound;

private:
    void AddDot(engine::Vec2 from, engine::Vec2 to, float distance);

    engine::Ref<engine::Image> dot;  // the others are made after it
    std::vector<engine::Ref<engine::Image>> dotsLists;
};

}  // namespace game
