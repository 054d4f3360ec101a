#include "game/progress/Progress.h"

#include <algorithm>

#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/progress/Campaign.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"

namespace game::Progress {

namespace {

constexpr const char* lessonsWon = "tutorial_arena_number";

int NumberOf(const BattleDefinition& lesson) {  // the first is 1; 0 if this battle no longer exists
    const std::vector<MetaCastle>& lessons = P::Get().castlesConfig->Tutorials;
    const auto found = std::ranges::find(lessons, lesson.CastleConfig.Id, &MetaCastle::Id);
    return found == lessons.end() ? 0 : static_cast<int>(found - lessons.begin()) + 1;
}

}  // namespace

void Win(const BattleDefinition& battle) {
    Saves& saves = Saves::Get();
    if (battle.GameMode == GameMode::Tutorial) {
        saves.PutInt(lessonsWon, std::max(saves.GetInt(lessonsWon), NumberOf(battle)));
        if (!Lessons::Get().areOn && saves.HasAllLessons())  // if lessons are on, one more follows in the castle
            Lessons::SetLearned();
    } else if (battle.GameMode == GameMode::Map)
        Campaign::SetComplete(static_cast<int>(battle.CastleConfig.Id));
}

bool BringsProgress(const BattleDefinition& battle) {
    if (battle.GameMode == GameMode::Tutorial)
        return NumberOf(battle) == Saves::Get().GetInt(lessonsWon) + 1;
    return battle.GameMode != GameMode::Map || !Campaign::IsComplete(static_cast<int>(battle.CastleConfig.Id));
}

std::shared_ptr<BattleSettings> NextLesson() {
    const Saves& saves = Saves::Get();
    const auto lesson = static_cast<std::size_t>(std::max(0, saves.GetInt(lessonsWon)));
    if (lesson >= P::Get().castlesConfig->Tutorials.size() || Lessons::AreLearned())
        return nullptr;
    return BattleSettings::OfTutorial(lesson);
}

}  // namespace game::Progress
