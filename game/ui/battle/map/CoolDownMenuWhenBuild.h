#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
}

namespace game {
class PlaceForBuildWorker;

// The ring over a place where a worker builds: how far he is.
class CoolDownMenuWhenBuild : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    engine::Ref<game::PlaceForBuildWorker> PlaceForBuildWorker;

private:
    engine::Ref<engine::Image> fillProgress;
};

}  // namespace game
