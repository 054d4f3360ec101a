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

// The scene of a battle, from its loading to its result. The pause button, the back key and leaving the game pause it.
class GameScene : public engine::Component, public framework::IBackPressListener {
public:
    static constexpr const char* Name = "GameScene";
    static constexpr double PlayerLeaveDelay = 5;  // seconds: until then nobody has lost by leaving

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    static std::int64_t LongestAbsence();  // seconds: a battle against the computer waits for so long

    void PauseGame();  // no lesson
    void UnpauseGame();
    bool OnBackPress() override;

private:
    engine::Task<> Open();
    void Initialize();
    engine::Task<> CraftGold();  // the castle's own income
    engine::Task<> SaveNowAndThen();
    void OnPause(bool isPaused);

    // Between two devices: whoever leaves loses, except that nobody does in the first seconds.
    void WatchOthers();
    bool HasBegun() const;
    void OnPlayerLeftRoom();
    void OnDisconnected();
    void EndNetGame(GameOverState gameOverState, GameOverStatus gameOverStatus, const std::string& text,
                    float untilRead);

    engine::Ref<engine::Button> pause;
    std::int64_t lastPauseTime = 0;  // seconds of the trusted clock
    std::uint64_t lastPauseFrame = 0;
    engine::Referable question;                 // holds the battle while one lies over it
    bool wasAsked = false, stoodStill = false;  // in the frame before
    double bothThere = -1;                      // since when, in real time: the trusted clock may leap meanwhile
};

}  // namespace game
