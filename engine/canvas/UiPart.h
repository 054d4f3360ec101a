#pragma once

#include "engine/objects/Component.h"

namespace engine {

class AspectFitter;
class Canvas;
class CanvasGroup;
class CanvasScaler;
class Graphic;
class LayoutGroup;
class LayoutItem;
class Mask;
class SizeFitter;
class UiPart;
class UiRect;

// What an object under a canvas is made of, found once instead of in every frame.
struct UiParts {
    Canvas* canvas = nullptr;
    CanvasScaler* scaler = nullptr;
    CanvasGroup* group = nullptr;
    Mask* mask = nullptr;
    Graphic* graphic = nullptr;
    LayoutItem* item = nullptr;
    LayoutGroup* layout = nullptr;
    SizeFitter* fitter = nullptr;
    AspectFitter* aspect = nullptr;
    UiPart* widget = nullptr;  // wants to know whether groups let it work
};

// A component that the canvas looks for beside a rectangle.
class UiPart : public Component {
public:
    virtual void Join(UiParts& parts) = 0;  // the first of a kind counts

    // Has something changed since the last call that matters to the layout?
    virtual bool AsksForLayout() { return false; }
    virtual void OnGroupsChanged() {}  // for the widget: they let it work now, or no more

    UiRect* Rect() const;  // of the same object; none when it has no rectangle
};

inline bool IsOn(const UiPart* part) { return part && part->IsEnabled(); }  // none is off

}  // namespace engine
