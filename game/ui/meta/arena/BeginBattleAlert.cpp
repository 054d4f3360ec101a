/*
 * Forwards the clicks on its two buttons as events and displays the player and the time it is
 * given. It neither counts down nor closes itself; whoever listens to the events decides what
 * follows.
 */
#include "game/ui/meta/arena/BeginBattleAlert.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/common/P.h"
#include "game/ui/meta/arena/PlayerInfo.h"

namespace game {

void BeginBattleAlert::Describe(engine::Archive& archive) {
    archive.Needs("Content/Player", playerInfo).Needs("Time", timerText).Needs("Yes", accept).Needs("No", decline);
}

void BeginBattleAlert::OnStart() {
    accept->onClick.Connect(this, [this] { onAccept.Raise(); });
    decline->onClick.Connect(this, [this] { onDecline.Raise(); });
}

void BeginBattleAlert::UpdateInfo(const PlayerData& playerData) { playerInfo->UpdateInfo(playerData); }
void BeginBattleAlert::UpdateTimerText(int seconds) { timerText->text = P::Get().FormatTime(seconds, true); }

}  // namespace game
