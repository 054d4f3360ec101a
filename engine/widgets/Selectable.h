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

// A widget that shows whether it can be used and is being touched.
class Selectable : public UiPart, public PressHandler, public HoverHandler {
public:
    enum class State { Normal, Highlighted, Pressed, Selected, Disabled };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    void OnEnable() override;  // who overrides these calls them, too
    void OnDisable() override;

    Ref<Graphic> target;  // what is tinted
    // By State.
    std::array<Color, 5> tints{Color(), Color(), Color{0.8f, 0.8f, 0.8f, 1}, Color(), Color{0.8f, 0.8f, 0.8f, 0.5f}};
    float fadeTime = 0.1f;  // seconds of real time
    // How the target is drawn meanwhile; where it takes touches does not change.
    Vec2 pressedMove;
    float pressedScale = 1;
    float springScale = 1;  // it springs back over its size, and from there to it
    bool greyWhenDisabled = false;

    void SetInteractable(bool on);
    bool Interactable() const;  // its own flag and all groups above
    State StateNow() const { return state; }

    void OnPress(PointerEvent& event) override;
    void OnRelease(PointerEvent& event) override;
    void OnEnter(PointerEvent& event) override;
    void OnExit(PointerEvent& event) override;
    void OnGroupsChanged() override { RefreshState(false); }

protected:
    // Changes how `target` looks; derived classes call it first. Runs inside the call that changes the state, and once,
    // at once, at each enabling.
    virtual void OnStateChanged(State state, bool atOnce);
    virtual bool IsSelected() const { return false; }  // such as a field that is being edited

    bool CanBeUsed() const { return IsEnabled() && Interactable(); }
    void RefreshState(bool atOnce);
    Subscription WhenPressedElsewhere(std::function<void()> call) const;  // a press begins, and not on this widget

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
