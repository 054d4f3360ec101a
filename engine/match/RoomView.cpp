#include "engine/match/RoomView.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/core/Clock.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {
constexpr float glideTime = 1 / 15.0f;  // as long as until the next news
constexpr float longestGlide = 5;       // units; farther is a jump
}  // namespace

void RoomView::Describe(Archive& archive) { archive("sendsPosition", sendsPosition); }

void RoomView::Call(std::string_view name, Values arguments) {
    RoomClient::Get().CallCopies(*this, name, std::move(arguments));
}

Event<const Values&, int>& RoomView::On(std::string_view name) {
    const auto found = calls.find(name);
    return found != calls.end() ? found->second : calls[std::string(name)];
}

void RoomView::GlideTo(Vec3 place) {
    constexpr double longestSilence = 3;  // seconds: some news is lost on its way
    constexpr float atOnce = 1;           // unit
    const double now = Clock::Get().RealTime();
    const auto passed = static_cast<float>(std::clamp(now - std::exchange(told, now), 0.0, longestSilence));
    const float way = Distance(Owner()->Position(), place);
    aim = place;
    if (fastest > 0 && way > fastest * passed + atOnce) {
        glides = way / fastest;
        return;
    }
    glides = way > longestGlide ? 0 : glideTime;
    if (glides == 0)
        Owner()->SetPosition(place);
}

void RoomView::Glide(float seconds) {
    if (glides <= 0)
        return;
    const Vec3 from = Owner()->Position();
    Owner()->SetPosition(seconds >= glides ? aim : from + (aim - from) * (seconds / glides));
    glides -= seconds;
}

}  // namespace engine
