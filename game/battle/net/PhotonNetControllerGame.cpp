/*
 * Stops and resumes a net battle when a matching message arrives, and limits how long it can stand
 * still. All ways out of a pause lead through PauseGame(false): a message, a lost player or
 * connection, the used-up time, and the end of this object.
 */
#include "game/battle/net/PhotonNetControllerGame.h"

#include "engine/core/Clock.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/rooms/ValueRecord.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"

namespace game {

void PhotonNetControllerGame::OnStart() {
    if (!BattleManager::IsNetGame())
        return engine::Destroy(Owner());
    engine::RoomClient& rooms = engine::RoomClient::Get();
    rooms.onEvent.Connect(this, [this](std::uint8_t code, const engine::Values& data, int) { OnEvent(code, data); });
    // A player who has gone can't end his own pause.
    rooms.onPlayerLeft.Connect(this, [this](const engine::RoomPlayer&) { PauseGame(false); });
    rooms.onLeft.Connect(this, [this] { PauseGame(false); });
    rooms.onDisconnected.Connect(this, [this](const std::string&) { PauseGame(false); });
}

void PhotonNetControllerGame::OnEvent(std::uint8_t code, const engine::Values& data) {
    struct Pause {
        auto Fields() { return std::tie(id, isPause); }
        int id = 0;
        bool isPause = false;
    };
    // The size is compared as well, so that a longer message whose first values happen to fit
    // isn't taken for a pause.
    const auto pause = engine::FromValues<Pause>(data);
    if (code == PauseGameCode && data.size() == 2 && pause && pause->id == NetControllerId)
        PauseGame(pause->isPause);
}

void PhotonNetControllerGame::PauseGame(bool isPause) {
    // Repeated calls change nothing, so every event may ask for the end of a pause without
    // checking. Only a new pause needs time left and a running battle.
    if (isPause == isPaused || (isPause && (left <= 0 || !BattleManager::IsRunning())))
        return;
    isPaused = isPause;
    P::Get().SetPause(*this, isPause, false);
    const engine::TextTable& texts = engine::TextTable::Get();
    if (isPause)
        Publish(ShowFullScreenAlertMsg(texts.Find("MESSAGE", {}, engine::LetterCase::FirstUpper),
                                       texts.Find("BATTLE_STOPPED"), false));
    else
        Publish(EmptyMsg(MessageID::DestroyFullScreenAlert));
}

void PhotonNetControllerGame::OnUpdate() {
    // Time counts only during a pause and isn't refilled in between: with 10 left, a pause of 4
    // leaves 6 for all later ones. Real time is used so that the countdown doesn't depend on the
    // stopped game.
    if (isPaused && (left -= engine::Clock::Get().RealDelta()) <= 0)
        PauseGame(false);
}

void PhotonNetControllerGame::OnDestroy() { PauseGame(false); }

}  // namespace game
