#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "framework/core/IBackPressListener.h"
#include "game/common/MonoSingleton.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "game/progress/Lessons.h"

namespace engine {
class ScrollView;
}

namespace game {
class IGameMessage;
class TutorialData;
class TutorialGuy;
class TutorialStep;
struct TutorialBuilder;
enum class TutorialType;

// Runs the tutorial's lessons, one at a time. However a lesson ends, the game's clock runs again afterwards and
// everything can be touched.
class TutorialProcessor : public MonoSingleton<TutorialProcessor>, public framework::IBackPressListener {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    bool OnBackPress() override { return IsPlayTutor(); }  // the back button does nothing during a lesson

    void PlayTutor(engine::Asset<TutorialData> tutorialData);
    void StopTutorial();
    void RemoveResources() const;
    bool IsPlayTutor() const { return Lessons::Get().isPlaying; }
    // The running lesson, or the last one if none is running; null before the first.
    const TutorialData* CurrentPlayData() const { return currentPlayData.get(); }

    // Ends the whole tutorial. If the player skips lessons, the actions in SkipActions.h bring his castle to the state
    // after them.
    void CompleteTutorial(bool skip);
    static bool TutorialCompleted();
    static int BattlesCompleted();  // the number of tutorial battles that the player has won or skipped
    static int BattlesCount();
    static std::int64_t TimeTutorialComplete();  // seconds of play until the tutorial ended; 0 before that

    // Shows the guide, arrow and light of a lesson. The game is paused meanwhile.
    void ShowArea(const TutorialBuilder& builder);
    // Removes the guide, arrow and light. isEffectDisable: from then on, TutorialBuilder::isInputEnabledEnd says
    // whether the player can touch the scene.
    void DisableTutorialArea(bool isEffectDisable);

    void EnableAllInput(bool isEnable) const;
    void BlockInputExcept(engine::Object& tr);
    void UnBlockInputExcept(engine::Object& tr);
    void AddTouchScrollRect(engine::ScrollView& scroll);
    void UndoInTheEnd(std::function<void()> undo);

    // Translates "t:KEY"; other texts remain as they are.
    static std::string GetTranslateSting(const std::string& text, bool isSendAnalytic);

    engine::Event<TutorialStep&> StepChange;
    engine::Event<> EndTutorial;  // raised when the player ends or skips the tutorial for the first time
    engine::Event<> onStopPlay;

private:
    void ComeBeforeWindows();
    engine::Task<> Play(engine::Asset<TutorialData> tutorialData, int start);
    void PlayGameTutorial();
    void PlayMenuTutorial();
    void OnGameOver(const IGameMessage&) { EndRun(); }
    void EndRun();
    void Release();
    void RunSkipActions() const;

    engine::Ref<engine::Object> area, arrow, subText;
    engine::Ref<TutorialGuy> tutorGuy, flippedGuy;
    ObjectNameSerialize castle, peasant;
    std::vector<ObjectNameSerialize> unitsAddToDeck, towersAddToDeck;

    engine::Asset<TutorialData> currentPlayData;
    engine::TaskHandle run;
    std::vector<engine::Ref<engine::Object>> shown;
    engine::Ref<engine::Object> underObject, lastBlockInput;
    bool isInputEnabledEnd = true;
    std::vector<engine::Ref<engine::ScrollView>> touchScrolls;
    std::vector<std::function<void()>> changes;
};

}  // namespace game
