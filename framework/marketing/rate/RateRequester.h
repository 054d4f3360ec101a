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

// Opens the store, because this game doesn't have the phone's own rating dialog.
class AndroidInAppReviewRateRequester : public DefaultRateRequester {
public:
    void Request() override;
};

namespace RateRequesterFactory {

std::unique_ptr<IRateRequester> Create(bool inAppReviewEnabled);

}  // namespace RateRequesterFactory
}  // namespace framework
