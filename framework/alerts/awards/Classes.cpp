/*
 * Adds the component classes for award alerts to the engine's class registry with a single call.
 */
#include "framework/alerts/awards/Classes.h"

#include "engine/base/Classes.h"
#include "framework/alerts/awards/AwardAlertController.h"
#include "framework/alerts/awards/BaseAwardObject.h"

namespace framework {

void RegisterAwards() {
    engine::Classes::Get().Add<AwardAlertController, BaseAwardObject, BonusRestartAlertController>();
}

}  // namespace framework
