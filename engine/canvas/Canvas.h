#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/canvas/UiPart.h"

namespace engine {

class Camera;

// A surface for interface: what lies below it in the tree is laid out, drawn in its order and touched.
class Canvas : public UiPart {
public:
    enum class Mode { Overlay, Camera, World };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;
    void OnEnable() override;
    void OnDisable() override;

    Mode mode = Mode::Overlay;   // may change at run time
    Ref<engine::Camera> camera;  // Camera mode without one: Overlay; World mode without one: the main camera
    std::string layer;           // sorts a World canvas among the map's pictures
    int order = 0;               // among the canvases; a nested canvas with order 0 is drawn in its place

    float Scale() const;  // pixels per canvas unit
    Vec2 Size() const;    // the root canvas in canvas units

    static Ref<Canvas> Above(const Object& object);  // the root canvas of an object
    static void UpdateAll();                         // the layout step, now; nothing when called from a layout

    bool IsRoot() const;
    Mode ModeNow() const;               // with the camera it has
    engine::Camera* CameraNow() const;  // none for an overlay
    Vec2 Pixels() const;                // of the screen, or of the camera's part of it
    float PixelsPerWorldUnit() const;   // its objects stand in the world; an overlay's unit is a pixel
    Vec2 PlaceOf(Vec2 share) const;     // of those pixels, where the canvas's object stands
    void Follow();                      // turns and scales the root's object with the screen or camera
};

}  // namespace engine
