#pragma once

#include <array>

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// The buttons with which a player asks his clan for resources and takes those that have arrived. They are smaller if
// the game has added its own buttons to the chat.
class RequestController : public engine::Component, public HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;

    void UpdateView();
    int News() const override;

private:
    struct Buttons {
        engine::Ref<engine::Object> container, requestLocked;
        engine::Ref<engine::Button> requestButton, takeButton;
        engine::Ref<engine::Text> timerText;
    };
    engine::Task<> FollowTime();

    std::array<Buttons, 2> sizes;  // [0]: full size, [1]: compact
};

}  // namespace framework
