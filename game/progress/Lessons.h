#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "game/common/Singleton.h"

namespace game {

// Is this player still being taught? Battles and menus ask here; the lessons themselves stand above them.
class Lessons : public Singleton<Lessons> {
public:
    bool areOn = false;       // the game switches them on. Without them a new player is left alone, as tests want it
    bool areSkipped = false;  // a new player knows the game already, and finds his castle as who skips them leaves it
    bool isPlaying = false;   // one is taught at this moment
    bool hasBattleFailed = false;  // the last one could not even be set up
    bool ForceDoWhatCant = false;  // although he is: the lesson itself leads him there

    static constexpr const char* learned = "is_tutorial_complete";  // in his save
    static bool AreLearned();  // he has been through all of them, whether they are on now or not
    static void SetLearned();

    bool AreOver() const;
    bool BeginWithBattle() const;  // he has not won one yet: the menu would only keep him from it

    // For what a player can do in his castle once he knows the game. Until then he is told so.
    void DoWhenTutorAvailable(const std::function<void()>& onAvailable, const std::function<void()>& onFail = {}) const;

    engine::Event<> onSkip;  // before he sees the menu
    engine::Event<> onMenu;  // it is open: now a lesson may begin
    engine::Event<> onEnd;   // of all of them, learned or skipped
};

}  // namespace game
