/*
 * Declares a component that carries a list of class names from the archive and acts on it once, at
 * creation.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace game {

class RemoveComponentWhenAwake : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    std::vector<std::string> components;
};

}  // namespace game
