#pragma once

#include <cstdint>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "framework/core/IBackPressListener.h"

namespace engine {
class Button;
}

namespace game {

enum class GameOverState;
enum class GameOverStatus;

class GameScene : public engine::Component, public framework::IBackPressListener {
public:
    static constexpr const char* Name = "GameScene";
    // If a player leaves within this many seconds after both have arrived, the battle is a tie.
    static constexpr double PlayerLeaveDelay = 5;

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    // How many seconds a battle against the computer waits for a player who has switched to another app.
    static std::int64_t LongestAbsence();

    void PauseGame();
    void UnpauseGame();
    bool OnBackPress() override;

private:
    engine::Task<> Open();
    void Initialize();
    engine::Task<> CraftGold();
    engine::Task<> SaveNowAndThen();
    void OnPause(bool isPaused);

    // Ends a battle between two devices when one of them leaves. That device loses, except in the first seconds.
    void WatchOthers();
    bool HasBegun() const;
    void OnPlayerLeftRoom();
    void OnDisconnected();
    void EndNetGame(GameOverState gameOverState, GameOverStatus gameOverStatus, const std::string& text,
                    float untilRead);

    engine::Ref<engine::Button> pause;
    std::int64_t lastPauseTime = 0;  // by the trusted clock
    std::uint64_t lastPauseFrame = 0;
    engine::Referable question;
    // Whether an alert was open, and whether time stood still, in the previous frame.
    bool wasAsked = false, stoodStill = false;
    // The real time at which both players were there; negative: not yet. The trusted clock isn't used, because it may
    // jump.
    double bothThere = -1;
};

}  // namespace game
