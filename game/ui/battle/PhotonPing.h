#pragma once

#include "engine/objects/Component.h"

namespace game {

// Beside a Text: how long the way to the other player and back takes. Only in battles between two devices.
class PhotonPing : public engine::Component {
public:
    void OnCreate() override;
    void OnStart() override { Start(Follow()); }

private:
    engine::Task<> Follow() const;
};

}  // namespace game
