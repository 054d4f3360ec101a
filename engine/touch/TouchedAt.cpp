/*
 * Finds the front-most touch shape by testing the awake shapes one by one and keeping the best so
 * far. Touched::IsBefore decides which of two shapes wins.
 */
#include "engine/touch/TouchedAt.h"

#include "engine/canvas/Canvas.h"
#include "engine/map/Awake.h"
#include "engine/map/Camera.h"
#include "engine/map/DrawList.h"
#include "engine/map/Drawable.h"
#include "engine/map/TouchShape.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {

struct Touched {
    TouchShape* shape = nullptr;
    bool inWorld = false;
    float depth = 0;

    bool IsBefore(const Touched& other) const {  // true: this one is nearer to the player
        // The empty Touched at the start loses against any shape, so the first hit is taken.
        if (!other.shape)
            return true;
        if (inWorld != other.inWorld)
            return other.inWorld;
        // In the world, the smaller z is nearer. On the screen's canvases z isn't compared here.
        if (inWorld && depth != other.depth)
            return depth < other.depth;
        const Object &mine = *shape->Owner(), &others = *other.shape->Owner();
        // The greater key wins. If a Drawable is missing or the keys are equal, the objects' own
        // order decides, with the arguments swapped because the later one is in front.
        if (const auto* a = mine.Get<Drawable>(), *b = others.Get<Drawable>(); a && b) {
            const auto keyA = DrawList::KeyOf(*a, depth), keyB = DrawList::KeyOf(*b, other.depth);
            if (keyA != keyB)
                return keyA > keyB;
        }
        return DrawList::IsBefore(others, mine);
    }
};

}  // namespace

TouchShape* TouchedAt(Vec2 screen) {
    const Camera* main = Camera::Main();
    Touched front;
    for (TouchShape* shape : Awake<TouchShape>::All()) {
        const Object& object = *shape->Owner();
        if (object.IsEnding())
            continue;
        const Ref<Canvas> canvas = Canvas::Above(object);
        const bool inWorld = !canvas || canvas->ModeNow() == Canvas::Mode::World;
        const Camera* camera = inWorld ? main : canvas->CameraNow();
        // Shapes in the world need a main camera that shows their layer. Those on a canvas without
        // a camera are tested in screen coordinates.
        if (inWorld && (!camera || !camera->Shows(object.Layer())))
            continue;
        const Touched touched{shape, inWorld, object.Position().z};
        if (shape->Contains(camera ? Vec2(camera->ToWorld(screen)) : screen) && touched.IsBefore(front))
            front = touched;
    }
    return front.shape;
}

}  // namespace engine
