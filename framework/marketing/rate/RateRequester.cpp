/*
 * Asks for a rating by opening the store with the rate data of CoreDefaultsFeature; the factory
 * gives out this way of asking whatever its argument is.
 */
#include "framework/marketing/rate/RateRequester.h"

#include "foundation/Logger.h"
#include "foundation/NativeUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void DefaultRateRequester::Request() {
    foundation::NativeUtils::OpenRate(QNGC::Feature<CoreDefaultsFeature>()->RateData());
}

void AndroidInAppReviewRateRequester::Request() {
    foundation::Logger::Log("AndroidInAppReviewRateRequester",
                            "Error: [-1] No in-app review installed, falling back to opening store");
    // The qualified name runs the base version; a plain Request() would call itself without end.
    DefaultRateRequester::Request();
}

std::unique_ptr<IRateRequester> RateRequesterFactory::Create(bool) { return std::make_unique<DefaultRateRequester>(); }

}  // namespace framework
