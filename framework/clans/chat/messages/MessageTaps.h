#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerEvent.h"
#include "engine/touch/PointerHandlers.h"

namespace framework {
class Message;

// Hears a tap where it ends, and takes part in its press: else the list below would have it alone.
class TapHandler : public engine::Component, public engine::PressHandler, public engine::ClickHandler {};

// On an entry of a clan's chat: a tap shows what can be done with it.
class MessageWithContextMenu : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override;
};

// The same in the world's chat.
class GlobalMessageWithContextMenu : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override;
};

// On the name or the face of a player within an entry: a tap is about him, and opens the reader's own profile.
class NicknameClickHandler : public TapHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnClick(engine::PointerEvent& event) override;

private:
    bool adminNick = false;  // of the moderator who saw to it
};

// A button for who must know where it was touched.
class ButtonWithEventData : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override { onClick.Raise(event); }

    engine::Event<const engine::PointerEvent&> onClick;
};

}  // namespace framework
