#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace game {

// Moves objects into layers when it is created, so that the drawing order no longer depends on their original parents.
class UILayerContainer : public engine::Component {
public:
    struct Layer {
        int id = 0;
        std::vector<engine::Ref<engine::Object>> objects;

        void Describe(engine::Archive& archive);
    };

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<Layer> layers;
};

}  // namespace game
