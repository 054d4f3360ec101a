#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace game {

// Removes the components of these classes from its object when it is created.
class RemoveComponentWhenAwake : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<std::string> components;
};

}  // namespace game
