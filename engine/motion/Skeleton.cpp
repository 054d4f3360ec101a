#include "engine/motion/Skeleton.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/motion/Clip.h"
#include "engine/motion/SkeletonData.h"
#include "engine/motion/Skeletons.h"
#include "engine/picture/Painter.h"

namespace engine {

namespace {

constexpr float slack = 1e-5f;  // seconds; the sum of frame times may miss a moment by this much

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
    if (spare.use_count() == 1) {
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
    spare = std::make_shared<Played>();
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

void Skeleton::Advance(float seconds, std::uint64_t frame) {
    if (!playing.played || playing.over)
        return;
    // A clip stands still in its first frame, so that it ends together with a task that waits for the same time.
    float left = playing.frame == frame ? 0 : seconds * std::max(timeScale, 0.0f);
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

// The quick way for most frames. Returns false, and changes nothing, if an event or the clip's end is due, or if
// somebody has changed Played::time.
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

const Pose& Skeleton::PoseAt(float time) const {
    pose.Take({playing.data ? playing.data : data, playing.clip, time, skin, mirrored, detail});
    return pose;
}

float Skeleton::Time() const { return playing.played ? playing.played->time : 0; }

void Skeleton::ShowAt(float pixels) {
    const Asset<SkeletonData>& of = playing.data ? playing.data : data;
    detail = of ? of->DetailFor(pixels) : 0;
}

Box Skeleton::Bounds() const { return PoseAt(Time()).Bounds(); }

Box Skeleton::Reach() const {
    const Asset<SkeletonData>& of = playing.data ? playing.data : data;
    return of ? of->Reach() : Box();
}

void Skeleton::Build(std::vector<Mesh>& out) const {
    for (const Mesh& picture : PoseAt(Time()).Pictures())
        if (!picture.corners.empty())
            out.push_back(picture);
}

void Skeleton::DrawOn(Painter& painter, const Placement& placement) const {
    const float time = Time();
    const bool isInCrowd = playing.clip && time < playing.clip->length && CrowdPoses::Suits(Length(placement.up));
    Placement tinted = placement;
    tinted.tint = placement.tint * color;
    const std::vector<Mesh>& pictures =
        isInCrowd ? playing.data->Crowd().Near({playing.data, playing.clip, time, skin, mirrored, detail})
                  : PoseAt(time).Pictures();
    for (const Mesh& picture : pictures)
        if (!picture.corners.empty())
            painter.Draw(picture, material.get(), tinted);
}

}  // namespace engine
