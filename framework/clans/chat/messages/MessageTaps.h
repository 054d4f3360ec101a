#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerEvent.h"
#include "engine/touch/PointerHandlers.h"

namespace framework {
class Message;

// Receives taps. It must also handle the press, because otherwise the list behind it would get the whole tap.
class TapHandler : public engine::Component, public engine::PressHandler, public engine::ClickHandler {};

// Put it on an entry of the clan's chat: a tap opens a menu with what the player can do with the entry.
class MessageWithContextMenu : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override;
};

// Put it on an entry of the world chat: a tap opens a menu with what the player can do with the entry.
class GlobalMessageWithContextMenu : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override;
};

// Put it on a player's name or picture in an entry: a tap opens the menu about this player. If he is the reader
// himself, it opens his profile.
class NicknameClickHandler : public TapHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnClick(engine::PointerEvent& event) override;

private:
    bool adminNick = false;  // true: the name is that of the moderator, not of the member
};

// A button whose event also tells where the player has tapped.
class ButtonWithEventData : public TapHandler {
public:
    void OnClick(engine::PointerEvent& event) override { onClick.Raise(event); }

    engine::Event<const engine::PointerEvent&> onClick;
};

}  // namespace framework
