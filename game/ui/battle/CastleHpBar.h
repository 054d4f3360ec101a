#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class MapObject;

// How much a castle can still take, at the edge of the screen. What it just lost stays to be seen for a moment.
class CastleHpBar : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Follow(MapObject& castle);
    void SetState(float hp, float fraction) const;
    void Throb();  // from now on: the castle falls to pieces

private:
    engine::Ref<engine::Image> fill, trail;  // the quick one and the slow one
    engine::Ref<engine::Text> amount;
    engine::Subscription changes;
};

}  // namespace game
