#pragma once

#include <optional>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {

class UiRect;

// A window onto a larger content, moved by the finger.
class ScrollView : public Component, public DragHandler, public WheelHandler {
public:
    enum class Movement { Free, Elastic, Clamped };

    void Describe(Archive& archive) override;
    void OnDisable() override;
    void OnLateUpdate() override;

    Movement movement = Movement::Elastic;
    Ref<UiRect> content, viewport;  // viewport: none = its own rectangle
    bool horizontal = true, vertical = true, inertia = true;
    std::optional<Box> reach;    // what can be scrolled to, in the content's own units; none: its rectangle
    Vec2 velocity;               // of the content, canvas units per second; may be written
    BoundEvent<Vec2> onChanged;  // the normalised position; once a frame, whoever moved the content

    bool IsDragged() const { return draggedBy.has_value(); }
    void Stop();
    void Settle();            // stops, and is back within its ends at once
    Vec2 Normalized() const;  // x 0 = left end shown, y 1 = top shown
    void SetNormalized(Vec2 position);
    Vec2 Hidden() const { return Look().Hidden(); }  // how much there is to scroll to; not above 0: all is in sight
    Vec2 Beyond() const { return Missing(Look()); }  // how far it was pulled past an end; y above 0: past the top

    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(PointerEvent& event, Vec2 notches) override;

private:
    struct View {  // both as the viewport sees them
        Box window, content;

        Vec2 Hidden() const { return content.size - window.size; }  // of the content
    };

    const UiRect* Window() const;
    View Look() const;
    Vec2 Missing(const View& view) const;  // how far the content would have to move to fill the window again
    void MoveBy(Vec2 way);
    void Glide(float seconds);
    void Report();

    View reported;
    Vec2 dragged;                  // since the last frame
    Vec2 pulled;                   // where the finger would have the content, beyond where it is
    Vec2 lastPointer;              // in the window
    std::optional<int> draggedBy;  // a pointer; others have no say until it lets go
};

}  // namespace engine
