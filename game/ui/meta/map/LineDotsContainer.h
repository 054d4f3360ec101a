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

// The dotted path from one castle to the next. Its dots are lit once the player has passed the castle where it begins.
class LineDotsContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Init(engine::Vec2 from, engine::Vec2 to);
    void SetActive(bool value);
    float LightUp();  // lights the dots one by one; returns how many seconds that takes

    float padding = 0;  // space without dots at both ends
    float spacing = 0;
    std::shared_ptr<const engine::Sprite> disbleDots, enableDots;
    std::shared_ptr<const engine::SoundClip> stepSound;

private:
    void AddDot(engine::Vec2 from, engine::Vec2 to, float distance);

    engine::Ref<engine::Image> dotTemplate;
    std::vector<engine::Ref<engine::Image>> dotsLists;
};

}  // namespace game
