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
    // Without isShowAfterLoad, the figure is only loaded, so that ShowSpine can show it at once.
    void PreloadSpine(const ModelSpawnMapObject& unit, bool isShowAfterLoad);
    void SetScaleAnim(engine::Vec2 scale);  // 0 restores the usual size

private:
    engine::Task<> Load(std::string address, bool isShown);

    std::shared_ptr<const engine::SkeletonData> next;  // the figure that was loaded last; keeps it in memory
    engine::TaskHandle loading;
};

}  // namespace game
