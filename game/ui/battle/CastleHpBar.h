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

// A castle's hit points, at the edge of the screen. Lost hit points remain visible for a moment.
class CastleHpBar : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Follow(MapObject& castle);
    void SetState(float hp, float fraction) const;
    void Throb();  // glows and pulses from now on, because the castle loses hit points in the sudden death

private:
    engine::Ref<engine::Image> fill, trail;
    engine::Ref<engine::Text> amount;
    engine::Subscription changes;
};

}  // namespace game
