#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// Asks whether the player likes the game.
class RateAlert : public Alert {
public:
    std::string Template() const override { return "common/Rate"; }

    foundation::Block<> BadRatedHandler, RateContinuedHandler, RatePostponedHandler;
};

class RewardRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateReward"; }

    foundation::Block<> RewardTaken;
    double RewardCount = 0;
};

class ReviewRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateReview"; }

    foundation::Block<> AppRatedHandler, RatePostponedHandler;
};

// For players who don't like the game: lets them write to support.
class BadRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateBad"; }
};

}  // namespace framework
