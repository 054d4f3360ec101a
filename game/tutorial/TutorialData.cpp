#include "game/tutorial/TutorialData.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Classes.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "game/progress/Saves.h"
#include "game/tutorial/TutorialGuySkipButton.h"

namespace game {

struct TutorialData::Place {
    void Describe(engine::Archive& archive) {
        engine::Json told;
        archive.Tree(told);
        if (told.is_null())
            return;
        if (!told.is_object() || !told.contains("step") || !told["step"].is_string())
            archive.Fail("expected a step, such as {\"step\": \"TapOnMap\", \"count_tap\": 2}");
        const std::string kind = told["step"];
        step = TutorialStep::Find(kind);
        if (!step)
            archive.Fail("there is no step \"" + kind + '"');
        const std::vector<std::string_view> known = step->RequireParam();
        for (const auto& [name, value] : told.items()) {
            if (name == "step")
                continue;
            if (name == "mark" && value.is_string()) {
                mark = value;
                continue;
            }
            if (!std::ranges::count(known, name))
                archive.Fail(kind + " does not know \"" + name + "\", but " +
                             (known.empty() ? "nothing" : engine::Listed(known)));
            try {
                params.push_back(TutorParam::Read(name, value));
            } catch (const std::exception& error) {
                archive.Fail(error.what());
            }
        }
    }

    TutorialStep* step = nullptr;
    std::vector<TutorParam> params;
    std::string mark;
};

void TutorialData::Describe(engine::Archive& archive) {
    std::vector<Place> places;
    archive("tutorialType", tutorialType)("triggerId", triggerId)("steps", places);
    for (Place& place : places) {
        steps.push_back(place.step);
        tutorParams.push_back(std::move(place.params));
        marks.push_back(std::move(place.mark));
    }
}

int TutorialData::Marked(std::string_view mark) const {
    const auto found = std::ranges::find(marks, mark);
    return found == marks.end() ? 0 : static_cast<int>(found - marks.begin());
}

bool TutorialData::IsComplete() const { return Saves::Get().GetBoolean(triggerId + "_lvl_"); }

bool TutorialData::CheckTutorEnd() const {
    return Saves::Get().GetInt(triggerId + "_start") < static_cast<int>(steps.size()) - 1;
}

engine::Task<> TutorialData::InvokeTutorial(int start, std::function<void(TutorialStep&)> invokeStep) const {
    if (start == 0)
        start = Saves::Get().GetInt(triggerId + "_start");
    for (std::size_t i = 0; i < steps.size(); ++i) {
        currentIndexStep = static_cast<int>(i);
        TutorialStep* step = steps[i];
        if (!step)
            continue;
        step->Objects = &customObjects;
        step->Params = tutorParams[i];
        if (currentIndexStep < start && !step->IsFastRun())
            continue;
        co_await engine::Until([] { return !TutorialGuySkipButton::IsAsking(); });
        invokeStep(*step);
        co_await step->InvokeStep(*this);
    }
    SaveComplete();
}

void TutorialData::SaveCurrentStepIndexOrCustom(int customIndexStep) const {
    Saves::Get().PutInt(triggerId + "_start", customIndexStep >= 1 ? customIndexStep : currentIndexStep);
    Saves::Get().Save();
}

void TutorialData::SaveComplete() const {
    Saves::Get().PutInt(triggerId + "_start", static_cast<int>(steps.size()));
    Saves::Get().PutBoolean(triggerId + "_lvl_", true);
    Saves::Get().Save();
}

}  // namespace game
