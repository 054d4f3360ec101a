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

// One kind of step: a text of the guide, a wait for a tap, a locked button. It is registered by the name under which
// lessons use it, in Classes.cpp.
// There is one of each in a run, for all lessons and places: what one use keeps here, a later one finds.
class TutorialStep {
public:
    using FoundObjects = std::map<std::string, engine::Ref<engine::Object>>;

    virtual ~TutorialStep() = default;

    static TutorialStep* Find(const std::string& name);  // none for an unknown name

    // True for steps that prepare something. They run again, without the player, when he goes on with a lesson later.
    virtual bool IsFastRun() const { return isFastRun; }
    void SetFastRun(bool isFast) { isFastRun = isFast; }

    // True for steps that talk to the player or wait for his tap: in a battle the lower edge of the screen is dark
    // then.
    virtual bool IsShadowed() const { return false; }

    virtual std::vector<std::string_view> RequireParam() const = 0;  // all that a lesson can tell it

    // The next step begins when this ends.
    virtual engine::Task<> InvokeStep(const TutorialData& tutorialData) = 0;

    std::vector<TutorParam> Params;   // of the place where it runs now
    FoundObjects* Objects = nullptr;  // of the whole lesson

    // For the kinds of steps.
    const TutorParam& FindParamByName(std::string_view name) const;  // an empty one when the lesson does not say it
    bool Says(std::string_view name) const;
    void SetCustomObject(const std::string& name, engine::Ref<engine::Object> object);
    engine::Ref<engine::Object> GetCustomObject(const std::string& name) const;  // none
    bool HasGone(const std::string& name) const;  // it was found, and the player has moved on from there since
    [[noreturn]] static void ThrowException(const std::string& message, const TutorialData& tutorialData);

private:
    bool isFastRun = false;
};

}  // namespace game
