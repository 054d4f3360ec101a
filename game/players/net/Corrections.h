#pragma once

#include "engine/base/Allowance.h"
#include "engine/core/Clock.h"
#include "game/common/Singleton.h"

namespace game {

// What a device says only because another one sees the battle otherwise: denials, answers to them, and blows taken
// back. One limit covers them all: whatever a changed game claims or denies, it never makes an honest one say so much
// that the match rooms put it out.
class Corrections : public Singleton<Corrections> {
public:
    bool MaySay() {
        constexpr engine::Allowance::Rate most{.eachSecond = 20, .atOnce = 100};
        return said.Take(1, most, engine::Clock::Get().RealTime());
    }

private:
    engine::Allowance said;
};

}  // namespace game
