#pragma once

#include <array>
#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/canvas/UiPart.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {

class Graphic;

// A widget that shows whether it can be used and whether it is being touched.
class Selectable : public UiPart, public PressHandler, public HoverHandler {
public:
    enum class State { Normal, Highlighted, Pressed, Selected, Disabled };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    void OnEnable() override;  // overrides must call this one, and the same for OnDisable
    void OnDisable() override;

    Ref<Graphic> target;  // the graphic that shows the state, by its tint, place and size
    // One for each State.
    std::array<Color, 5> tints{Color(), Color(), Color{0.8f, 0.8f, 0.8f, 1}, Color(), Color{0.8f, 0.8f, 0.8f, 0.5f}};
    float fadeTime = 0.1f;  // seconds of real time
    // Changes how the target is drawn while it is pressed. The area that takes touches stays the same.
    Vec2 pressedMove;
    float pressedScale = 1;
    // If above 1: a released target that was drawn smaller grows to this scale, and then returns to its own size.
    float springScale = 1;
    bool greyWhenDisabled = false;

    void SetInteractable(bool on);
    bool Interactable() const;  // false if this widget or a group above it is not interactable
    State StateNow() const { return state; }

    void OnPress(PointerEvent& event) override;
    void OnRelease(PointerEvent& event) override;
    void OnEnter(PointerEvent& event) override;
    void OnExit(PointerEvent& event) override;
    void OnGroupsChanged() override { RefreshState(false); }

protected:
    // Changes how `target` looks. Overrides call this one first. It is called when the state changes, and with `atOnce`
    // each time the widget is enabled.
    virtual void OnStateChanged(State state, bool atOnce);
    virtual bool IsSelected() const { return false; }  // true, for example, for a field that is being edited

    bool CanBeUsed() const { return IsEnabled() && Interactable(); }
    void RefreshState(bool atOnce);
    Subscription WhenPressedElsewhere(std::function<void()> call) const;

private:
    struct Look {
        Color tint;
        Vec2 move;
        float scale = 1;
    };
    Look LookNow() const;
    static void Show(Graphic& graphic, const Look& look);
    Task<> Fade(Ref<Graphic> graphic, Look to);

    bool interactable = true;
    int pointersOver = 0, pointersDown = 0;
    State state = State::Normal;
    TaskHandle fading;
};

}  // namespace engine
