#include "game/tutorial/TutorialStep.h"

#include <algorithm>
#include <utility>

#include "engine/base/Classes.h"
#include "engine/base/Singles.h"
#include "engine/objects/Object.h"
#include "game/tutorial/ExceptionTutorial.h"
#include "game/tutorial/TutorialData.h"

namespace game {

namespace {

struct StepsOfThisRun {
    std::map<std::string, std::unique_ptr<TutorialStep>> byName;
};

}  // namespace

TutorialStep* TutorialStep::Find(const std::string& name) {
    std::unique_ptr<TutorialStep>& step = engine::Singles::Now().Of<StepsOfThisRun>().byName[name];
    if (!step)
        step = engine::Classes::Get().Make<TutorialStep>(name);
    return step.get();
}

const TutorParam& TutorialStep::FindParamByName(std::string_view name) const {
    static const TutorParam none;
    const auto found = std::ranges::find(Params, name, &TutorParam::name);
    return found != Params.end() ? *found : none;
}

bool TutorialStep::Says(std::string_view name) const { return std::ranges::count(Params, name, &TutorParam::name) > 0; }

void TutorialStep::SetCustomObject(const std::string& name, engine::Ref<engine::Object> object) {
    (*Objects)[name] = std::move(object);
}

engine::Ref<engine::Object> TutorialStep::GetCustomObject(const std::string& name) const {
    const auto found = Objects->find(name);
    return found != Objects->end() ? found->second : nullptr;
}

bool TutorialStep::HasGone(const std::string& name) const {
    const auto found = Objects->find(name);
    return found != Objects->end() && !found->second;
}

void TutorialStep::ThrowException(const std::string& message, const TutorialData& tutorialData) {
    throw ExceptionTutorial(message, tutorialData.CurrentIndexStep() + 1, tutorialData.name);
}

}  // namespace game
