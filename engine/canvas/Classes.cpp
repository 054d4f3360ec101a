/*
 * Makes the classes of the canvas, from UiRect to the layouts and fitters, known to the Classes
 * registry in a single call.
 */
#include "engine/canvas/Classes.h"

#include "engine/base/Classes.h"
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/CanvasShape.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Shade.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/canvas/WorldCanvas.h"

namespace engine {

void RegisterCanvas() {
    // A new class needs its include above and an entry here. Graphic has none, because it is
    // abstract and only its subclasses can be created.
    Classes::Get()
        .Add<UiRect, Canvas, CanvasScaler, CanvasGroup, Shade, WorldCanvas, Image, RawImage, Text, Mask, CanvasShape,
             LayoutItem, LineLayout, GridLayout, SizeFitter, AspectFitter>();
}

}  // namespace engine
