#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "game/common/Singleton.h"

namespace game {

// Tells whether the player is still in the tutorial. Battles and menus ask this class; the lessons themselves are in a
// higher library.
class Lessons : public Singleton<Lessons> {
public:
    bool areOn = false;       // whether the game has lessons; false in most tests
    bool areSkipped = false;  // new players skip the tutorial, with the same castle as if they had used the skip button
    bool isPlaying = false;
    // A battle couldn't be set up. The menu tells the player, and doesn't start his first battle by itself.
    bool hasBattleFailed = false;
    // Allows actions that are normally locked during the tutorial, because the lesson asks for them.
    bool ForceDoWhatCant = false;

    static constexpr const char* learned = "is_tutorial_complete";
    // True if the player has finished or skipped the tutorial. AreOver is also true while lessons are switched off.
    static bool AreLearned();
    static void SetLearned();

    bool AreOver() const;
    bool BeginWithBattle() const;

    // Calls onAvailable. While the tutorial forbids the action, tells the player so and calls onFail instead.
    void DoWhenTutorAvailable(const std::function<void()>& onAvailable, const std::function<void()>& onFail = {}) const;

    engine::Event<> onSkip;
    engine::Event<> onMenu;
    engine::Event<> onEnd;
};

}  // namespace game
