#pragma once

#include <memory>
#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Skeleton;
class SkeletonData;
}  // namespace engine

namespace game {
class ModelSpawnMapObject;

// Beside a Skeleton: the figure of the unit or tower that a screen tells of. It comes as soon as it is loaded.
class SpineMenuLoader : public engine::Component {
public:
    bool ShowSpine(const ModelSpawnMapObject& unit);  // false: it has none, and nothing is shown
    void PreloadSpine(const ModelSpawnMapObject& unit, bool isShowAfterLoad);  // else it waits for ShowSpine
    void SetScaleAnim(engine::Vec2 scale);                                     // 0: as large as usual

private:
    engine::Task<> Load(std::string address, bool isShown);

    std::shared_ptr<const engine::SkeletonData> next;  // loaded ahead
    engine::TaskHandle loading;
};

}  // namespace game
