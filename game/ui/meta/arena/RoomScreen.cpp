/*
 * Runs a duel's room from the wait for an opponent to the launch of the battle. The same screen
 * serves both players, and isCreator decides the role: the creator is asked whether to fight and
 * sends LoadGame, while the guest waits for that event. `countdown` holds the timer of either
 * role, so that an answer or a departure can stop it; `opening` holds the creator's attempts to
 * open a lost room again. Handlers change `opponent` and these tasks first and then call
 * UpdateRoomInfo, which derives the display from them.
 */
#include "game/ui/meta/arena/RoomScreen.h"

#include <string>

#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/language/LetterCase.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/BattleManager.h"
#include "game/battle/net/PhotonManager.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/PlayerData.h"
#include "game/ui/meta/arena/BeginBattleAlert.h"
#include "game/ui/meta/arena/CancelBattleAlert.h"
#include "game/ui/meta/arena/PlayerInfo.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

using engine::RoomClient;

void RoomScreen::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", roomNameText).Needs("Status/Title", statusBarText);
    archive.Needs("Left", leftPlayerInfo).Needs("Right", rightPlayerInfo).Needs("RightEmpty", rightPlayerInfoEmpty);
    archive.Needs("Cancel", cancelButton).Needs("RightEmpty/Call", callButton);
}

// Subscribes to the room's events here, because they may be raised before OnStart.
void RoomScreen::OnCreate() {
    RoomClient& rooms = RoomClient::Get();
    rooms.onJoined.Connect(this, &RoomScreen::OnJoinedRoom);
    rooms.onPlayerEntered.Connect(this, &RoomScreen::OnPlayerEntered);
    rooms.onPlayerLeft.Connect(this, [this](const engine::RoomPlayer&) { OnPlayerLeft(); });
    rooms.onLeft.Connect(this, [this] {
        if (!isCreator)  // the creator has refused to fight, or didn't begin in time
            ShowCancelBattleAlert("YOUR_OPPONENT_SAYS_NOT_NOW");
    });
    rooms.onDisconnected.Connect(this, [this](const std::string&) { OnConnectionLost(); });
    rooms.onFailed.Connect(this, [this](engine::RoomRequest request, engine::RoomFailure code, const std::string& why) {
        foundation::Logger::Warning("RoomScreen",
                                    std::string(request == engine::RoomRequest::Create ? "Create" : "Join") +
                                        " room failed: " + std::to_string(static_cast<int>(code)) + " " + why);
        AnalyticManager::Get().SendCustomGameClosed(joinedCounter > 0);
    });
    PhotonManager::Get().OnEvent.Connect(this, [this](PhotonEventCode code) {
        // The creator launches by himself in AcceptBattle, so only the guest reacts. He stops his
        // timer first, or it would take him out of the room during the battle.
        if (code != PhotonEventCode::LoadGame || isCreator)
            return;
        countdown.Stop();
        Launch();
    });
}

void RoomScreen::OnStart() {
    // An alert about a prize would cover the battle, which starts by itself.
    prizeHold = BattleManager::Get().HoldPrizes();
    cancelButton->onClick.Connect(this, &RoomScreen::CancelBattle);
    leftPlayerInfo->UpdateInfo(*PlayerData::GetMyPlayerData());
    roomNameText->text = "…";
    UpdateRoomInfo();
    Start(OfferToCall());
}

// Shows the button with which the player invites a friend to these services, if friends can join them.
engine::Task<> RoomScreen::OfferToCall() {
    auto* referrals = framework::QNGC::Feature<framework::ReferralsFeature>();
    if (!referrals)
        co_return;
    callButton->onClick.Connect(this, [referrals] { referrals->ShareLink(); });
    const auto link = co_await referrals->LoadLink();
    // The button lies inside RightEmpty, so even with a link it's seen only while the opponent's
    // place is free.
    callButton->Owner()->SetActive(link.Success() && !link.Result().empty());
}

void RoomScreen::OnDestroy() { prizeHold.reset(); }

void RoomScreen::UpdateRoomInfo() {
    const bool isInRoom = RoomClient::Get().State() == engine::RoomState::InRoom;
    // An opponent whose data can't be used is null, so his place counts as empty although he is in
    // the room.
    const bool isFull = isInRoom && opponent;
    const bool isOpening = !isInRoom && opening.Running();
    // During the first join there is nothing to cancel yet, but the player can give up while a
    // lost room is being opened again.
    cancelButton->Owner()->SetActive(isInRoom || isOpening);
    if (isInRoom)
        roomNameText->text = RoomClient::Get().Room().name;
    rightPlayerInfo->Owner()->SetActive(isFull);
    rightPlayerInfoEmpty->SetActive(!isFull);
    if (isFull)
        rightPlayerInfo->UpdateInfo(*opponent);
    statusBarText->text = engine::TextTable::Get().Find(isFull      ? "WAIT_BATTLE_START"
                                                        : isOpening ? "CONNECTING"
                                                                    : "WAIT_SECOND_PLAYER");
}

void RoomScreen::OnJoinedRoom() {
    // The creator is the first in his room and finds one player, himself; a guest finds two.
    isCreator = RoomClient::Get().Players().size() == 1;
    for (const engine::RoomPlayer& player : RoomClient::Get().Players())
        if (player.number != RoomClient::Get().Me())
            opponent = PhotonManager::GetPlayerData(player);
    if (!isCreator)
        countdown = Start(WaitForBeginning());
    UpdateRoomInfo();
}

engine::Task<> RoomScreen::WaitForBeginning() {
    constexpr float slowLine = 15;  // additional seconds for a slow connection
    // With a timer of 10 this is 25 seconds. The creator's countdown takes about 11, since it
    // waits a second after each number from 10 to 0, so some 14 remain for a slow connection.
    co_await engine::RealSeconds(BeginBattleTimer + slowLine);
    RoomClient::Get().Leave();
}

void RoomScreen::OnPlayerEntered(const engine::RoomPlayer& player) {
    // Counts everyone who enters, even a player who is kicked below, and isn't lowered when one
    // leaves. The analytics only ask whether it's above zero.
    ++joinedCounter;
    opponent = PhotonManager::GetPlayerData(player);
    if (!opponent)  // the opponent's data can't be used
        return PhotonManager::Get().KickPlayer();
    UpdateRoomInfo();
    question = &PvPLobby::Get().ShowAlert<BeginBattleAlert>("menu/BeginBattle");
    question->UpdateInfo(*opponent);
    question->onAccept.Connect(this, &RoomScreen::AcceptBattle);
    question->onDecline.Connect(this, &RoomScreen::DeclineBattle);
    countdown = Start(BattleCountdown());
}

void RoomScreen::OnPlayerLeft() {
    countdown.Stop();
    opponent = nullptr;
    // Without its creator the duel is over for the guest. The creator keeps his room and waits for
    // another player.
    if (!isCreator)
        return ShowCancelBattleAlert("YOUR_OPPONENT_HAS_LEFT");
    PvPLobby::Get().HideAlert();
    UpdateRoomInfo();
}

// The creator may lose the connection, and with it his room, while he calls a friend in another app. So the game opens
// the room again.
void RoomScreen::OnConnectionLost() {
    // The connection may fail again during OpenAgain, which goes on trying until its time is over,
    // so a second task isn't needed.
    if (opening.Running())
        return;
    // Also covers a loss before the first join, as isCreator is false until then.
    if (!isCreator) {
        PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
        return framework::ShowToast(framework::NotificationType::Warning, "CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
    }
    countdown.Stop();
    opponent = nullptr;
    PvPLobby::Get().HideAlert();
    // The room is gone with the connection, so its name comes from the label and the rating flag
    // from the cache.
    opening = Start(OpenAgain(roomNameText->text, PhotonManager::Get().CachedCurrentRoomData().RatingGame));
    UpdateRoomInfo();
}

// Takes `name` by value, because the coroutine goes on after the caller's text may have changed.
engine::Task<> RoomScreen::OpenAgain(std::string name, bool isRated) {
    constexpr double patience = 30;
    constexpr float secondsBetweenAttempts = 1;
    const double end = engine::Clock::Get().RealTime() + patience;
    // The time is checked only between attempts, so the last one may end after the 30 seconds. The
    // pause before each attempt limits them to about 30.
    while (engine::Clock::Get().RealTime() < end) {
        co_await engine::RealSeconds(secondsBetweenAttempts);
        if (!PhotonManager::Get().InLobby() || PhotonManager::Get().CachedRoomData().contains(name))
            continue;  // for a while, the old room may still use the name
        PhotonManager::Get().CreateRoom(GameMode::CustomPvP, CastleConfigType::Arena,
                                        ArenaManager::GetRandomArenaCastleConfig(), name, isRated, {}, {});
        // The state tells the result once it's no longer Joining. If that isn't InRoom, the loop
        // tries again, unless the player is locked out.
        co_await engine::Until([] { return RoomClient::Get().State() != engine::RoomState::Joining; });
        if (RoomClient::Get().State() == engine::RoomState::InRoom)
            co_return;
        if (PhotonManager::Get().IsLockedOut()) {  // a message has already told the player why
            PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
            co_return;
        }
    }
    PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
    framework::ShowToast(framework::NotificationType::Warning, "YOUR_DUEL_WAS_CLOSED");
}

void RoomScreen::ShowCancelBattleAlert(const char* reason) {
    if (PvPLobby::Get().CurrentScreen() != PvPLobby::Screen::Room)
        return;  // the player has left the room himself
    auto& alert = PvPLobby::Get().ShowAlert<CancelBattleAlert>("menu/CancelBattle");
    // The client may have left the room by now, so the name comes from the label and the data from
    // the cache.
    alert.room = {roomNameText->text, PhotonManager::Get().CachedCurrentRoomData()};
    alert.reason = reason;
}

void RoomScreen::CancelBattle() {
    // Sent first, because the next line closes the window of this screen, to which joinedCounter
    // belongs.
    AnalyticManager::Get().SendCustomGameClosed(joinedCounter > 0);
    PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
}

engine::Task<> RoomScreen::BattleCountdown() {
    for (int left = BeginBattleTimer; left >= 0; --left) {
        if (question)
            question->UpdateTimerText(left);
        co_await engine::RealSeconds(1);
    }
    AcceptBattle();
}

// Called by the alert's button and by the end of the countdown. After a press the countdown has to
// stop, or it would accept a second time.
void RoomScreen::AcceptBattle() {
    countdown.Stop();
    PvPLobby::Get().HideAlert();
    // The event goes out before Launch, which may open the lobby and so leave the room through
    // which the guest gets it.
    PhotonManager::Get().SendEvent(PhotonEventCode::LoadGame);
    Launch();
}

void RoomScreen::DeclineBattle() {
    countdown.Stop();
    PvPLobby::Get().HideAlert();
    PhotonManager::Get().KickPlayer();
}

void RoomScreen::Launch() {
    PhotonManager::Get().LaunchGame();
    // Initializing means that the launch is under way. In any other state the player returns to
    // the lobby, and OpenScreen leaves the room for him.
    if (BattleManager::BattleState() != BattleState::Initializing)  // the log says why it failed
        PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
}

}  // namespace game
