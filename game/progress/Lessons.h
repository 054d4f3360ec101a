#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "game/common/Singleton.h"

namespace game {

// Tells whether the player is still in the tutorial. Battles and menus ask this class; the lessons themselves are in a
// higher library.
class Lessons : public Singleton<Lessons> {
public:
    bool areOn = false;       // whether there are lessons at all; the game sets it, and tests usually don't
    bool areSkipped = false;  // new players skip the tutorial, with the same castle as if they had used the skip button
    bool isPlaying = false;   // a lesson is running now
    // The last battle couldn't be set up. The menu tells the player, and doesn't start his first battle again by
    // itself.
    bool hasBattleFailed = false;
    // Allows actions that are normally locked during the tutorial, because the lesson asks for them.
    bool ForceDoWhatCant = false;

    static constexpr const char* learned = "is_tutorial_complete";  // key in the save
    // True if the player has finished or skipped the tutorial, even if lessons are switched off now.
    static bool AreLearned();
    static void SetLearned();

    bool AreOver() const;
    // True if the player hasn't won a battle yet: the game then begins with a battle instead of the menu.
    bool BeginWithBattle() const;

    // Calls onAvailable if the tutorial is over. Otherwise it calls onFail and tells the player to finish the tutorial
    // first.
    void DoWhenTutorAvailable(const std::function<void()>& onAvailable, const std::function<void()>& onFail = {}) const;

    engine::Event<> onSkip;  // skips the tutorial before the menu is shown
    engine::Event<> onMenu;  // raised when the menu is open and a lesson can begin
    engine::Event<> onEnd;   // raised when the tutorial is finished or skipped
};

}  // namespace game
