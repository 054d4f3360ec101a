#pragma once

#include "engine/base/Event.h"
#include "framework/core/IBackPressListener.h"
#include "game/common/MonoSingleton.h"

namespace game {
class TutorialData;
class TutorialStep;
enum class TutorialType;

// Teaches a new player, lesson by lesson. Lives as long as the run.
class TutorialProcessor : public MonoSingleton<TutorialProcessor>, public framework::IBackPressListener {
public:
    void OnStart() override;
    bool OnBackPress() override { return isPlayTutor; }  // nobody leaves in the middle of a sentence

    void PlayTutor(engine::Asset<TutorialData> tutorialData);  // goes on where the player stopped
    bool IsPlayTutor() const { return isPlayTutor; }
    const TutorialData* CurrentPlayData() const { return currentPlayData.get(); }  // none before the first

    static bool TutorialCompleted();
    static int BattlesCompleted();  // of the lessons' battles, those that were won
    static int BattlesCount();

    engine::Event<TutorialStep&> StepChange;  // it begins

private:
    engine::Task<> Play(engine::Asset<TutorialData> tutorialData, int start);
    void PlayGameTutorial();

    engine::Asset<TutorialData> currentPlayData;
    bool isPlayTutor = false;
};

}  // namespace game
