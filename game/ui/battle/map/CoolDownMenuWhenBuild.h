#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
}

namespace game {
class PlaceForBuildWorker;

// The ring over a building site that shows how much of the work is done.
class CoolDownMenuWhenBuild : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    engine::Ref<game::PlaceForBuildWorker> PlaceForBuildWorker;

private:
    engine::Ref<engine::Image> fillProgress;
};

}  // namespace game
