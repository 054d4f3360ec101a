/*
 * Makes the button on the same object open the clans' screen. The screens feature is looked up at
 * each tap, not at the start.
 */
#include "framework/clans/panels/OpensClans.h"

#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

void OpensClans::OnStart() {
    Owner()->Get<engine::Button>()->onClick.Connect(
        this, [] { QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenClans(); });
}

}  // namespace framework
