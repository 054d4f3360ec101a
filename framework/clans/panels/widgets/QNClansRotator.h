/*
 * A component that keeps its object turning at a constant speed, which the archive can set.
 */
#pragma once

#include "engine/objects/Component.h"

namespace framework {

class QNClansRotator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

private:
    float speed = 270;  // degrees a second
};

}  // namespace framework
