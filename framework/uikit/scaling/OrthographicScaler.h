#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Camera;
class CanvasScaler;
}  // namespace engine

namespace framework {

// Beside a camera: lets it see as much of the world as a canvas with the same settings would have units.
class OrthographicScaler : public engine::Component {
public:
    enum class ScaleMode { ConstantPixelSize, ScaleWithScreenSize, ConstantPhysicalSize };
    enum class ScreenMatchMode { MatchWidthOrHeight, Expand, Shrink };
    enum class Unit { Centimeters, Millimeters, Inches, Points, Picas };

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override { Handle(); }
    void OnUpdate() override { Handle(); }  // with the screen and with these fields
    void OnDisable() override;

    ScaleMode uiScaleMode = ScaleMode::ConstantPixelSize;
    float referencePixelsPerUnit = 100;
    float scaleFactor = 1;                       // ConstantPixelSize
    engine::Vec2 referenceResolution{800, 600};  // ScaleWithScreenSize
    ScreenMatchMode screenMatchMode = ScreenMatchMode::MatchWidthOrHeight;
    float matchWidthOrHeight = 0;      // 0 = width decides, 1 = height
    bool centerizePosition = true;     // what it sees begins at the world's origin
    Unit physicalUnit = Unit::Points;  // ConstantPhysicalSize
    float fallbackScreenDPI = 96, defaultSpriteDPI = 96;

    float ScreenScale() const { return prevOrthographicSize * prevReferencePixelsPerUnit; }
    engine::Vec2 ScreenSize() const;

protected:
    virtual void Handle();
    virtual void HandleConstantPixelSize();
    virtual void HandleScaleWithScreenSize();
    virtual void HandleConstantPhysicalSize();

private:
    void Apply(float scale, float pixelsPerUnit);
    float ScaleLikeCanvas() const;

    float prevOrthographicSize = 1;  // the scale that was applied last
    float prevReferencePixelsPerUnit = 100;
};

}  // namespace framework
