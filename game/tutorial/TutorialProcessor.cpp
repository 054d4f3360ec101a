#include "game/tutorial/TutorialProcessor.h"

#include <algorithm>
#include <utility>

#include "framework/core/BackPressFeature.h"
#include "framework/core/QNGC.h"
#include "game/common/P.h"
#include "game/data/CastlesConfig.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Saves.h"
#include "game/map/MapController.h"
#include "game/tutorial/TutorialData.h"

namespace game {

namespace {

using Lesson = engine::Asset<TutorialData>;

Lesson LessonAt(std::size_t index) {
    return std::dynamic_pointer_cast<const TutorialData>(MainGameData::Get().tutorials[index]);
}

// A battle's lesson that is asked for outside a battle is the last part of the one before it, which leads there.
std::pair<Lesson, int> ToPlay(const Lesson& asked) {
    const auto& all = MainGameData::Get().tutorials;
    const auto index = std::ranges::find(all, asked) - all.begin();
    if (asked->tutorialType != TutorialType::Game || !MapController::IsNull() || index < 2 || index == std::ssize(all))
        return {asked, 0};
    const Lesson before = LessonAt(index - 1);
    const int steps = static_cast<int>(before->steps.size());
    if (before->triggerId == "meta_1")
        return {before, steps - 10};
    if (before->triggerId == "meta_2")
        return {before, steps - 6};
    return {before, 0};
}

void ShadeMap(bool isShadowed) {
    if (!MapController::IsNull())
        MapController::Get()->ShowBottomShadow(isShadowed && !TutorialProcessor::TutorialCompleted());
}

}  // namespace

void TutorialProcessor::OnStart() {
    if (auto* backPress = framework::QNGC::Feature<framework::BackPressFeature>())
        backPress->AddListener(this);
    BattleManager::Get().playTutorial.Connect(this, &TutorialProcessor::PlayGameTutorial);
}

void TutorialProcessor::PlayGameTutorial() {
    if (TutorialCompleted())
        return;
    for (std::size_t i = 0; i < MainGameData::Get().tutorials.size(); ++i)
        if (const Lesson lesson = LessonAt(i); lesson->tutorialType == TutorialType::Game && !lesson->IsComplete())
            return PlayTutor(lesson);
}

void TutorialProcessor::PlayTutor(Lesson tutorialData) {
    auto [lesson, start] = ToPlay(tutorialData);
    currentPlayData = lesson;
    Start(Play(std::move(lesson), start));
}

engine::Task<> TutorialProcessor::Play(Lesson tutorialData, int start) {
    // Also a lesson that fails gives the back key free.
    struct Playing {
        bool& isPlaying;
        explicit Playing(bool& isPlaying) : isPlaying(isPlaying) { isPlaying = true; }
        ~Playing() {
            isPlaying = false;
            ShadeMap(false);
        }
    } playing(isPlayTutor);
    co_await tutorialData->InvokeTutorial(start, [this](TutorialStep& step) {
        ShadeMap(step.IsShadowed());
        StepChange.Raise(step);
    });
}

bool TutorialProcessor::TutorialCompleted() { return Saves::Get().GetBoolean("is_tutorial_complete"); }
int TutorialProcessor::BattlesCompleted() { return Saves::Get().GetInt("tutorial_arena_number"); }
int TutorialProcessor::BattlesCount() { return static_cast<int>(P::Get().castlesConfig->Tutorials.size()); }

}  // namespace game
