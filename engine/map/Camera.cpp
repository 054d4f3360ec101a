/*
 * Maps the world to a rectangle of the screen or of a target texture, and draws it there.
 * WorldPlace holds the whole mapping; ToScreen, ToWorld and DrawWorld build on it, and Sees builds
 * on ToWorld. Screen positions have y pointing up, while a Painter's y points down, so y is
 * flipped wherever the two meet. Enabled cameras are entered in the shared list of Cameras, which
 * Main searches.
 */
#include "engine/map/Camera.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/base/BoxAround.h"
#include "engine/map/Cameras.h"
#include "engine/map/DrawList.h"
#include "engine/map/Drawable.h"
#include "engine/objects/LayerNames.h"
#include "engine/objects/Object.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"

namespace engine {

// Returns null if no enabled camera has the tag. At equal depth, the one enabled first wins.
Camera* Camera::Main() {
    Camera* main = nullptr;  // if there are several, the first in the order of cameras
    for (Camera* camera : Cameras::Get().active)
        if (camera->Owner()->tag == "MainCamera" && (!main || camera->depth < main->depth))
            main = camera;
    return main;
}

void Camera::Describe(Archive& archive) {
    archive("size", size)("view", view)("depth", depth)("only", only)("except", except)("background", background);
    // Names are checked only when they have just been read, since writing does not change them.
    if (archive.Reading())
        for (const auto* names : {&only, &except})
            for (const std::string& name : *names)
                LayerNames::OfObjects().Check(archive, name);
}

void Camera::OnEnable() { Cameras::Get().active.push_back(this); }

// The list holds bare pointers, so a camera must leave it before it is destroyed.
void Camera::OnDisable() { std::erase(Cameras::Get().active, this); }

Vec2 Camera::Pixels() const {
    if (target)
        return {static_cast<float>(target->Width()), static_cast<float>(target->Height())};
    const Screen& screen = Screen::Get();
    return {static_cast<float>(screen.width), static_cast<float>(screen.height)};
}

// view is given in fractions: a min of {0.5, 0} and a size of {0.5, 1} on 800 x 600 pixels give
// the right half, from x 400 and 400 wide.
Box Camera::Part() const {
    const Vec2 whole = Pixels();
    return {view.min * whole, view.size * whole};
}

Placement Camera::WorldPlace() const {
    const Box part = Part();
    // size is half the height seen, in world units: with 600 pixels and size 5, a unit is 60
    // pixels long. The lower limit avoids a division by zero.
    const float scale = part.size.y / (2 * std::max(size, 1e-6f));
    const Object& object = *Owner();
    // When the camera turns one way, the world in its picture turns the other way, hence the
    // minus.
    const Vec2 right = Turned({scale, 0}, -object.Turn());
    // A Painter's y axis points down.
    Placement place;
    place.right = {right.x, -right.y};
    place.up = {-right.y, -right.x};
    const Vec3 eye = object.Position();
    const Vec2 middle{part.Center().x, Pixels().y - part.Center().y};
    // Chosen so that the camera's own position falls on the middle of its part. With 60 pixels per
    // unit, 800 x 600 pixels and the camera at (2, 1), the origin is (280, 360).
    place.origin = middle - place.right * eye.x - place.up * eye.y;
    return place;
}

Vec2 Camera::ToScreen(Vec3 world) const {
    const Placement place = WorldPlace();
    const Vec2 down = place.origin + place.right * world.x + place.up * world.y;
    return {down.x, Pixels().y - down.y};
}

// Undoes ToScreen: the distance from the origin is projected on each axis and divided by the
// square of its length. In the example at WorldPlace, screen point (460, 300) gives (3, 1), one
// unit right of the camera.
Vec3 Camera::ToWorld(Vec2 screen) const {
    const Placement place = WorldPlace();
    const Vec2 from = Vec2{screen.x, Pixels().y - screen.y} - place.origin;
    // A camera's axes are equally long and at a right angle, so one square serves for both.
    const float square = place.right.x * place.right.x + place.right.y * place.right.y;
    // A part without height has no scale to divide by, so the camera's position stands in.
    if (square <= 0)
        return Owner()->Position();
    return {(from.x * place.right.x + from.y * place.right.y) / square,
            (from.x * place.up.x + from.y * place.up.y) / square};
}

// A turned camera sees a slanted rectangle, so the box around its corners can be larger than what
// is really visible.
Box Camera::Sees() const {
    const Box part = Part();
    BoxAround seen;
    for (const Vec2 corner : {part.min, Vec2{part.min.x, part.Max().y}, part.Max(), Vec2{part.Max().x, part.min.y}})
        seen.Add(ToWorld(corner));
    return seen.Whole();
}

bool Camera::Shows(std::string_view layer) const {
    const auto names = [&](const std::vector<std::string>& list) {
        return std::find(list.begin(), list.end(), layer) != list.end();
    };
    // An empty only list admits every layer, and except wins over only.
    return (only.empty() || names(only)) && !names(except);
}

void Camera::DrawOn(Painter& painter) {
    const Box part = Part();
    const Box down{{part.min.x, Pixels().y - part.Max().y}, part.size};
    painter.PushClip(down);
    if (background) {
        // Clear is kept for a view that covers everything; a smaller one fills just its own part
        // with a quad.
        if (view == Box{{0, 0}, {1, 1}}) {
            painter.Clear(*background);
        } else {
            Mesh fill;
            fill.AddQuad(down, {}, *background);
            painter.Draw(fill, nullptr);
        }
    }
    DrawWorld(painter);
    // Raised before the clip is removed, so that what listeners draw lies over the world but stays
    // inside this camera's part.
    Cameras::Get().onWorldDrawn.Raise(painter, *this);
    painter.PopClip();
}

void Camera::DrawWorld(Painter& painter) const {
    const Placement world = WorldPlace();
    for (const DrawList::Item& item : DrawList::Get().Seen(*this)) {
        Placement place;
        // The origin is a point and takes the world's origin along; the axes below are directions
        // and are only turned and scaled.
        place.origin = world.origin + world.right * item.origin.x + world.up * item.origin.y;
        place.right = world.right * item.right.x + world.up * item.right.y;
        place.up = world.right * item.up.x + world.up * item.up.y;
        item.drawable->DrawOn(painter, place);
    }
}

void Camera::Draw() {
    Renderer* renderer = Renderer::Now();
    // Without a target texture, this does nothing.
    if (!renderer || !target)
        return;
    Painter painter(*renderer);
    painter.PushTarget(*target);
    DrawOn(painter);
    painter.PopTarget();
}

}  // namespace engine
