/*
 * Keeps the choice of provider in one place; each call builds a new AppTrackingAndroidProvider.
 */
#include "framework/marketing/tracking/AppTrackingProvider.h"

#include "framework/marketing/tracking/AppTrackingAndroidProvider.h"

namespace framework {

std::unique_ptr<AppTrackingProvider> AppTrackingProviderFactory::Create() {
    return std::make_unique<AppTrackingAndroidProvider>();
}

}  // namespace framework
