#pragma once

#include <memory>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Referable.h"
#include "engine/objects/Component.h"

namespace engine {
template <class T>
class RentPool;
class Text;
}  // namespace engine

namespace game {
class MapObject;

// The damage numbers that rise from hurt objects. There is one pool for the whole map: a large battle deals more
// than a thousand hits a second, most of them out of sight. So a hit is only noted, and gets a text once a camera sees
// its place. Its object is a canvas as large as the map.
class PoolDamageText : public engine::Component {
public:
    PoolDamageText();
    ~PoolDamageText() override;

    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;

    void Show(const MapObject& hurt, float damage, engine::Color color);

private:
    struct Number {
        engine::Ref<engine::Object> hurt;  // it rises from here, or from where this was last
        engine::Vec2 from;
        float sideways = 0;
        float damage = 0;
        engine::Color color;
        double begin = 0;
        float duration = 0;
        engine::Ref<engine::Text> text;  // none: it was out of sight until now
    };

    bool Rise(Number& number, const engine::Box& seen);  // false: it is over

    engine::Ref<engine::Text> instance;  // what they are copies of
    std::unique_ptr<engine::RentPool<engine::Text>> texts;
    std::vector<Number> numbers;
    float side = 0;       // where the last one went: 0 left, 1 right
    engine::Random dice;  // its own: what is seen never changes a battle
};

}  // namespace game
