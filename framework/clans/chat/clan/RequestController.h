#pragma once

#include <array>

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Asks the clan for help, and takes what has come. Beside buttons of the game's own it makes itself small.
class RequestController : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;

    void UpdateView();
    int News() const override;  // gifts

private:
    struct Buttons {
        engine::Ref<engine::Object> container, requestLocked;
        engine::Ref<engine::Button> requestButton, takeButton;
        engine::Ref<engine::Text> timerText;
    };
    engine::Task<> FollowTime();

    std::array<Buttons, 2> sizes;  // full and compact
};

}  // namespace framework
