#pragma once

namespace game {
class TutorialData;
class TutorialStep;

// Steps that lock or unlock something for the player. A lock stays until another step or the end of the lesson removes
// it.
namespace steps {

void BlockAllInputStep(TutorialStep& step, const TutorialData& lesson);
void BlockAllScrolls(TutorialStep& step, const TutorialData& lesson);
void BlockAttackBySelect(TutorialStep& step, const TutorialData& lesson);
void BlockBuild(TutorialStep& step, const TutorialData& lesson);
void BlockMoveUnitWhenTapWithBuild(TutorialStep& step, const TutorialData& lesson);
void BlockMapInputInArea(TutorialStep& step, const TutorialData& lesson);

void LockHighlightPlace(TutorialStep& step, const TutorialData& lesson);
void LockScrollMap(TutorialStep& step, const TutorialData& lesson);
void LockSetClickForOne(TutorialStep& step, const TutorialData& lesson);
void LockUnitSelect(TutorialStep& step, const TutorialData& lesson);
void PauseFsmAgents(TutorialStep& step, const TutorialData& lesson);
void ForceAddAndRemoveUnits(TutorialStep& step, const TutorialData& lesson);

}  // namespace steps
}  // namespace game
