#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {
class MapObject;

// The damage numbers that rise from whoever is hurt. There is one pool for the whole map: a large battle deals more
// than a thousand hits a second, most of them out of sight. So a hit is only noted, and gets a text once a camera sees
// its place.
class PoolDamageText : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;

    void Show(const MapObject& hurt, float damage, engine::Color color);

private:
    struct Number {
        engine::Ref<MapObject> hurt;  // it rises from where this stands, and goes with it
        float damage = 0;
        engine::Color color;
        engine::Vec2 way;
        double begin = 0;
        float duration = 0;
        engine::Ref<engine::Text> text;  // none: out of sight
    };

    engine::Ref<engine::Text> instance;  // what they are copies of
    std::vector<Number> numbers;
};

}  // namespace game
