#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace game {

// In a battle between two devices, each object of the map is played by one device and shown by the other. This
// component removes the components that its object doesn't need here.
class RemoveComponentsIfWebGame : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    bool IsPlayedHere() const;

    std::vector<std::string> components;         // classes that are needed only where the object is played
    std::vector<std::string> componentsOffline;  // classes that are needed only between two devices
};

}  // namespace game
