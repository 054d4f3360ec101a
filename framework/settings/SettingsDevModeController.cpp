/*
 * Counts quick taps on a hidden entrance and asks the fragment on the same object to open the
 * developers' tools.
 */
#include "framework/settings/SettingsDevModeController.h"

#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

void SettingsDevModeController::Describe(engine::Archive& archive) {
    archive.Needs("DevMode", devModeButton);
    archive("tapsToActivateDevMode", tapsToActivateDevMode)("maxDelayBetweenTaps", maxDelayBetweenTaps);
}

void SettingsDevModeController::OnStart() {
    const auto* zelk = QNGC::Feature<ZELKFeature>();
    // This is decided once, at the start: without a started backend the button stays hidden.
    devModeButton->Owner()->SetActive(zelk && zelk->IsStarted() && !zelk->IsProduction());
    devModeButton->onClick.Connect(this, &SettingsDevModeController::OnTap);
}

void SettingsDevModeController::OnTap() {
    const double now = engine::Clock::Get().RealTime();
    // With the default values, taps at 10.0, 10.8 and 11.5 count 1, 2, 3 and open the tools. A
    // pause of over a second starts again at 1.
    taps = now - lastTap <= maxDelayBetweenTaps ? taps + 1 : 1;
    lastTap = now;
    if (taps < tapsToActivateDevMode)
        return;
    taps = 0;
    if (auto* fragment = Owner()->Get<Fragment>(); fragment && fragment->System)
        fragment->System->ShowDevMode();
}

}  // namespace framework
