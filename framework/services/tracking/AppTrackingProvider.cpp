/*
 * Hands out a new Android provider behind the common interface; the caller owns it.
 */
#include "framework/services/tracking/AppTrackingProvider.h"

#include "framework/services/tracking/AppTrackingAndroidProvider.h"

namespace framework {

std::unique_ptr<AppTrackingProvider> AppTrackingProviderFactory::Create() {
    return std::make_unique<AppTrackingAndroidProvider>();
}

}  // namespace framework
