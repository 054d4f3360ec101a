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

// Shows the figure of a unit or tower as soon as it is loaded. Belongs on the same object as a Skeleton.
class SpineMenuLoader : public engine::Component {
public:
    bool ShowSpine(const ModelSpawnMapObject& unit);  // False: the unit has no figure, and nothing is shown.
    // Without isShowAfterLoad, the figure waits for ShowSpine.
    void PreloadSpine(const ModelSpawnMapObject& unit, bool isShowAfterLoad);
    void SetScaleAnim(engine::Vec2 scale);  // 0 restores the usual size

private:
    engine::Task<> Load(std::string address, bool isShown);

    std::shared_ptr<const engine::SkeletonData> next;  // preloaded, but not shown yet
    engine::TaskHandle loading;
};

}  // namespace game
