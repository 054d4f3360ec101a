#pragma once

#include <memory>

namespace framework {

// Leads who likes the game to where he can say so.
class IRateRequester {
public:
    virtual ~IRateRequester() = default;
    virtual void Request() = 0;
};

// The game's page in the store.
class DefaultRateRequester : public IRateRequester {
public:
    void Request() override;
};

// The phone's own question, which this game has not got: it leads to the store, too.
class AndroidInAppReviewRateRequester : public DefaultRateRequester {
public:
    void Request() override;
};

namespace RateRequesterFactory {

std::unique_ptr<IRateRequester> Create(bool inAppReviewEnabled);

}  // namespace RateRequesterFactory
}  // namespace framework
