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
    UiPart* widget = nullptr;
};

class UiPart : public Component {
public:
    // Enters this component into `parts`; if there are several of a kind, the first one counts.
    virtual void Join(UiParts& parts) = 0;

    // True if something that matters to the layout has changed since the last call.
    virtual bool AsksForLayout() { return false; }
    virtual void OnGroupsChanged() {}  // for widgets: called when CanvasGroups begin or cease to disable them

    UiRect* Rect() const;
};

inline bool IsOn(const UiPart* part) { return part && part->IsEnabled(); }

}  // namespace engine
