#include "game/progress/Lessons.h"

#include "framework/alerts/toasts/ShowToast.h"
#include "game/progress/Saves.h"

namespace game {

bool Lessons::AreLearned() { return Saves::Get().GetBoolean(learned); }
void Lessons::SetLearned() { Saves::Get().PutBoolean(learned, true); }

bool Lessons::AreOver() const { return !areOn || AreLearned(); }

bool Lessons::BeginWithBattle() const { return !AreOver() && Saves::Get().GetInt("tutorial_arena_number") == 0; }

void Lessons::DoWhenTutorAvailable(const std::function<void()>& onAvailable,
                                   const std::function<void()>& onFail) const {
    if (AreOver() || ForceDoWhatCant) {
        if (onAvailable)
            onAvailable();
        return;
    }
    if (onFail)
        onFail();
    framework::ShowToast(framework::NotificationType::Information, "META_ALERTS_FIRST_COMPLETE_TUTORIAL");
}

}  // namespace game
