/*
 * Holds the data of the rating alerts: the template to show and the blocks to run for each answer.
 * RateFeature fills them in before it adds an alert, and the controllers read them.
 */
#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

class RateAlert : public Alert {
public:
    std::string Template() const override { return "common/Rate"; }

    foundation::Block<> BadRatedHandler, RateContinuedHandler, RatePostponedHandler;
};

class RewardRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateReward"; }

    foundation::Block<> RewardTaken;
    // For display; the amount given is read from RateParams.
    double RewardCount = 0;
};

class ReviewRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateReview"; }

    foundation::Block<> AppRatedHandler, RatePostponedHandler;
};

// Has no blocks, since neither of its answers changes the rating state.
class BadRateAlert : public Alert {
public:
    std::string Template() const override { return "common/RateBad"; }
};

}  // namespace framework
