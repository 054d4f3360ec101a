#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Plants trees around its object, in an oval: always the same ones, each at its own place.
class Grove : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<engine::Ref<engine::Object>> plants;  // templates
    engine::Vec2 radius{4, 2};
    int count = 10;
    float apart = 1.2f;  // so far at least
    int seed = 1;
};

}  // namespace game
