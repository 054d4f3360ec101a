#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/canvas/UiPart.h"

namespace engine {

class Camera;

class Canvas : public UiPart {
public:
    enum class Mode { Overlay, Camera, World };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    void OnEnable() override;
    void OnDisable() override;

    Mode mode = Mode::Overlay;
    Ref<engine::Camera> camera;  // if null, Camera mode acts like Overlay, and World mode uses the main camera
    std::string layer;           // the sorting layer of a World canvas among the map's pictures
    // Order among the canvases, or for a World canvas among the pictures of `layer`. A nested canvas with order 0 is
    // drawn as part of the canvas around it.
    int order = 0;

    float Scale() const;  // pixels per canvas unit
    Vec2 Size() const;

    static Ref<Canvas> Above(const Object& object);  // the root canvas, not the nearest one
    static void UpdateAll();

    bool IsRoot() const;
    Mode ModeNow() const;
    engine::Camera* CameraNow() const;
    Vec2 Pixels() const;               // size of the screen, or of the part of it that the camera fills
    float PixelsPerWorldUnit() const;  // 1 for an overlay, whose objects are placed in pixels
    // Converts a share of Pixels() to a place in the coordinates of the object's parent.
    Vec2 PlaceOf(Vec2 share) const;
    // Adapts the rotation and scale of the root's object to the screen or camera. A World canvas only gets its place in
    // the drawing order.
    void Follow();
};

}  // namespace engine
