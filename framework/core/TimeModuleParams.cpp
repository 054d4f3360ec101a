/*
 * Ties each clock setting to its archive key, so renaming a key loses the match with data stored
 * under the old one.
 */
#include "framework/core/TimeModuleParams.h"

#include "engine/base/Archive.h"

namespace framework {

void TimeModuleParams::Describe(engine::Archive& archive) {
    archive("url", url)("saltKey", saltKey)("maxOfflinePauseTime", maxOfflinePauseTime);
    archive("maxOfflineTime", maxOfflineTime)("workWithoutInternet", workWithoutInternet);
    archive("serverTimeDelay", serverTimeDelay);
}

}  // namespace framework
