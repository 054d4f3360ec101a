#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace game {

// Sorts objects into layers, so that the drawing order no longer depends on their parents.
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
