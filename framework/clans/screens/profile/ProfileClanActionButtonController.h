/*
 * Declares a button that shows a state chosen by its user and passes presses on through its own
 * event.
 */
#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class ProfileClanActionButtonController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Event<> OnButtonClicked;

    void SetView(bool locked);
    // Takes a text that is already formatted. Nothing counts down here, so the caller repeats the
    // call as time passes.
    void SetLockedTimeView(const std::string& time);

private:
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> label, timerText;
    engine::Ref<engine::Object> shadow, normalBackground, lockedBackground;
    engine::Color normalColor, lockedColor;
};

}  // namespace framework
