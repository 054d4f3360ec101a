#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Referable.h"
#include "engine/core/Task.h"
#include "game/tutorial/TutorParam.h"

namespace engine {
class Object;
}

namespace game {
class TutorialData;

// A kind of step, for example a text of the guide, a wait for a tap, or a locked button. Classes.cpp registers it under
// the name that lessons use. All lessons share one object per kind.
class TutorialStep {
public:
    using FoundObjects = std::map<std::string, engine::Ref<engine::Object>>;

    virtual ~TutorialStep() = default;

    static TutorialStep* Find(const std::string& name);  // null if the name is unknown

    // True for steps that only prepare something. They run again without the player's help when a lesson is continued
    // later.
    virtual bool IsFastRun() const { return isFastRun; }
    void SetFastRun(bool isFast) { isFastRun = isFast; }

    // True if the lower edge of the screen is dark during this step, so that the player can read the text there.
    virtual bool IsShadowed() const { return false; }

    virtual std::vector<std::string_view> RequireParam() const = 0;  // the names of all parameters that it accepts

    virtual engine::Task<> InvokeStep(const TutorialData& tutorialData) = 0;

    std::vector<TutorParam> Params;
    FoundObjects* Objects = nullptr;

    const TutorParam& FindParamByName(std::string_view name) const;  // an empty parameter if the lesson doesn't set it
    bool Says(std::string_view name) const;
    void SetCustomObject(const std::string& name, engine::Ref<engine::Object> object);
    // The object that an earlier step has stored under this name; null if there is none or it no longer exists.
    engine::Ref<engine::Object> GetCustomObject(const std::string& name) const;
    bool HasGone(const std::string& name) const;
    [[noreturn]] static void ThrowException(const std::string& message, const TutorialData& tutorialData);

private:
    bool isFastRun = false;
};

}  // namespace game
