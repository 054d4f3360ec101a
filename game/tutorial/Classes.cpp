#include "game/tutorial/Classes.h"

#include "engine/base/Classes.h"
#include "game/tutorial/ShowsTheWay.h"
#include "game/tutorial/TutorialData.h"
#include "game/tutorial/TutorialGuy.h"
#include "game/tutorial/TutorialGuySkipButton.h"
#include "game/tutorial/TutorialMonoHelper.h"
#include "game/tutorial/TutorialProcessor.h"
#include "game/tutorial/TutorialQuestion.h"
#include "game/tutorial/steps/Finders.h"
#include "game/tutorial/steps/GetScreenChest.h"
#include "game/tutorial/steps/Guide.h"
#include "game/tutorial/steps/Locks.h"
#include "game/tutorial/steps/Skip.h"
#include "game/tutorial/steps/Waits.h"

namespace game {

template <auto work, StepTrait trait, const std::string_view*... params>
static void Add(const char* name) {
    engine::Classes::Get().Add<StepKind<work, trait, params...>, TutorialStep>(name);
}

static void RegisterSteps() {
    using enum StepTrait;
    using namespace steps;
    using P = TutorialParams;

    Add<BlockAllInputStep, None, &P::IsBlock>("BlockAllInputStep");
    Add<BlockAllScrolls, Fast, &P::IsBlock>("BlockAllScrolls");
    Add<BlockAttackBySelect, None, &P::IsBlock>("BlockAttackBySelect");
    Add<BlockBuild, None, &P::IsBlock>("BlockBuild");
    Add<BlockMoveUnitWhenTapWithBuild, None, &P::IsBlock>("BlockMoveUnitWhenTapWithBuild");
    Add<BlockMapInputInArea, None, &P::SizeArea, &P::PositionAreaMapInput, &P::PositionArea, &P::IsBlock,
        &P::PositionAreaOffset>("BlockMapInputInArea");
    Add<LockHighlightPlace, None, &P::IsBlock>("LockHighlightPlace");
    Add<LockScrollMap, None, &P::IsBlock>("LockScrollMap");
    Add<LockSetClickForOne, None, &P::IsBlock>("LockSetClickForOne");
    Add<LockUnitSelect, None, &P::IsBlock, &P::IsNotBlockAllSelectButton>("LockUnitSelect");
    Add<PauseFsmAgents, None, &P::IsPause>("PauseFsmAgents");
    Add<ForceAddAndRemoveUnits, Fast, &P::IsBlock>("ForceAddAndRemoveUnits");

    Add<FindObjectByNameStep, None, &P::Name, &P::IdObject>("FindObjectByNameStep");
    Add<FindButtonByNameStep, None, &P::Name, &P::IdObject, &P::IsChildren>("FindButtonByNameStep");
    Add<FindObjectByTypeStep, None, &P::Name, &P::IdObject>("FindObjectByTypeStep");
    Add<FindCardWithUnitStep, None, &P::IdObject>("FindCardWithUnitStep");
    Add<FindMapObjectBySpawnId, None, &P::SpawnId>("FindMapObjectBySpawnId");
    Add<GetCastlePin, None, &P::IdObject, &P::Name>("GetCastlePin");
    Add<GetSpawnerSlot, None, &P::IdObject>("GetSpawnerSlot");
    Add<GetTownhallParam, None, &P::Name, &P::IdObject>("GetTownhallParam");
    Add<MoveMenuCamera, Fast, &P::Name, &P::IdObject, &P::XPos>("MoveMenuCamera");
    engine::Classes::Get().Add<GetScreenChest, TutorialStep>("GetScreenChest");

    Add<TutorialGuyStep, Shadowed, &P::IsDarker, &P::IsEnableStart, &P::IsEnableEnd, &P::Text, &P::SubText,
        &P::PositionArea, &P::PositionAreaOffset, &P::ArrowRadius, &P::FlipArrow, &P::FlipGuy, &P::IsCreateArrow,
        &P::IsCreateArea, &P::GuyPosition, &P::SpriteArea, &P::ScaleArea, &P::SizeText, &P::GuyScale, &P::SubTextOffset,
        &P::ArrowAngle>("TutorialGuyStep");
    Add<DisableTutorialGuy, None, &P::IsFast>("DisableTutorialGuy");
    Add<BlinkObject, None, &P::IsEnableInput, &P::Name, &P::IsBlink, &P::IsBlinkX100>("BlinkObject");
    Add<ShowHouseStep, None, &P::Name>("ShowHouseStep");
    Add<ScrollCameraTo, None, &P::Position, &P::Name>("ScrollCameraTo");
    Add<DeselectAllGameButtons, None>("DeselectAllGameButtons");
    Add<DeselectAllUnit, None>("DeselectAllUnit");
    Add<SaveCurrentIndex, None, &P::NumberIndex>("SaveCurrentIndex");
    Add<CompleteTutorialStep, None>("CompleteTutorialStep");

    Add<PressAnyKeyStep, Shadowed>("PressAnyKeyStep");
    Add<WaitClickOnNotButton, Shadowed, &P::Name, &P::IsUsePointerDown>("WaitClickOnNotButton");
    Add<ClickOnSpawnerSlot, Shadowed, &P::Name, &P::IsUsePointerDown, &P::CountTap>("ClickOnSpawnerSlot");
    Add<WaitUntilClickButtonStep, Shadowed, &P::Name>("WaitUntilClickButtonStep");
    Add<TapOnMap, Shadowed, &P::IsDoubleTap>("TapOnMap");
    Add<WaitSelectUnitsDoubleTap, None, &P::IsDoubleTap>("WaitSelectUnitsDoubleTap");
    Add<WaitTargetComplete, None, &P::Name>("WaitTargetComplete");
    Add<WaitWhenDestroyAllSquads, None>("WaitWhenDestroyAllSquads");
    Add<WaitWhenObjectInactive, None, &P::IsEnableInput, &P::Name>("WaitWhenObjectInactive");
    Add<WaitTimeStep, None, &P::Time>("WaitTimeStep");
    Add<WaitFrameStep, None>("WaitFrameStep");

    Add<ShowTutorialSkipButton, Fast, &P::Position>("ShowTutorialSkipButton");
    Add<MoveTutorialSkipButton, Fast, &P::Position>("MoveTutorialSkipButton");
    Add<HideTutorialSkipButton, Fast>("HideTutorialSkipButton");
    Add<QuestionSkipTutorStep, None, &P::IsShow>("QuestionSkipTutorStep");
}

void RegisterTutorial() {
    engine::Classes::Get()
        .Add<ShowsTheWay, TutorialGuy, TutorialGuySkipButton, TutorialMonoHelper, TutorialProcessor, TutorialQuestion>()
        .Add<TutorialData, engine::Record>("TutorialData");
    RegisterSteps();
}

}  // namespace game
