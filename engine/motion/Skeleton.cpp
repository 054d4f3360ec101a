#include "engine/motion/Skeleton.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/motion/Clip.h"
#include "engine/motion/SkeletonData.h"
#include "engine/motion/Skeletons.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"

namespace engine {

namespace {

constexpr float slack = 1e-5f;  // sums of frames miss a moment by a hair
constexpr float unit = 0.01f;   // one pixel in the world
constexpr float radians = 3.14159265358979f / 180;

}  // namespace

void Skeleton::Describe(Archive& archive) {
    Drawable::Describe(archive);
    archive("data", data)("clip", clip)("loop", loop)("skin", skin);
    archive("timeScale", timeScale)("mirrored", mirrored)("realTime", realTime);
}

void Skeleton::OnCreate() {
    if (!playing.played)
        Reset();
}

void Skeleton::OnEnable() {
    Drawable::OnEnable();
    awake = true;
    Skeletons::Get().Add(*this);
}

void Skeleton::OnDisable() {
    Drawable::OnDisable();
    awake = false;
    Skeletons::Get().Remove(*this);
}

Skeleton::Track Skeleton::Make(std::string_view name, bool looped) {
    Track track;
    track.clip = data ? data->Find(name) : nullptr;
    if (!track.clip)
        return track;
    track.data = data;
    track.frame = Clock::Get().Frame();
    if (spare.use_count() == 1) {  // nobody remembers it: a thousand fighters begin a clip with each blow
        track.played = std::move(spare);
        *track.played = {};
    } else {
        track.played = std::make_shared<Played>();
    }
    track.played->clip = name;
    track.played->loop = looped;
    return track;
}

void Skeleton::Reset() {
    playing = {};
    queue.clear();
    Play(clip, loop);
}

std::shared_ptr<Played> Skeleton::Play(std::string_view name, bool looped) {
    Track track = Make(name, looped);
    if (!track.played)
        return nullptr;
    queue.clear();
    spare = std::move(playing.played);
    playing = std::move(track);
    return playing.played;
}

std::shared_ptr<Played> Skeleton::Queue(std::string_view name, bool looped) {
    if (!playing.played || playing.over)
        return Play(name, looped);
    Track track = Make(name, looped);
    if (!track.played)
        return nullptr;
    queue.push_back(std::move(track));
    return queue.back().played;
}

void Skeleton::Advance(float seconds) {
    if (!playing.played || playing.over)
        return;
    // Like every wait, a clip counts from the frame in which it began.
    float left = playing.frame == Clock::Get().Frame() ? 0 : seconds * std::max(timeScale, 0.0f);
    if (AdvanceQuietly(left))
        return;
    while (true) {
        const std::shared_ptr<Played> played = playing.played;
        const float length = playing.clip->length;
        const float speed = std::max(played->timeScale, 0.0f);
        const float reached = played->time + left * speed;
        const bool ends = reached >= length - slack;
        if (!RaiseEvents(played, std::min(reached, length)) || !ends || !RaiseComplete(played))
            return;
        left = speed > 0 ? std::max(reached - length, 0.0f) / speed : 0;
        if (!queue.empty()) {
            playing = std::move(queue.front());
            queue.erase(queue.begin());
        } else if (played->loop) {
            played->time = playing.seen = 0;
            playing.nextEvent = 0;
        } else {
            playing.over = true;
            return;
        }
    }
}

// Nearly all frames of nearly all clips: nothing happens in them.
bool Skeleton::AdvanceQuietly(float seconds) {
    Played& played = *playing.played;
    const float reached = played.time + seconds * std::max(played.timeScale, 0.0f);
    const std::vector<Key<std::string>>& events = playing.clip->events.all;
    const bool isQuiet = playing.nextEvent == events.size() || events[playing.nextEvent].time > reached + slack;
    if (!isQuiet || played.time != playing.seen || reached >= playing.clip->length - slack)
        return false;
    played.time = playing.seen = reached;
    return true;
}

// Whoever hears of it may play something else, or end the object: then nothing more of this clip is raised.
bool Skeleton::RaiseEvents(const std::shared_ptr<Played>& played, float until) {
    const std::vector<Key<std::string>>& events = playing.clip->events.all;
    if (played->time != playing.seen) {
        playing.nextEvent = 0;
        while (playing.nextEvent < events.size() && events[playing.nextEvent].time < played->time)
            ++playing.nextEvent;
    }
    while (playing.nextEvent < events.size() && events[playing.nextEvent].time <= until + slack) {
        const Asset<SkeletonData> kept = playing.data;
        const Key<std::string>& event = events[playing.nextEvent++];
        played->time = playing.seen = event.time;
        if (const auto call = played->onEvent)
            call(event.value);
        if (playing.played == played && awake)
            onEvent.Raise(*played, event.value);
        if (playing.played != played || !awake)
            return false;
    }
    played->time = playing.seen = until;
    return true;
}

bool Skeleton::RaiseComplete(const std::shared_ptr<Played>& played) {
    if (const auto call = played->onComplete)
        call();
    if (playing.played == played && awake)
        onComplete.Raise(*played);
    return playing.played == played && awake;
}

void Skeleton::Pose() const {
    const Asset<SkeletonData>& of = playing.data ? playing.data : data;
    const float time = playing.played ? playing.played->time : 0;
    if (of == posed.data && playing.clip == posed.clip && time == posed.time && mirrored == posed.mirrored &&
        skin == posed.skin)
        return;
    posed = {of, playing.clip, time, skin, mirrored};
    for (Mesh& picture : pictures)
        picture.corners.clear();
    bounds = {};
    if (!of)
        return;
    PlaceBones(*of);
    PlacePictures(*of);
}

void Skeleton::PlaceBones(const SkeletonData& of) const {
    bones.resize(of.Bones().size());
    for (std::size_t i = 0; i < bones.size(); ++i) {
        const SkeletonData::Bone& bone = of.Bones()[i];
        Vec2 at = bone.at;
        float turn = bone.turn;
        Vec2 scale{1, 1};
        if (const Clip::BoneMotion* motion = posed.clip ? posed.clip->ofBone[i] : nullptr) {
            if (!motion->at.IsEmpty())
                at += motion->at.At(posed.time);
            if (!motion->turn.IsEmpty())
                turn += motion->turn.At(posed.time);
            if (!motion->scale.IsEmpty())
                scale = motion->scale.At(posed.time);
        }
        Vec2 right{scale.x, 0};
        Vec2 up{0, scale.y};
        if (turn != 0) {
            const float cosine = std::cos(turn * radians);
            const float sine = std::sin(turn * radians);
            right = {cosine * scale.x, sine * scale.x};
            up = {-sine * scale.y, cosine * scale.y};
        }
        if (bone.above >= 0) {
            const BonePlace& above = bones[bone.above];
            const auto along = [&](Vec2 v) { return above.right * v.x + above.up * v.y; };
            bones[i] = {along(right), along(up), above.at + along(at)};
        } else {
            bones[i] = {right, up, at};
        }
    }
}

void Skeleton::PlacePictures(const SkeletonData& of) const {
    const SkeletonData::Skin& dress = of.SkinNamed(posed.skin);
    const float side = posed.mirrored ? -unit : unit;
    Vec2 low{INFINITY, INFINITY};
    Vec2 high = -low;
    std::size_t used = 0;  // of the meshes, one after the other
    for (std::size_t i = 0; i < of.Parts().size(); ++i) {
        const SkeletonData::Part& part = of.Parts()[i];
        const Clip::PartMotion* motion = posed.clip ? posed.clip->ofPart[i] : nullptr;
        const bool changes = motion && !motion->picture.IsEmpty();
        const int number = changes ? motion->picture.Last(posed.time).number : part.picture.number;
        if (number < 0)
            continue;
        const Sprite& sprite = *dress[number];
        const BonePlace& bone = bones[part.on];
        const Vec2 from = part.at - sprite.size * sprite.pivot;
        const Vec2 to = from + sprite.size;
        std::array<Vec2, 4> quad{from, {from.x, to.y}, to, {to.x, from.y}};
        for (Vec2& corner : quad) {
            corner = (bone.at + bone.right * corner.x + bone.up * corner.y) * Vec2{side, unit};
            low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
            high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
        }
        if (used == 0 || pictures[used - 1].texture != sprite.texture) {
            if (++used > pictures.size())
                pictures.emplace_back().glides = true;
            pictures[used - 1].texture = sprite.texture;
        }
        const Color tone = motion && !motion->color.IsEmpty() ? motion->color.At(posed.time) : Color();
        pictures[used - 1].AddQuad(quad, sprite.Uv(), tone);
    }
    if (used > 0)
        bounds = {low, high - low};
}

Box Skeleton::Bounds() const {
    Pose();
    return bounds;
}

void Skeleton::Build(std::vector<Mesh>& out) const {
    Pose();
    for (const Mesh& picture : pictures)
        if (!picture.corners.empty())
            out.push_back(picture);
}

void Skeleton::DrawOn(Painter& painter, const Placement& placement) const {
    Pose();
    Placement tinted = placement;
    tinted.tint = placement.tint * color;
    for (const Mesh& picture : pictures)
        if (!picture.corners.empty())
            painter.Draw(picture, material.get(), tinted);
}

}  // namespace engine
