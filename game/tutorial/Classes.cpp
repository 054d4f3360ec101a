#include "game/tutorial/Classes.h"

#include "engine/base/Classes.h"
#include "game/tutorial/ShowsTheWay.h"
#include "game/tutorial/TutorialData.h"
#include "game/tutorial/TutorialGuy.h"
#include "game/tutorial/TutorialGuySkipButton.h"
#include "game/tutorial/TutorialMonoHelper.h"
#include "game/tutorial/TutorialProcessor.h"
#include "game/tutorial/steps/Finders.h"
#include "game/tutorial/steps/GetScreenChest.h"
#include "game/tutorial/steps/Guide.h"
#include "game/tutorial/steps/Locks.h"
#include "game/tutorial/steps/Skip.h"
#include "game/tutorial/steps/Waits.h"

namespace game {

template <auto work, StepTrait trait = StepTrait::None>
static void Add(const char* name) {
    engine::Classes::Get().Add<StepKind<work, trait>, TutorialStep>(name);
}

static void RegisterSteps() {
    using enum StepTrait;
    using namespace steps;

    Add<BlockAllInputStep>("BlockAllInputStep");
    Add<BlockAllScrolls, Fast>("BlockAllScrolls");
    Add<BlockAttackBySelect>("BlockAttackBySelect");
    Add<BlockBuild>("BlockBuild");
    Add<BlockMoveUnitWhenTapWithBuild>("BlockMoveUnitWhenTapWithBuild");
    Add<BlockMapInputInArea>("BlockMapInputInArea");
    Add<LockHighlightPlace>("LockHighlightPlace");
    Add<LockScrollMap>("LockScrollMap");
    Add<LockSetClickForOne>("LockSetClickForOne");
    Add<LockUnitSelect>("LockUnitSelect");
    Add<PauseFsmAgents>("PauseFsmAgents");
    Add<ForceAddAndRemoveUnits, Fast>("ForceAddAndRemoveUnits");

    Add<FindObjectByNameStep>("FindObjectByNameStep");
    Add<FindButtonByNameStep>("FindButtonByNameStep");
    Add<FindObjectByTypeStep>("FindObjectByTypeStep");
    Add<FindCardWithUnitStep>("FindCardWithUnitStep");
    Add<FindMapObjectBySpawnId>("FindMapObjectBySpawnId");
    Add<GetCastlePin>("GetCastlePin");
    Add<GetSpawnerSlot>("GetSpawnerSlot");
    Add<GetTownhallParam>("GetTownhallParam");
    Add<MoveMenuCamera, Fast>("MoveMenuCamera");
    engine::Classes::Get().Add<GetScreenChest, TutorialStep>("GetScreenChest");

    Add<TutorialGuyStep, Shadowed>("TutorialGuyStep");
    Add<DisableTutorialGuy>("DisableTutorialGuy");
    Add<BlinkObject>("BlinkObject");
    Add<ShowHouseStep>("ShowHouseStep");
    Add<ScrollCameraTo>("ScrollCameraTo");
    Add<DeselectAllGameButtons>("DeselectAllGameButtons");
    Add<DeselectAllUnit>("DeselectAllUnit");
    Add<SaveCurrentIndex>("SaveCurrentIndex");
    Add<CompleteTutorialStep>("CompleteTutorialStep");

    Add<PressAnyKeyStep, Shadowed>("PressAnyKeyStep");
    Add<WaitClickOnNotButton, Shadowed>("WaitClickOnNotButton");
    Add<ClickOnSpawnerSlot, Shadowed>("ClickOnSpawnerSlot");
    Add<WaitUntilClickButtonStep, Shadowed>("WaitUntilClickButtonStep");
    Add<TapOnMap, Shadowed>("TapOnMap");
    Add<WaitSelectUnitsDoubleTap>("WaitSelectUnitsDoubleTap");
    Add<WaitTargetComplete>("WaitTargetComplete");
    Add<WaitWhenDestroyAllSquads>("WaitWhenDestroyAllSquads");
    Add<WaitWhenObjectInactive>("WaitWhenObjectInactive");
    Add<WaitTimeStep>("WaitTimeStep");
    Add<WaitFrameStep>("WaitFrameStep");

    Add<ShowTutorialSkipButton, Fast>("ShowTutorialSkipButton");
    Add<MoveTutorialSkipButton, Fast>("MoveTutorialSkipButton");
    Add<HideTutorialSkipButton, Fast>("HideTutorialSkipButton");
    Add<QuestionSkipTutorStep>("QuestionSkipTutorStep");
}

void RegisterTutorial() {
    engine::Classes::Get()
        .Add<ShowsTheWay>("ShowsTheWay")
        .Add<TutorialData, engine::Record>("TutorialData")
        .Add<TutorialGuy>("TutorialGuy")
        .Add<TutorialGuySkipButton>("TutorialGuySkipButton")
        .Add<TutorialMonoHelper>("TutorialMonoHelper")
        .Add<TutorialProcessor>("TutorialProcessor");
    RegisterSteps();
}

}  // namespace game
