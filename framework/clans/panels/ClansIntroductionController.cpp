/*
 * Opens a ranking of clans, after a delay, for a registered player who has no clan.
 * CheckIntroduction can be called on each refresh, because its conditions decide whether anything
 * happens.
 */
#include "framework/clans/panels/ClansIntroductionController.h"

#include "engine/base/Archive.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"
#include "framework/clans/ClanCore.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

void ClansIntroductionController::Describe(engine::Archive& archive) {
    archive("introductionTop", introductionTop)("openTopDelay", openTopDelay);
}

void ClansIntroductionController::CheckIntroduction() {
    // IntroduceClans is called only when the delay is over, so until then opening.IsRunning() is
    // what prevents a second timer.
    const ClanCore& core = ClanCore::Get();
    if (core.Registered() && core.State.Initialized && core.State.Status() == UserStatus::NoClan &&
        !core.State.ClansIntroduced && !opening.IsRunning())
        OpenRecommendations(openTopDelay);
}

void ClansIntroductionController::OpenRecommendations(float delay) {
    // Without a delay the ranking opens within this call, and no tween is started.
    if (delay <= 0)
        return OpenRecommendations();
    opening = engine::Later(this, delay, [this] { OpenRecommendations(); }).RealTime();
}

void ClansIntroductionController::OpenRecommendations() {
    ClanCore::Get().IntroduceClans();
    engine::Above<CorePanel>(*this).FragmentsSystem()->ShowClanTop(TopTargetType::Clans, introductionTop);
}

}  // namespace framework
