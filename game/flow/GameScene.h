#pragma once

#include <cstdint>

#include "engine/objects/Component.h"

namespace game {

enum class GameOverState;
enum class GameOverStatus;

// The scene of a battle, from its loading to its result.
class GameScene : public engine::Component {
public:
    static constexpr const char* Name = "GameScene";

    void OnStart() override;

private:
    engine::Task<> Open();
    void Initialize();

    // Between two devices: whoever leaves loses, except that nobody does in the first seconds.
    void WatchOthers();
    void OnPlayerLeftRoom();
    void OnDisconnected();
    void OnPause(bool isPaused);
    void EndNetGame(GameOverState gameOverState, GameOverStatus gameOverStatus, const char* text, float delay);

    std::int64_t playerLeaveCountdown = 0;  // trusted time when it began
    bool isOver = false;
};

}  // namespace game
