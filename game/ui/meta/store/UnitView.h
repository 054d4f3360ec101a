/*
 * A view of one unit, its stats and a number of its cards, which stays unfilled until Show is
 * called.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;
class RareTypeBadge;
class SpineMenuLoader;

class UnitView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const ModelSpawnMapObject& unit, int cards);

private:
    engine::Ref<SpineMenuLoader> figure;
    engine::Ref<RareTypeBadge> rareTypeBadge;
    engine::Ref<engine::Text> title, about, cardCount, attack, health, speed;
    // May be null, if the template has no glow.
    engine::Ref<engine::Image> glow;
};

}  // namespace game
