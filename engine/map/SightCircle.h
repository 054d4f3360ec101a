#pragma once

#include "engine/objects/Component.h"

namespace engine {

// What somebody sees around himself, for the SightGrid of his layer.
class SightCircle : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    float radius = 5;  // times the object's scale
};

}  // namespace engine
