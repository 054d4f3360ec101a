#include "game/tutorial/Classes.h"

#include "engine/base/AddAs.h"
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

template <auto work>
static std::string_view NameOf() {
    const std::string_view text = __PRETTY_FUNCTION__;  // "... [work = &game::steps::TapOnMap]"
    const std::size_t begin = text.rfind(':') + 1;
    return text.substr(begin, text.size() - 1 - begin);
}

// Lessons call a step by the name of the function that does its work.
template <auto work, StepTrait trait, const std::string_view*... params>
static void Add() {
    engine::Classes::Get().Add<StepKind<work, trait, params...>, TutorialStep>(NameOf<work>());
}

static void RegisterSteps() {
    using enum StepTrait;
    using namespace steps;
    using P = TutorialParams;

    Add<BlockAllInputStep, None, &P::IsBlock>();
    Add<BlockAllScrolls, Fast, &P::IsBlock>();
    Add<BlockAttackBySelect, None, &P::IsBlock>();
    Add<BlockBuild, None, &P::IsBlock>();
    Add<BlockMoveUnitWhenTapWithBuild, None, &P::IsBlock>();
    Add<BlockMapInputInArea, None, &P::SizeArea, &P::PositionAreaMapInput, &P::PositionArea, &P::IsBlock,
        &P::PositionAreaOffset>();
    Add<LockHighlightPlace, None, &P::IsBlock>();
    Add<LockScrollMap, None, &P::IsBlock>();
    Add<LockSetClickForOne, None, &P::IsBlock>();
    Add<LockUnitSelect, None, &P::IsBlock, &P::IsNotBlockAllSelectButton>();
    Add<PauseFsmAgents, None, &P::IsPause>();
    Add<ForceAddAndRemoveUnits, Fast, &P::IsBlock>();

    Add<FindObjectByNameStep, None, &P::Name, &P::IdObject>();
    Add<FindButtonByNameStep, None, &P::Name, &P::IdObject, &P::IsChildren>();
    Add<FindObjectByTypeStep, None, &P::Name, &P::IdObject>();
    Add<FindCardWithUnitStep, None, &P::IdObject>();
    Add<FindMapObjectBySpawnId, None, &P::SpawnId>();
    Add<GetCastlePin, None, &P::IdObject, &P::Name>();
    Add<GetSpawnerSlot, None, &P::IdObject>();
    Add<GetTownhallParam, None, &P::Name, &P::IdObject>();
    Add<MoveMenuCamera, Fast, &P::Name, &P::IdObject, &P::XPos>();
    engine::AddAs<TutorialStep, GetScreenChest>();

    Add<TutorialGuyStep, Shadowed, &P::IsDarker, &P::IsEnableStart, &P::IsEnableEnd, &P::Text, &P::SubText,
        &P::PositionArea, &P::PositionAreaOffset, &P::ArrowRadius, &P::FlipArrow, &P::FlipGuy, &P::IsCreateArrow,
        &P::IsCreateArea, &P::GuyPosition, &P::SpriteArea, &P::ScaleArea, &P::SizeText, &P::GuyScale, &P::SubTextOffset,
        &P::ArrowAngle>();
    Add<DisableTutorialGuy, None, &P::IsFast>();
    Add<BlinkObject, None, &P::IsEnableInput, &P::Name, &P::IsBlink, &P::IsBlinkX100>();
    Add<ShowHouseStep, None, &P::Name>();
    Add<ScrollCameraTo, None, &P::Position, &P::Name>();
    Add<DeselectAllGameButtons, None>();
    Add<DeselectAllUnit, None>();
    Add<SaveCurrentIndex, None, &P::NumberIndex>();
    Add<CompleteTutorialStep, None>();

    Add<PressAnyKeyStep, Shadowed>();
    Add<WaitClickOnNotButton, Shadowed, &P::Name, &P::IsUsePointerDown>();
    Add<ClickOnSpawnerSlot, Shadowed, &P::Name, &P::IsUsePointerDown, &P::CountTap>();
    Add<WaitUntilClickButtonStep, Shadowed, &P::Name>();
    Add<TapOnMap, Shadowed, &P::IsDoubleTap>();
    Add<WaitSelectUnitsDoubleTap, None, &P::IsDoubleTap>();
    Add<WaitTargetComplete, None, &P::Name>();
    Add<WaitWhenDestroyAllSquads, None>();
    Add<WaitWhenObjectInactive, None, &P::IsEnableInput, &P::Name>();
    Add<WaitTimeStep, None, &P::Time>();
    Add<WaitFrameStep, None>();

    Add<ShowTutorialSkipButton, Fast, &P::Position>();
    Add<MoveTutorialSkipButton, Fast, &P::Position>();
    Add<HideTutorialSkipButton, Fast>();
    Add<QuestionSkipTutorStep, None, &P::IsShow>();
}

void RegisterTutorial() {
    engine::Classes::Get()
        .Add<ShowsTheWay, TutorialGuy, TutorialGuySkipButton, TutorialMonoHelper, TutorialProcessor,
             TutorialQuestion>();
    engine::AddAs<engine::Record, TutorialData>();
    RegisterSteps();
}

}  // namespace game
