/*
 * Lets the player ping a clan member and shows when that is possible or how long he must wait.
 * UpdateView sets the member and the clan. From then on ShowWhetherCanPing asks PingManager for
 * the state on each update, so the objects change by themselves when the waiting time ends or a
 * ping was sent.
 */
#include "framework/clans/screens/profile/ProfilePingController.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/DateUtils.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PingManager.h"

namespace framework {

void ProfilePingController::Describe(engine::Archive& archive) {
    archive("pingRoot", pingRoot)("timerText", timerText)("pingButton", pingButton);
    archive("pingAvailableObjects", pingAvailableObjects)("pingUnavailableObjects", pingUnavailableObjects);
}

void ProfilePingController::OnCreate() {
    pingButton->onClick.Connect(this, [this] { Start(PingPlayer()); });
}

void ProfilePingController::UpdateView(std::string id, ClanPtr hisClan) {
    playerId = std::move(id);
    clan = std::move(hisClan);
    // Redraws at once, so the previous player's state isn't left until the next update.
    ShowWhetherCanPing();
}

void ProfilePingController::ShowWhetherCanPing() {
    const auto* pings = ClanCore::Get().Modules.Get<PingManager>();
    // Without the ping module or a clan, a default PingAvailability stands for the answer, and the
    // code below needs no special case.
    const PingAvailability can = pings && clan ? pings->CanPingPlayer(playerId, *clan) : PingAvailability();
    // The root stays visible while the player waits. With a remaining time and Available false,
    // the root and the unavailable objects are shown and the available ones are hidden.
    pingRoot->SetActive(can.Available || can.TimeLeft);
    for (const engine::Ref<engine::Object>& one : pingAvailableObjects)
        one->SetActive(can.Available);
    for (const engine::Ref<engine::Object>& one : pingUnavailableObjects)
        one->SetActive(!can.Available);
    // Without a remaining time the text keeps its last value.
    if (can.TimeLeft)
        timerText->text = foundation::DateUtils::BuildHHMMSS(static_cast<double>(*can.TimeLeft));
}

engine::Task<> ProfilePingController::PingPlayer() {
    const auto pinged = co_await ClanCore::Get().Modules.Get<PingManager>()->PingPlayer(playerId, clan);
    // Failures are told to the player. A success shows itself through the next ShowWhetherCanPing.
    if (!pinged.Success())
        Tell({"Ping"}, pinged);
}

}  // namespace framework
