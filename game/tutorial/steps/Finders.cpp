#include "game/tutorial/steps/Finders.h"

#include <string>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Scenes.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/tutorial/TutorialProcessor.h"
#include "game/tutorial/steps/Common.h"
#include "game/ui/battle/panel/SpawnerSlot.h"
#include "game/ui/meta/houses/UpgradeParamTownhall.h"
#include "game/ui/meta/houses/cards/CardDeckUnit.h"
#include "game/ui/meta/map/MetaCastleButton.h"
#include "game/units/MapObject.h"

namespace game::steps {

namespace {

using engine::Scenes;

int Id(const Step& step) { return step.FindParamByName(TutorialParams::IdObject).valueInt; }

void Keep(Step& step, Object& found) {
    const std::string& id = step.FindParamByName(TutorialParams::IdObject).value;
    step.SetCustomObject(id.empty() ? Name(step) : id, &found);
}

void NeedsName(const Step& step, const Lesson& lesson) {
    if (!step.Says(TutorialParams::Name) && !step.Says(TutorialParams::IdObject))
        Step::ThrowException("param Name is null", lesson);
}

Object& Find(const Step& step, const Lesson& lesson) {
    NeedsName(step, lesson);
    Object* found = Scenes::Get().FindObject(Name(step));
    if (!found)
        Step::ThrowException("Not find object with name \"" + Name(step) + '"', lesson);
    return *found;
}

}  // namespace

void FindObjectByNameStep(Step& step, const Lesson& lesson) { Keep(step, Find(step, lesson)); }

void FindButtonByNameStep(Step& step, const Lesson& lesson) {
    const Object& found = Find(step, lesson);
    const auto buttons = found.GetBelow<engine::Button>();
    const bool isChild = step.FindParamByName(TutorialParams::IsChildren).valueBool;
    const engine::Button* button = !isChild ? found.Get<engine::Button>() : buttons.empty() ? nullptr : buttons.front();
    if (!button)
        Step::ThrowException("Not added component \"Button\" on game object \"" + found.name + '"', lesson);
    Keep(step, *button->Owner());
}

void FindObjectByTypeStep(Step& step, const Lesson& lesson) {
    NeedsName(step, lesson);
    const engine::Component* found = Scenes::Get().FindClass(Name(step));
    if (!found)
        Step::ThrowException("param with name not found \"" + Name(step) + '"', lesson);
    Keep(step, *found->Owner());
}

void FindCardWithUnitStep(Step& step, const Lesson&) {
    for (CardDeckUnit* card : Scenes::Get().FindAll<CardDeckUnit>())
        if (card->Unit() && card->Unit()->idObject == Id(step)) {
            card->IsBlockDrag = true;
            TutorialProcessor::Get()->UndoInTheEnd([card = Ref(card)] {
                if (card)
                    card->IsBlockDrag = false;
            });
            step.SetCustomObject(std::to_string(Id(step)), card->Owner());
        }
}

void FindMapObjectBySpawnId(Step& step, const Lesson& lesson) {
    const int id = step.FindParamByName(TutorialParams::SpawnId).valueInt;
    for (const MapObject* object : Scenes::Get().FindAll<MapObject>())
        if (object->spawnId == id)
            return step.SetCustomObject(std::to_string(id), object->Owner());
    Step::ThrowException("Not find map object with spawn id " + std::to_string(id), lesson);
}

void GetCastlePin(Step& step, const Lesson&) {
    for (const MetaCastleButton* pin : Scenes::Get().FindAll<MetaCastleButton>())
        if (pin->IdCastle == Id(step))
            step.SetCustomObject(Name(step), pin->Owner());
}

void GetSpawnerSlot(Step& step, const Lesson& lesson) {
    const std::string id = std::to_string(Id(step));
    for (const SpawnerSlot* card : Scenes::Get().FindAll<SpawnerSlot>())
        if (card->ModelData && card->ModelData->idObject == Id(step))
            return step.SetCustomObject(id, card->Owner());
    Step::ThrowException("Not find spawner slot with id " + id, lesson);
}

void GetTownhallParam(Step& step, const Lesson& lesson) {
    const auto param = engine::EnumNames::Of<UpgradableParam>().ValueOf(Name(step));
    if (!param)
        return;
    for (const UpgradeParamTownhall* row : Scenes::Get().FindAll<UpgradeParamTownhall>())
        if (static_cast<int>(row->Param()) == *param)
            return step.SetCustomObject(step.FindParamByName(TutorialParams::IdObject).value, row->UpgradeButton());
    Step::ThrowException("Not find townhall param with name \"" + Name(step) + '"', lesson);
}

void MoveMenuCamera(Step& step, const Lesson&) {
    constexpr float slides = 0.3f;
    Object* found = Scenes::Get().FindObject(Name(step));
    if (!found)
        return;  // the object may not exist when the lesson is continued after a restart
    if (auto* rect = found->Get<engine::UiRect>())
        engine::Animate(rect, &engine::UiRect::position, {step.FindParamByName(TutorialParams::XPos).valueFloat, 0},
                        slides)
            .With(engine::Ease::Linear);
    Keep(step, *found);
}

}  // namespace game::steps
