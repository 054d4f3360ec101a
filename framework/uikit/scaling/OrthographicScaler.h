#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Camera;
class CanvasScaler;
}  // namespace engine

namespace framework {

// Scales a camera like a canvas: it sees as many units of the world as a canvas with the same settings would have.
// Belongs on the same object as the camera.
class OrthographicScaler : public engine::Component {
public:
    enum class ScaleMode { ConstantPixelSize, ScaleWithScreenSize, ConstantPhysicalSize };
    enum class ScreenMatchMode { MatchWidthOrHeight, Expand, Shrink };
    enum class Unit { Centimeters, Millimeters, Inches, Points, Picas };

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override { Handle(); }
    void OnUpdate() override { Handle(); }
    void OnDisable() override;

    ScaleMode uiScaleMode = ScaleMode::ConstantPixelSize;
    float referencePixelsPerUnit = 100;
    float scaleFactor = 1;
    engine::Vec2 referenceResolution{800, 600};
    ScreenMatchMode screenMatchMode = ScreenMatchMode::MatchWidthOrHeight;
    float matchWidthOrHeight = 0;   // 0: the width decides; 1: the height decides
    bool centerizePosition = true;  // true: the visible area starts at the world's origin
    Unit physicalUnit = Unit::Points;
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

    float prevOrthographicSize = 1;
    float prevReferencePixelsPerUnit = 100;
};

}  // namespace framework
