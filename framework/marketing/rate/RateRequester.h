#pragma once

#include <memory>

namespace framework {

class IRateRequester {
public:
    virtual ~IRateRequester() = default;
    virtual void Request() = 0;
};

class DefaultRateRequester : public IRateRequester {
public:
    void Request() override;
};

// For the phone's own rating dialog. This game doesn't have it, so it opens the store, too.
class AndroidInAppReviewRateRequester : public DefaultRateRequester {
public:
    void Request() override;
};

namespace RateRequesterFactory {

std::unique_ptr<IRateRequester> Create(bool inAppReviewEnabled);

}  // namespace RateRequesterFactory
}  // namespace framework
