#include "game/flow/Lessons.h"

#include "engine/translations/TextTable.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/QNGC.h"
#include "game/flow/Saves.h"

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
    if (auto* notifications = framework::QNGC::Feature<framework::NotificationsFeature>())
        notifications->ShowNotification({framework::NotificationType::Information,
                                         engine::TextTable::Get().Find("META_ALERTS_FIRST_COMPLETE_TUTORIAL")});
}

}  // namespace game
