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

// A figure that moves. Its events come on time, drawn or not; a finished clip holds its last pose.
class Skeleton : public Drawable {
public:
    void Describe(Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    Asset<SkeletonData> data;
    std::string clip;  // what it plays when it wakes
    bool loop = true;
    std::string skin = "default";
    float timeScale = 1;
    bool mirrored = false;
    bool realTime = false;  // moves on while the game is paused

    void Reset();  // starts anew, after `data` or `clip` was changed

    // In place of the present one and those that wait; none when there is no such clip, and nothing changes.
    std::shared_ptr<Played> Play(std::string_view clip, bool loop);
    std::shared_ptr<Played> Queue(std::string_view clip, bool loop);  // when the present one, or its round, is over
    std::shared_ptr<Played> Now() const { return playing.played; }

    Event<const Played&, const std::string&> onEvent;
    Event<const Played&> onComplete;  // at the end of every round

    Box Bounds() const override;
    Box Reach() const override;
    void Build(std::vector<Mesh>& out) const override;
    void ShowAt(float pixels) override;
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    friend class Skeletons;

    struct Track {
        std::shared_ptr<Played> played;
        Asset<SkeletonData> data;  // `clip` belongs to it
        const Clip* clip = nullptr;
        std::size_t nextEvent = 0;
        float seen = 0;           // its time, as it was left; somebody may have set another since
        std::uint64_t frame = 0;  // in which it began
        bool over = false;
    };

    Track Make(std::string_view clip, bool loop);
    void Advance(float seconds, std::uint64_t frame);
    bool AdvanceQuietly(float seconds);                                    // false: an event comes, or the end
    bool RaiseEvents(const std::shared_ptr<Played>& played, float until);  // false: another clip took its place
    bool RaiseComplete(const std::shared_ptr<Played>& played);
    float Time() const;
    const Pose& PoseAt(float time) const;

    Track playing;
    std::vector<Track> queue;
    std::shared_ptr<Played> spare;  // the one before: its memory serves for the next
    bool awake = false;
    int detail = 0;  // of its pictures; 0: the usual ones
    mutable Pose pose;
};

}  // namespace engine
