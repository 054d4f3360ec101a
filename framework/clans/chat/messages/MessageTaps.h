#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerEvent.h"
#include "engine/touch/PointerHandlers.h"

namespace framework {
class Message;

// Receives taps. It must also handle the press, because otherwise the list behind it would get the whole tap.
class TapHandler : public engine::Component, public engine::PressHandler, public engine::ClickHandler {};

class MessageWithContextMenu : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override;
};

class GlobalMessageWithContextMenu : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override;
};

// Put it on a player's name or picture in an entry. A tap opens a menu about this player, or the profile if the player
// is the reader himself.
class NicknameClickHandler : public TapHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnClick(engine::PointerEvent& event) override;

private:
    bool adminNick = false;  // true: the name is that of the moderator, not of the member
};

class ButtonWithEventData : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override { onClick.Raise(event); }

    engine::Event<const engine::PointerEvent&> onClick;
};

}  // namespace framework
