#include "services/ServicesClock.h"

#include <cmath>
#include <string>
#include <utility>

#include "engine/data/Log.h"

namespace services {

static constexpr double usual = 60;  // seconds; smaller corrections of the machine's clock are normal

ServicesClock::ServicesClock(std::function<double()> clock, std::function<double()> steady)
    : machine(std::move(clock)),
      sinceBoot(steady ? std::move(steady) : machine),
      offset(machine() - sinceBoot()),
      latest(Now()) {}

void ServicesClock::Doubt() const {
    engine::Log(engine::LogLevel::Warning, "This machine's clock has jumped by " + std::to_string(std::llround(jump)) +
                                               " seconds. The services accept the new time after an hour.");
}

bool ServicesClock::Follow() {
    constexpr double believed = 3'600;
    constexpr double oldest = 1'577'836'800;  // 2020; a machine without a battery shows an earlier time
    const double apart = machine() - Now();
    if (std::abs(apart) < usual) {
        offset += apart;
        jump = 0;
    } else if (std::abs(apart - jump) >= usual) {
        jump = apart;
        since = sinceBoot();
        Doubt();
    } else if (sinceBoot() - since >= believed && machine() > oldest) {
        offset += apart;
        jump = 0;
    }
    const bool isBack = Now() < latest - usual;
    latest = Now();
    return isBack;
}

ServicesClock::Note ServicesClock::Noted() const {
    return {.time = static_cast<std::int64_t>(Now()), .doubted = jump == 0 ? 0 : sinceBoot() - since};
}

void ServicesClock::GoOnFrom(const Note& last) {
    const double behind = static_cast<double>(last.time) - Now();
    if (behind < usual)
        return;
    offset += behind;
    latest = Now();
    jump = -behind;
    since = sinceBoot() - last.doubted;
    Doubt();
}

}  // namespace services
