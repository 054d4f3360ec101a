/*
 * Moves the copies of an object from one reported position to the next. GlideTo sets the aim, and
 * each call of Glide goes a part of the way there. With a speed limit, ahead is the distance still
 * allowed: time and CatchUp raise it, moving uses it up, and Told respects it too.
 */
#include "engine/match/RoomView.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {
constexpr float glideTime = 1 / 15.0f;  // seconds until the next position usually arrives
constexpr float longestGlide = 5;       // units; over longer distances, copies without a speed limit jump
}  // namespace

void RoomView::Describe(Archive& archive) { archive("sendsPosition", sendsPosition); }

void RoomView::Call(std::string_view name, Values arguments) {
    RoomClient::Get().CallCopies(*this, name, std::move(arguments));
}

Event<const Values&, int>& RoomView::On(std::string_view name) {
    const auto found = calls.find(name);
    // Map entries don't move, so the returned reference stays valid when other names are added.
    return found != calls.end() ? found->second : calls[std::string(name)];
}

void RoomView::GlideTo(Vec3 place) {
    if (!sendsPosition)
        return;
    aim = place;
    glides = fastest == 0 && Distance(Owner()->Position(), place) > longestGlide ? 0 : glideTime;
    if (glides == 0)
        Owner()->SetPosition(place);
}

void RoomView::Glide(float seconds) {
    constexpr float longestSilence = 3;  // seconds of walking that a copy may catch up, because some positions get lost
    // The outer max keeps an allowance from CatchUp that is above the cap. At 4 units per second,
    // waiting alone saves up 12 units at most.
    if (fastest > 0)
        ahead = std::max(ahead, std::min(ahead + fastest * seconds, fastest * longestSilence));
    if (glides <= 0)
        return;
    const Vec3 from = Owner()->Position();
    // Calls of 1/60 second cover 1/4, 1/3, 1/2 and then all of the remaining way, so the speed is
    // even.
    const Vec3 next = seconds >= glides ? aim : from + (aim - from) * (seconds / glides);
    const float way = Distance(from, next);
    if (fastest > 0 && way > ahead) {
        // glides isn't reduced here, so the next call still heads for the aim.
        Owner()->SetPosition(from + (next - from) * (std::exchange(ahead, 0.0f) / way));
        return;
    }
    ahead = std::max(ahead - way, 0.0f);
    Owner()->SetPosition(next);
    glides -= seconds;
}

void RoomView::CatchUp(float silence) { ahead = std::max(ahead, fastest * silence); }

Vec3 RoomView::Told() const {
    const Vec3 from = Owner()->Position();
    if (mine || !sendsPosition)
        return from;
    const float way = Distance(from, aim);
    return fastest == 0 || way <= ahead ? aim : from + (aim - from) * (ahead / way);
}

}  // namespace engine
