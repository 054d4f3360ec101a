/*
 * Fades between two canvas groups in an endless task that OnStart launches. A full round lasts two
 * pauses, one for the gear and one for the picture.
 */
#include "framework/clans/panels/widgets/ProfileIconView.h"

#include <algorithm>

#include "engine/canvas/CanvasGroup.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"

namespace framework {

using engine::CanvasGroup;

void ProfileIconView::Describe(engine::Archive& archive) {
    archive.Needs("Face", iconGroup).Needs("Gear", gearGroup);
    archive("pauseTime", pauseTime)("gearTime", gearTime)("switchTime", switchTime);
}

void ProfileIconView::OnStart() {
    // A tween that outlasted the pause would still run when the next step begins, so a gearTime of
    // 3 with a pause of 2 becomes 2.
    gearTime = std::min(gearTime, pauseTime);
    switchTime = std::min(switchTime, pauseTime);
    iconGroup->alpha = 1;
    gearGroup->alpha = 0;
    Start(Alternate());
}

engine::Task<> ProfileIconView::Alternate() {
    co_await engine::Seconds(pauseTime);
    while (true) {
        Switch(true);
        // The turn is set back so that the gear starts each round from the same angle instead of
        // adding up quarter turns.
        gearGroup->Owner()->SetLocalTurn(0);
        engine::TurnBy(gearGroup->Owner(), -90, gearTime).With(engine::Ease::OutBack);
        co_await engine::Seconds(pauseTime);
        Switch(false);
        co_await engine::Seconds(pauseTime);
    }
}

void ProfileIconView::Switch(bool toGear) {
    engine::Animate(iconGroup.Get(), &CanvasGroup::alpha, toGear ? 0 : 1, switchTime);
    engine::Animate(gearGroup.Get(), &CanvasGroup::alpha, toGear ? 1 : 0, switchTime);
}

}  // namespace framework
