/*
 * Tells what a unit is, what it costs and when it is unlocked.
 */
#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

class AlertUnitInfo : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Not owned. Set it before OnStart, the only place that reads it.
    const ModelSpawnMapObject* Model = nullptr;

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> paramPrice, paramAvailableAge, nameUnit, descUnit;
};

}  // namespace game
