/*
 * Adds the three component types of the save alerts to the engine's class registry in a single
 * call.
 */
#include "framework/save/alerts/Classes.h"

#include "engine/base/Classes.h"
#include "framework/save/alerts/SaveItem.h"
#include "framework/save/alerts/SaveRestoreAlertController.h"
#include "framework/save/alerts/SaveSelectAlertController.h"

namespace framework {

void RegisterSaveAlerts() {
    engine::Classes::Get().Add<SaveItem, SaveRestoreAlertController, SaveSelectAlertController>();
}

}  // namespace framework
