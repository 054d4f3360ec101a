#include "engine/canvas/Canvas.h"

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/UiRect.h"
#include "engine/canvas/WorldCanvas.h"
#include "engine/map/Camera.h"
#include "engine/objects/LayerNames.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Painter.h"
#include "engine/screen/Screen.h"

namespace engine {

void Canvas::Describe(Archive& archive) {
    archive("mode", mode)("camera", camera)("layer", layer)("order", order);
    if (archive.Reading() && !layer.empty())
        LayerNames::Sorting().Check(archive, layer);
}

void Canvas::Join(UiParts& parts) {
    if (!parts.canvas)
        parts.canvas = this;
}

void Canvas::OnEnable() {
    Canvases::Get().Add(*this);
    if (IsRoot())
        Follow();
}

void Canvas::OnDisable() { Canvases::Get().Remove(*this); }

bool Canvas::IsRoot() const {
    const Object* parent = Owner()->Parent();
    return !parent || !UiRect::Of(*parent);
}

Ref<Canvas> Canvas::Above(const Object& object) {
    Canvas* highest = nullptr;
    for (const Object* at = &object; at; at = at->Parent())
        if (const UiRect* rect = UiRect::Of(*at); rect && rect->Parts().canvas)
            highest = rect->Parts().canvas;
    return highest;
}

void Canvas::UpdateAll() { Canvases::Get().Update(); }

Canvas::Mode Canvas::ModeNow() const { return mode == Mode::Camera && !camera ? Mode::Overlay : mode; }

engine::Camera* Canvas::CameraNow() const {
    if (mode == Mode::Overlay)
        return nullptr;
    return camera || mode == Mode::Camera ? camera.Get() : engine::Camera::Main();
}

Vec2 Canvas::Pixels() const {
    const engine::Camera* through = CameraNow();
    if (through)
        return through->Part().size;
    const Screen& screen = Screen::Get();
    return {static_cast<float>(screen.width), static_cast<float>(screen.height)};
}

float Canvas::PixelsPerWorldUnit() const {
    const engine::Camera* through = CameraNow();
    return through ? Length(through->WorldPlace().right) : 1;
}

float Canvas::Scale() const {
    if (!IsRoot()) {
        const Ref<Canvas> root = Above(*Owner());
        return root && root != this ? root->Scale() : 1;
    }
    if (ModeNow() == Mode::World)
        return PixelsPerWorldUnit() * Length(Vec2(Owner()->ToWorld({1, 0}) - Owner()->ToWorld({0, 0})));
    const UiRect* rect = Rect();
    const CanvasScaler* scaler = rect ? rect->Parts().scaler : nullptr;
    return IsOn(scaler) ? scaler->ScaleFor(Pixels(), Screen::Get().density) : 1;
}

Vec2 Canvas::Size() const {
    if (!IsRoot()) {
        const Ref<Canvas> root = Above(*Owner());
        return root && root != this ? root->Size() : Vec2();
    }
    if (ModeNow() == Mode::World)
        return Rect() ? Rect()->Size() : Vec2();
    return Pixels() / Scale();
}

Vec2 Canvas::PlaceOf(Vec2 share) const {
    Vec2 place = Pixels() * share;
    if (const engine::Camera* through = CameraNow())
        place = through->ToWorld(through->Part().min + place);
    const Object* parent = Owner()->Parent();
    return parent ? Vec2(parent->ToLocal(place)) : place;
}

void Canvas::Follow() {
    Object& object = *Owner();
    if (ModeNow() == Mode::World) {
        auto* inWorld = object.Get<WorldCanvas>();
        if (!inWorld)
            inWorld = object.Add<WorldCanvas>();
        inWorld->sorting = layer.empty() ? "Default" : layer;
        inWorld->order = order;
        return;
    }
    const float scale = Scale() / PixelsPerWorldUnit();
    if (object.LocalScale() != Vec2{scale, scale})
        object.SetLocalScale({scale, scale});
    const engine::Camera* through = CameraNow();
    if (const float turn = through ? through->Owner()->Turn() : 0; object.Turn() != turn)
        object.SetTurn(turn);
}

}  // namespace engine
