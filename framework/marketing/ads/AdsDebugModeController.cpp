/*
 * Connects a button to the debugger of the ads service. The button is bound under the data name
 * "Networks", not its field name, and must be set before OnStart uses it.
 */
#include "framework/marketing/ads/AdsDebugModeController.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Ads.h"
#include "engine/widgets/Button.h"

namespace framework {

void AdsDebugModeController::Describe(engine::Archive& archive) {
    archive.Needs("Networks", openApplovinMaxMediationDebugger);
}

void AdsDebugModeController::OnStart() {
    openApplovinMaxMediationDebugger->onClick.Connect(this, [] { engine::Ads::Get().ShowDebugger(); });
}

}  // namespace framework
