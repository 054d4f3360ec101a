#pragma once

namespace game {
class TutorialData;
class TutorialStep;

// Steps that find an object and store it under a name for later steps. They only find active objects.
namespace steps {

void FindObjectByNameStep(TutorialStep& step, const TutorialData& lesson);
void FindButtonByNameStep(TutorialStep& step, const TutorialData& lesson);
void FindObjectByTypeStep(TutorialStep& step, const TutorialData& lesson);
void FindCardWithUnitStep(TutorialStep& step, const TutorialData& lesson);
void FindMapObjectBySpawnId(TutorialStep& step, const TutorialData& lesson);
void GetCastlePin(TutorialStep& step, const TutorialData& lesson);
void GetSpawnerSlot(TutorialStep& step, const TutorialData& lesson);
void GetTownhallParam(TutorialStep& step, const TutorialData& lesson);
void MoveMenuCamera(TutorialStep& step, const TutorialData& lesson);  // despite its name, slides a widget to x_pos

}  // namespace steps
}  // namespace game
