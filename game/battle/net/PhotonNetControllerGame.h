#pragma once

#include <cstdint>

#include "engine/objects/Component.h"
#include "engine/rooms/Value.h"

namespace game {

// Lets the other device pause a battle between two devices. All its pauses together are limited, so that nobody is held
// up for long. This version of the game never asks for such a pause itself.
class PhotonNetControllerGame : public engine::Component {
public:
    static constexpr int NetControllerId = 5777;
    static constexpr std::uint8_t PauseGameCode = 240;
    static constexpr double LongestPause = 30;  // seconds, for all pauses of a battle together

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void OnEvent(std::uint8_t code, const engine::Values& data);
    void PauseGame(bool isPause);

    bool isPaused = false;
    double left = LongestPause;
};

}  // namespace game
