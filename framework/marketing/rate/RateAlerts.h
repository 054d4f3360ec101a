#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// Does the player like the game?
class RateAlert : public Alert {
public:
    std::string Template() const override { return "common/Rate"; }

    foundation::Block<> BadRatedHandler, RateContinuedHandler, RatePostponedHandler;
};

// A gift for those who do.
class RewardRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateReward"; }

    foundation::Block<> RewardTaken;
    double RewardCount = 0;
};

// Will he say so in the store?
class ReviewRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateReview"; }

    foundation::Block<> AppRatedHandler, RatePostponedHandler;
};

// What went wrong? He may write to support.
class BadRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateBad"; }
};

}  // namespace framework
