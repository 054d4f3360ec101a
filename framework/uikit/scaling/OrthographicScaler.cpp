/*
 * Sets the size of a camera on every update, so that a unit of the world covers as many pixels as
 * a canvas unit would. Handle chooses a mode, the mode works out a scale and the pixels per unit,
 * and Apply puts the scale on the camera. Apply also stores both values, on which ScreenScale,
 * ScreenSize and the centering depend.
 */
#include "framework/uikit/scaling/OrthographicScaler.h"

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/screen/Screen.h"

namespace framework {

namespace {

engine::Vec2 Pixels() {
    const engine::Screen& screen = engine::Screen::Get();
    return {static_cast<float>(screen.width), static_cast<float>(screen.height)};
}

}  // namespace

void OrthographicScaler::Describe(engine::Archive& archive) {
    archive("uiScaleMode", uiScaleMode)("referencePixelsPerUnit", referencePixelsPerUnit)("scaleFactor", scaleFactor);
    archive("referenceResolution", referenceResolution)("screenMatchMode", screenMatchMode);
    archive("matchWidthOrHeight", matchWidthOrHeight)("centerizePosition", centerizePosition);
    archive("physicalUnit", physicalUnit)("fallbackScreenDPI", fallbackScreenDPI)("defaultSpriteDPI", defaultSpriteDPI);
}

void OrthographicScaler::OnCreate() {
    Handle();
    // Needs the scale that Handle has just stored. At 800x600 pixels and scale 2 the camera sees
    // 400x300 units, so its center moves to (200, 150).
    if (centerizePosition)
        Owner()->SetLocalPosition({Pixels() / (2 * prevOrthographicSize), Owner()->LocalPosition().z});
}

void OrthographicScaler::OnDisable() { Apply(1, 100); }

// At 800x600 pixels, scale 2 and 100 pixels per unit, this is 4x3.
engine::Vec2 OrthographicScaler::ScreenSize() const { return Pixels() / ScreenScale(); }

void OrthographicScaler::Apply(float scale, float pixelsPerUnit) {
    // The size is half the visible height: 600 pixels at scale 2 give 150. A scale of zero would
    // divide by zero.
    if (auto* camera = Owner()->Get<engine::Camera>(); camera && scale > 0)
        camera->size = Pixels().y / (2 * scale);
    prevOrthographicSize = scale;
    prevReferencePixelsPerUnit = pixelsPerUnit;
}

void OrthographicScaler::Handle() {
    if (!Owner()->Get<engine::Camera>())
        return;
    switch (uiScaleMode) {
        case ScaleMode::ConstantPixelSize:
            return HandleConstantPixelSize();
        case ScaleMode::ScaleWithScreenSize:
            return HandleScaleWithScreenSize();
        case ScaleMode::ConstantPhysicalSize:
            return HandleConstantPhysicalSize();
    }
}

float OrthographicScaler::ScaleLikeCanvas() const {
    // A temporary scaler does the calculation, so the result follows the canvas rules. The casts
    // go by number, so the enums here must keep the same order as the engine's.
    engine::CanvasScaler canvas;
    canvas.mode = static_cast<engine::CanvasScaler::Mode>(uiScaleMode);
    canvas.fit = static_cast<engine::CanvasScaler::Fit>(screenMatchMode);
    canvas.unit = static_cast<engine::CanvasScaler::Unit>(physicalUnit);
    canvas.reference = referenceResolution;
    canvas.match = matchWidthOrHeight;
    canvas.fallbackDensity = fallbackScreenDPI;
    return canvas.ScaleFor(Pixels(), engine::Screen::Get().density);
}

void OrthographicScaler::HandleConstantPixelSize() { Apply(scaleFactor, referencePixelsPerUnit); }

void OrthographicScaler::HandleScaleWithScreenSize() { Apply(ScaleLikeCanvas(), referencePixelsPerUnit); }

void OrthographicScaler::HandleConstantPhysicalSize() {
    const float scale = ScaleLikeCanvas(), density = engine::Screen::Get().density;
    // Density 192 at scale 2 gives 96 units per inch, and with a default of 96 the reference of
    // 100 stays 100. A density of zero means it is unknown, so the fallback is used.
    const float unitsPerInch = (density > 0 ? density : fallbackScreenDPI) / scale;
    Apply(scale, unitsPerInch * referencePixelsPerUnit / defaultSpriteDPI);
}

}  // namespace framework
