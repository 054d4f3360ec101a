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
    Classes::Get()
        .Add<UiRect>("UiRect")
        .Add<Canvas>("Canvas")
        .Add<CanvasScaler>("CanvasScaler")
        .Add<CanvasGroup>("CanvasGroup")
        .Add<Shade>("Shade")
        .Add<WorldCanvas>("WorldCanvas")
        .Add<Image>("Image")
        .Add<RawImage>("RawImage")
        .Add<Text>("Text")
        .Add<Mask>("Mask")
        .Add<CanvasShape>("CanvasShape")
        .Add<LayoutItem>("LayoutItem")
        .Add<LineLayout>("LineLayout")
        .Add<GridLayout>("GridLayout")
        .Add<SizeFitter>("SizeFitter")
        .Add<AspectFitter>("AspectFitter");
}

}  // namespace engine
