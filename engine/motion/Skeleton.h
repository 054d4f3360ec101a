#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/motion/Played.h"
#include "engine/motion/Pose.h"

namespace engine {

class Clip;
class SkeletonData;

// Events are raised on time, whether the figure is drawn or not. After a clip has ended, its last pose stays.
class Skeleton : public Drawable {
public:
    void Describe(Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    Asset<SkeletonData> data;
    std::string clip;  // played first, and after each Reset
    bool loop = true;
    std::string skin = "default";
    float timeScale = 1;
    bool mirrored = false;
    bool realTime = false;  // true: it also moves while the game is paused

    void Reset();  // call this after changing `data` or `clip`

    // Replaces the present clip and the queue. If there is no such clip, returns null and changes nothing.
    std::shared_ptr<Played> Play(std::string_view clip, bool loop);
    // Plays the clip after those in the queue. A looping clip before it ends with its present round.
    std::shared_ptr<Played> Queue(std::string_view clip, bool loop);
    std::shared_ptr<Played> Now() const { return playing.played; }

    Event<const Played&, const std::string&> onEvent;
    Event<const Played&> onComplete;

    Box Bounds() const override;
    Box Reach() const override;
    void Build(std::vector<Mesh>& out) const override;
    void ShowAt(float pixels) override;
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    friend class Skeletons;

    struct Track {
        std::shared_ptr<Played> played;
        Asset<SkeletonData> data;  // keeps `clip` alive if the skeleton gets other data
        const Clip* clip = nullptr;
        std::size_t nextEvent = 0;
        float seen = 0;  // the clip's time after the last frame; `played->time` may have been changed since
        std::uint64_t frame = 0;
        bool over = false;
    };

    Track Make(std::string_view clip, bool loop);
    void Advance(float seconds, std::uint64_t frame);
    bool AdvanceQuietly(float seconds);
    // Both return false if a handler has started another clip or disabled the skeleton.
    bool RaiseEvents(const std::shared_ptr<Played>& played, float until);
    bool RaiseComplete(const std::shared_ptr<Played>& played);
    float Time() const;
    const Pose& PoseAt(float time) const;

    Track playing;
    std::vector<Track> queue;
    std::shared_ptr<Played> spare;
    bool awake = false;
    int detail = 0;
    mutable Pose pose;
};

}  // namespace engine
