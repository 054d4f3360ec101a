/*
 * The registry is created on first use, so static initializers can already add to it.
 */
#include "framework/core/features/FeatureKinds.h"

namespace framework {

FeatureKinds& FeatureKinds::Get() {
    static FeatureKinds kinds;
    return kinds;
}

}  // namespace framework
