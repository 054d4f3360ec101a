/*
 * Turns one moment of a clip into textured quads in world units. Take returns at once if that
 * moment is already shown; otherwise it stores the moment, places the bones and then the pictures,
 * which depend on the bones' new places. Without a clip, the rest pose results.
 */
#include "engine/motion/Pose.h"

#include <array>
#include <cmath>

#include "engine/base/BoxAround.h"
#include "engine/motion/Clip.h"
#include "engine/motion/SkeletonData.h"
#include "engine/picture/Sprite.h"

namespace engine {

namespace {

constexpr float unit = 0.01f;  // world units for one pixel of the skeleton
constexpr float radians = 3.14159265358979f / 180;

}  // namespace

// The time must match exactly, so a figure whose moment stands still costs only this comparison.
bool Pose::Shows(const Moment& moment) const {
    return moment.data == data && moment.clip == clip && moment.time == time && moment.mirrored == mirrored &&
           moment.detail == detail && moment.skin == skin;
}

void Pose::Take(const Moment& moment) {
    if (Shows(moment))
        return;
    if (data != moment.data)
        data = moment.data;
    clip = moment.clip;
    time = moment.time;
    skin = moment.skin;
    mirrored = moment.mirrored;
    detail = moment.detail;
    // The meshes stay in the list for PlacePictures to refill. Those it doesn't need this time
    // remain empty, so old quads don't linger.
    for (Mesh& picture : pictures)
        picture.corners.clear();
    bounds = {};
    if (!data)
        return;
    PlaceBones();
    PlacePictures();
}

// A parent must come before its children in the skeleton's list, because its place from this same
// pass is used for theirs.
void Pose::PlaceBones() {
    bones.resize(data->Bones().size());
    for (std::size_t i = 0; i < bones.size(); ++i) {
        const SkeletonData::Bone& bone = data->Bones()[i];
        Vec2 at = bone.at;
        float turn = bone.turn;
        Vec2 scale{1, 1};
        // Position and turn are added to the rest pose, whereas the scale replaces the default of
        // 1.
        if (const Clip::BoneMotion* motion = clip ? clip->ofBone[i] : nullptr) {
            if (!motion->at.IsEmpty())
                at += motion->at.At(time);
            if (!motion->turn.IsEmpty())
                turn += motion->turn.At(time);
            if (!motion->scale.IsEmpty())
                scale = motion->scale.At(time);
        }
        // The bone's own axes, expressed in its parent's. A turn of 90 degrees with scale (2, 1)
        // gives right (0, 2) and up (-1, 0).
        Vec2 right{scale.x, 0};
        Vec2 up{0, scale.y};
        if (turn != 0) {
            const float cosine = std::cos(turn * radians);
            const float sine = std::sin(turn * radians);
            right = {cosine * scale.x, sine * scale.x};
            up = {-sine * scale.y, cosine * scale.y};
        }
        if (bone.parentNumber >= 0) {
            const BonePlace& above = bones[bone.parentNumber];
            // Going through the parent's axes passes its turn and scale on to the child, and so
            // down the whole chain.
            const auto along = [&](Vec2 v) { return above.right * v.x + above.up * v.y; };
            bones[i] = {along(right), along(up), above.at + along(at)};
        } else {
            bones[i] = {right, up, at};
        }
    }
}

void Pose::PlacePictures() {
    const SkeletonData::Skin& dress = data->SkinNamed(skin, detail);
    const float side = mirrored ? -unit : unit;
    BoxAround around;
    std::size_t used = 0;
    for (std::size_t i = 0; i < data->Parts().size(); ++i) {
        const SkeletonData::Part& part = data->Parts()[i];
        const Clip::PartMotion* motion = clip ? clip->ofPart[i] : nullptr;
        const bool changes = motion && !motion->picture.IsEmpty();
        // Before its first key, a changing part already shows that key's picture, not the one of
        // the rest pose.
        const int number = changes ? motion->picture.Last(time).number : part.picture.number;
        if (number < 0)
            continue;
        const Sprite& sprite = *dress[number];
        const BonePlace& bone = bones[part.boneNumber];
        // The pivot is a fraction of the size: for 100 by 40 pixels, pivot (0.5, 0.5) and a part
        // at (0, 0), the corners run from (-50, -20) to (50, 20).
        const Vec2 from = part.at - sprite.size * sprite.pivot;
        const Vec2 to = from + sprite.size;
        std::array<Vec2, 4> quad{from, {from.x, to.y}, to, {to.x, from.y}};
        for (Vec2& corner : quad) {
            corner = (bone.at + bone.right * corner.x + bone.up * corner.y) * Vec2{side, unit};
            around.Add(corner);
        }
        // Only the previous mesh is compared, because parts must keep their order. Textures A, A,
        // B, A therefore need three meshes.
        if (used == 0 || pictures[used - 1].texture != sprite.texture) {
            if (++used > pictures.size())
                pictures.emplace_back().glides = true;
            pictures[used - 1].texture = sprite.texture;
            pictures[used - 1].corners.reserve(4 * data->Parts().size());
        }
        const Color tone = motion && !motion->color.IsEmpty() ? motion->color.At(time) : Color();
        pictures[used - 1].AddQuad(quad, sprite.Uv(), tone);
    }
    // If no part is shown, the bounds stay as Take has reset them.
    if (used > 0)
        bounds = around.Whole();
}

}  // namespace engine
