#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace game {

// In a battle between two devices each object of the map is played by one of them and shown by the other. This takes
// from it what only the one who plays it needs, and in a battle on one device what serves the other one.
class RemoveComponentsIfWebGame : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    bool IsPlayedHere() const;

    std::vector<std::string> components;         // names of classes: only where it is played
    std::vector<std::string> componentsOffline;  // only between two devices
};

}  // namespace game
