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

// The damage numbers that rise from hurt objects, on one canvas for the whole map. A hit gets a text only when the
// camera sees its place, because most hits of a large battle are out of sight.
class PoolDamageText : public engine::Component {
public:
    PoolDamageText();
    ~PoolDamageText() override;

    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;

    void Show(const MapObject& hurt, float damage, engine::Color color);

private:
    struct Number {
        engine::Ref<engine::Object> hurt;  // the number rises from this object, or from its last place if it is gone
        engine::Vec2 from;
        float sideways = 0;
        float damage = 0;
        engine::Color color;
        double begin = 0;
        float duration = 0;
        engine::Ref<engine::Text> text;  // null until the number comes into sight
    };

    bool Rise(Number& number, const engine::Box& seen);  // false: its time is over

    engine::Ref<engine::Text> instance;  // all texts are copies of this one
    std::unique_ptr<engine::RentPool<engine::Text>> texts;
    std::vector<Number> numbers;
    float side = 0;       // how far sideways the last number went, from 0 (left) to 1 (right)
    engine::Random dice;  // separate from the battle's dice, so that what is shown never changes a battle
};

}  // namespace game
