#pragma once

#include "engine/objects/Component.h"

namespace game {

// Put it beside a Text: shows the latency of the connection to the match rooms. The text is removed unless the battle
// is between two devices.
class PhotonPing : public engine::Component {
public:
    void OnCreate() override;
    void OnStart() override { Start(Follow()); }

private:
    engine::Task<> Follow() const;
};

}  // namespace game
