#pragma once

#include "engine/base/Allowance.h"
#include "engine/core/Clock.h"
#include "game/common/Singleton.h"

namespace game {

// Limits the messages that correct differences between two devices. Otherwise a changed game could make an honest one
// send so many that the match rooms disconnect it.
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
