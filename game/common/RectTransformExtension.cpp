/*
 * Reads and changes the size of interface rectangles; the setters write sizeDelta, whereas
 * GetProperSize reads the resulting Size().
 */
#include "game/common/RectTransformExtension.h"

#include "engine/canvas/Extent.h"
#include "engine/canvas/UiRect.h"

namespace game {

engine::Vec2 GetProperSize(const engine::UiRect& rectTransform) {
    const engine::Vec2 size = rectTransform.Size();
    // Only a size of zero in both directions counts as missing; 200 x 0 is returned as it is.
    if (size != engine::Vec2())
        return size;
    return {engine::Wanted(rectTransform, 0).preferred, engine::Wanted(rectTransform, 1).preferred};
}

void ChangeWidth(engine::UiRect& rectTransform, float width) { rectTransform.sizeDelta.x = width; }
void ChangeHeight(engine::UiRect& rectTransform, float height) { rectTransform.sizeDelta.y = height; }

}  // namespace game
