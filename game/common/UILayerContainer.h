#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace game {

// Sorts objects into layers when it wakes: what is drawn over what then no longer depends on where they stood.
class UILayerContainer : public engine::Component {
public:
    struct Layer {
        int id = 0;  // its place among the container's children
        std::vector<engine::Ref<engine::Object>> objects;

        void Describe(engine::Archive& archive);
    };

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<Layer> layers;
};

}  // namespace game
