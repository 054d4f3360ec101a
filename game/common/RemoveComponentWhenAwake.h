#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace game {

// Removes components from its object that the template needs but this copy doesn't.
class RemoveComponentWhenAwake : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<std::string> components;
};

}  // namespace game
