#pragma once

#include <optional>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {

class UiRect;

class ScrollView : public Component, public DragHandler, public WheelHandler {
public:
    enum class Movement { Free, Elastic, Clamped };

    void Describe(Archive& archive) override;
    void OnDisable() override;
    void OnLateUpdate() override;

    Movement movement = Movement::Elastic;
    Ref<UiRect> content, viewport;  // if `viewport` is null, the view's own rectangle is used
    bool horizontal = true, vertical = true, inertia = true;
    // The area that can be scrolled to, in the content's own units; if empty, the content's whole rectangle.
    std::optional<Box> reach;
    Vec2 velocity;               // speed of the content in canvas units per second; code may change it
    BoundEvent<Vec2> onChanged;  // the normalised position; raised at most once a frame, also if code moved the content

    bool IsDragged() const { return draggedBy.has_value(); }
    void Stop();
    void Settle();            // stops the movement, and puts the content back within its ends at once
    Vec2 Normalized() const;  // x 0 shows the left end, y 1 the top
    void SetNormalized(Vec2 position);
    // How far the content can be scrolled; 0 or less if all of it is visible.
    Vec2 Hidden() const { return Look().Hidden(); }
    // How far the content was pulled past an end; y above 0 is past the top.
    Vec2 Beyond() const { return Missing(Look()); }

    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(PointerEvent& event, Vec2 notches) override;

private:
    struct View {  // both boxes in the viewport's coordinates
        Box window, content;

        Vec2 Hidden() const { return content.size - window.size; }
    };

    const UiRect* Window() const;
    View Look() const;
    Vec2 Missing(const View& view) const;  // how far the content must move to fill the window again
    void MoveBy(Vec2 way);
    void Glide(float seconds);
    void Report();

    View reported;
    Vec2 dragged;                  // how far the pointer has dragged since the last frame
    Vec2 pulled;                   // how far the content lags behind the finger past an end
    Vec2 lastPointer;              // in the window's coordinates
    std::optional<int> draggedBy;  // the pointer that drags; others are ignored until it lifts
};

}  // namespace engine
