#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace game {

// Strips its object of components that a template needs and this copy does not.
class RemoveComponentWhenAwake : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<std::string> components;  // names of classes
};

}  // namespace game
