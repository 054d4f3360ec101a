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

// Teaches a new player, one lesson at a time. Lives as long as the run. However a lesson ends, the game's time runs on
// then, and everything can be touched.
class TutorialProcessor : public MonoSingleton<TutorialProcessor>, public framework::IBackPressListener {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    bool OnBackPress() override { return IsPlayTutor(); }  // nobody leaves in the middle of a sentence

    void PlayTutor(engine::Asset<TutorialData> tutorialData);  // goes on where the player stopped
    void StopTutorial();                                       // and nothing more is taught in this scene
    void RemoveResources() const;                              // what the scene keeps for lessons
    bool IsPlayTutor() const { return Lessons::Get().isPlaying; }
    const TutorialData* CurrentPlayData() const { return currentPlayData.get(); }  // none before the first

    // The player knows the game now, or says so: then his castle is put in order for him.
    void CompleteTutorial(bool skip);
    static bool TutorialCompleted();
    static int BattlesCompleted();  // of the lessons' battles, those that were won
    static int BattlesCount();
    static std::int64_t TimeTutorialComplete();  // by the trusted clock; 0: not yet

    // What a lesson shows. The game stands still meanwhile.
    void ShowArea(const TutorialBuilder& builder);
    void DisableTutorialArea(bool isEffectDisable);  // true: what can be touched is as the builder wants it afterwards

    // What can be touched in this scene.
    void EnableAllInput(bool isEnable) const;
    void BlockInputExcept(engine::Object& tr);  // everything but this, with all that is in it
    void UnBlockInputExcept(engine::Object& tr);
    void AddTouchScrollRect(engine::ScrollView& scroll);  // switched on again in the end
    void UndoInTheEnd(std::function<void()> undo);        // what a lesson has changed, however it ends

    static std::string GetTranslateSting(const std::string& text, bool isSendAnalytic);  // "t:KEY", or a finished text

    engine::Event<TutorialStep&> StepChange;  // it begins
    engine::Event<> EndTutorial;              // once in a player's life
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

    engine::Ref<engine::Object> area, arrow, subText;  // what those on the screen are copies of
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
