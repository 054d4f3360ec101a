/*
 * Keeps the device connected to the match rooms and takes two players from a list of open rooms
 * into a running battle. After Initialize, the service's events drive everything: a connection
 * leads to the lobby, the lobby fills the room lists, and the one pending request ends in OnJoined
 * or OnFailed. The request's callbacks and game mode are kept in members, so a new request is
 * accepted only in the lobby. LaunchGame builds the same battle on both devices from the joined
 * room's data and the players' properties. From then on Hear passes on orders, but only from the
 * device that a battle member belongs to.
 */
#include "game/battle/net/PhotonManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/base/Random.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/match/RoomClient.h"
#include "engine/rooms/ValueRecord.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/net/PhotonPrefabPool.h"
#include "game/common/P.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/LocalPlayerRts.h"
#include "game/players/PlayerData.h"
#include "game/players/net/DamageAllowance.h"
#include "game/players/net/NetVictory.h"
#include "game/players/net/PlayerActions.h"
#include "game/players/net/Whereabouts.h"

namespace game {

using engine::RoomClient;
using engine::RoomState;
using framework::QNGC;

namespace {

constexpr const char* tag = "PhotonManager";
constexpr int seeds = 999'999;

void Tell(const std::string& text) { foundation::Logger::Log(tag, text); }

}  // namespace

// The enumerator's own name is the lobby's name for the service, so renaming it would lead to a
// different lobby.
void PhotonManager::JoinLobby(Lobby lobbyType) { RoomClient::Get().JoinLobby(engine::NameOf(lobbyType)); }

void PhotonManager::Initialize() {
    // A second call would subscribe everything twice, and each event would then be handled twice.
    if (!subscriptions.empty())
        return;
    // This must be known before the first connection, because OnRooms sorts the rooms by it and
    // CreateRoom and JoinRandom send it.
    dataDigest = framework::ContentFiles::Get().DigestOf(
        {"config.json", "castles.json", "units", "effects", "maps", "prices", "waves"});
    RoomClient& service = RoomClient::Get();
    // The pass is built anew on each call, so that it contains the service time of that moment and
    // not that of the start.
    service.pass = [] {
        const LocalPlayerRts& player = LocalPlayerRts::Get();
        return remote::RoomPass{player.Id(), framework::TimeModule::ServiceTime()}.Text(player.PrivateKey());
    };
    subscriptions.push_back(service.onConnected.Subscribe([] {
        Tell("Joined to " + RoomClient::Get().Region() + " region");
        JoinLobby(Lobby::Custom);
    }));
    subscriptions.push_back(service.onLobby.Subscribe([this] {
        Tell("Joined to " + engine::NameOf(Lobby::Custom) + " lobby");
        rooms.clear();  // the lobby sends all of them again
        roomsWithOtherData.clear();
    }));
    subscriptions.push_back(service.onDisconnected.Subscribe([this](const std::string& why) {
        foundation::Logger::Warning(tag, "The connection to other players was lost: " + why);
        // The toast appears only when the refusal differs from that of the previous disconnection.
        // With OtherVersion, OtherVersion, no refusal, OtherVersion, it appears the first and the
        // fourth time; otherwise the retries would repeat it every few seconds.
        if (const auto refusal = RoomClient::Get().Refusal(); std::exchange(lastRefusal, refusal) != refusal && refusal)
            framework::ShowToast(framework::NotificationType::Warning, refusal == engine::RoomRefusal::OtherVersion
                                                                           ? "DUELS_OF_ANOTHER_VERSION"
                                                                           : "DUELS_PUT_YOU_OUT");
        // A request that was under way gets no other answer after the connection is lost, so it
        // fails here before the next attempt is planned.
        OnFailed();
        Reconnect();
    }));
    subscriptions.push_back(service.onRooms.Subscribe([this](const auto& changed) { OnRooms(changed); }));
    subscriptions.push_back(service.onJoined.Subscribe([this] { OnJoined(); }));
    subscriptions.push_back(
        service.onFailed.Subscribe([this](engine::RoomRequest, engine::RoomFailure why, const std::string&) {
            // This is set before OnFailed, so that the request's fail callback can already ask
            // IsLockedOut().
            isLockedOut = why == engine::RoomFailure::OthersWaited;
            if (isLockedOut)
                framework::ShowToast(framework::NotificationType::Warning, "OTHERS_HAVE_WAITED_FOR_YOU");
            OnFailed();
        }));
    subscriptions.push_back(service.onEvent.Subscribe(
        [this](std::uint8_t code, const engine::Values& data, int sender) { Hear(code, data, sender); }));
    // Connect gives up without a retry while IsPvPActive() is false, so the two events that can
    // change this call it again. The direct call at the end serves the case that both conditions
    // are already met.
    if (auto* server = QNGC::Feature<framework::GameServerFeature>())
        subscriptions.push_back(server->PlayerCore.UserRegistered.Subscribe([this] { Connect(); }));
    if (auto* arena = P::Get().Arena())
        subscriptions.push_back(arena->ArenaSynchronized.Subscribe([this] { Connect(); }));
    Connect();
}

bool PhotonManager::IsPvPActive() {
    // A feature that doesn't exist sets no condition: without a game server and an arena the
    // result is true.
    const auto* server = QNGC::Feature<framework::GameServerFeature>();
    const auto* arena = P::Get().Arena();
    return (!server || server->PlayerCore.Registered()) && (!arena || arena->Active());
}

void PhotonManager::Connect() {
    const auto* server = QNGC::Feature<framework::GameServerFeature>();
    const std::string address = server ? server->PlayerCore.Params.Rooms : "";
    // Any state but Offline means that a connection exists or is being made, so extra calls do no
    // harm. Only an attempt that fails at once goes on to Reconnect; a later loss arrives through
    // onDisconnected.
    if (!IsPvPActive() || RoomClient::Get().State() != RoomState::Offline ||
        RoomClient::Get().Connect(address.empty() ? "local://rooms" : address, VersionNet))
        return;
    foundation::Logger::Warning(tag, "The match rooms can't be reached now.");
    Reconnect();
}

void PhotonManager::Reconnect() {
    // At most one wait runs at a time, even if several failures come within ReconnectTime.
    if (!reconnecting.Running())
        reconnecting = engine::App::Get().Start(ConnectLater(*this));
}

engine::Task<> PhotonManager::ConnectLater(PhotonManager& self) {
    co_await engine::RealSeconds(ReconnectTime);
    // The handle is emptied before Connect, because Connect may call Reconnect, which does nothing
    // while this task still counts as running. Without this, a second failure in a row would end
    // the attempts.
    self.reconnecting = {};
    self.Connect();
}

bool PhotonManager::InLobby() const { return RoomClient::Get().State() == RoomState::InLobby; }

void PhotonManager::OnRooms(const std::vector<engine::RoomInfo>& changed) {
    for (const engine::RoomInfo& room : changed) {
        RoomLobbyData data(room);
        // The service sends only rooms that have changed. Each is first taken out of both lists
        // and then put into at most one, so a room is never in both, and a removed one is in
        // neither.
        rooms.erase(room.name);
        roomsWithOtherData.erase(room.name);
        if (!room.removed && data.DataDigest != dataDigest)
            roomsWithOtherData.insert(room.name);
        else if (!room.removed)
            rooms[room.name] = std::move(data);
    }
    OnRoomListUpdateCallback.Raise();
}

int PhotonManager::GetRoomCountByGameMode(GameMode gameMode) const {
    return static_cast<int>(std::ranges::count_if(
        rooms, [&](const auto& room) { return room.second.GameMode == gameMode && !room.second.IsFull; }));
}

bool PhotonManager::Wait(GameMode gameMode, RoomCallback onSuccess, RoomCallback onFail) {
    // The check comes before any member is changed, so a refused request leaves the callbacks of
    // the one under way intact.
    if (!InLobby()) {
        onFail(gameMode);
        return false;
    }
    // The player's data must be set before the room is entered, since the other device reads it
    // from there in LaunchGame.
    SetPlayerProperties();
    isLockedOut = false;
    currentGameMode = gameMode;
    joinRoom = std::move(onSuccess);
    joinRoomFail = std::move(onFail);
    return true;
}

void PhotonManager::CreateRoom(GameMode gameMode, CastleConfigType configType, const MetaCastle& castleConfig,
                               const std::string& roomName, bool rating, RoomCallback onSuccess, RoomCallback onFail) {
    if (!Wait(gameMode, std::move(onSuccess), std::move(onFail)))
        return;
    const std::shared_ptr<PlayerData> host = PlayerData::GetMyPlayerData();
    RoomLobbyData room;
    room.HostName = host->Name;
    room.HostId = LocalPlayerRts::Get().Id();
    room.HostRating = host->Rating();
    room.HostAvatarId = host->AvatarId;
    room.RatingGame = rating;
    // The other device finds the castle by these two values, and takes the seed for the seats from
    // RandomSeed, so both devices arrive at the same battle.
    room.MapId = static_cast<int>(castleConfig.Id);
    room.MapType = configType;
    room.GameMode = gameMode;
    room.RandomSeed = engine::Random::Get().Range(0, seeds);
    room.DataDigest = dataDigest;
    RoomClient::Get().Create(roomName, room.Options());
    if (gameMode == GameMode::CustomPvP)
        AnalyticManager::Get().SendCustomGameCreated();
}

void PhotonManager::JoinRoom(const std::string& roomName, RoomCallback onSuccess, RoomCallback onFail) {
    const auto room = rooms.find(roomName);
    if (room == rooms.end())  // the room was closed after the list was shown
        return onFail(GameMode::Any);
    if (Wait(room->second.GameMode, std::move(onSuccess), std::move(onFail)))
        RoomClient::Get().Join(roomName);
}

void PhotonManager::JoinRandom(GameMode gameMode, engine::Properties customProperties, RoomCallback onSuccess,
                               RoomCallback onFail) {
    if (!Wait(gameMode, std::move(onSuccess), std::move(onFail)))
        return;
    // These two entries replace any that the caller has set under the same keys, so a random room
    // always has equal data and the requested mode.
    customProperties[RoomLobbyData::DataDigestKey] = dataDigest;
    customProperties[RoomLobbyData::GameModeKey] = static_cast<std::uint8_t>(gameMode);
    RoomClient::Get().JoinRandom(std::move(customProperties));
}

void PhotonManager::JoinRandomOrCreate(GameMode gameMode, CastleConfigType configType, const MetaCastle& castleConfig,
                                       bool rating, engine::Properties customProperties, RoomCallback onSuccess,
                                       RoomCallback onFail) {
    // Outside the lobby, JoinRandom is taken just to report the failure through onFail. The count
    // looks at the game mode alone, so with one open room of this mode that doesn't fit
    // customProperties, the game still tries to join and doesn't create a room. A created room
    // ignores customProperties.
    if (!InLobby() || GetRoomCountByGameMode(gameMode) > 0)
        JoinRandom(gameMode, std::move(customProperties), std::move(onSuccess), std::move(onFail));
    else
        CreateRoom(gameMode, configType, castleConfig, {}, rating, std::move(onSuccess), std::move(onFail));
}

void PhotonManager::OnJoined() {
    const engine::RoomInfo& room = RoomClient::Get().Room();
    Tell("Joined to " + room.name + " room");
    rooms.clear();
    // This copy stays after the room is left, which NoteFailure needs.
    currentRoom = RoomLobbyData(room);
    if (std::exchange(leaveOnJoin, false))
        RoomClient::Get().Leave();
    joinRoomFail = {};
    // The member is emptied before the call, so a callback that starts a new request doesn't have
    // its new callbacks wiped afterwards.
    std::exchange(joinRoom, {})(currentGameMode);
}

void PhotonManager::OnFailed() {
    // A wish to leave belongs to the join that has just failed; if kept, it would make the player
    // leave the next room.
    leaveOnJoin = false;
    joinRoom = {};
    std::exchange(joinRoomFail, {})(currentGameMode);
}

// The request itself goes on; only its answer is no longer reported.
void PhotonManager::ClearCallbacks() { joinRoom = joinRoomFail = {}; }

void PhotonManager::LeaveRoom() {
    // A room can't be left before it is entered, so the wish is noted and OnJoined carries it out.
    if (RoomClient::Get().State() == RoomState::Joining)
        leaveOnJoin = true;
    else
        RoomClient::Get().Leave();
}

void PhotonManager::NoteFailure() {
    // The player's own id is left out, or his own rooms would count as failed.
    if (currentRoom.HostId != LocalPlayerRts::Get().Id())
        failedHosts.insert(currentRoom.HostId);
}

void PhotonManager::KickPlayer() {
    for (const engine::RoomPlayer& player : RoomClient::Get().Players())
        if (RoomClient::Get().Kick(player.number))
            return;
}

void PhotonManager::SetPlayerProperties() {
    const std::shared_ptr<PlayerData> mine = PlayerData::GetMyPlayerData();
    RoomClient::Get().SetMe(mine->Name, {{PlayerDataKey, PlayerData::PlayerDataToObjectArray(mine.get())},
                                         {PlayerIdKey, LocalPlayerRts::Get().Id()}});
}

std::shared_ptr<PlayerData> PhotonManager::GetPlayerData(const engine::RoomPlayer& player) {
    const auto found = player.properties.find(PlayerDataKey);
    const auto* packed = found == player.properties.end() ? nullptr : std::get_if<engine::Values>(&found->second);
    // Missing or unreadable data gives null, which makes LaunchGame refuse the battle. A missing
    // id alone doesn't: the data is returned with its Id unchanged.
    const std::shared_ptr<PlayerData> data = packed ? PlayerData::PlayerDataFromObjectArray(*packed) : nullptr;
    const auto id = player.properties.find(PlayerIdKey);
    const auto* text = id == player.properties.end() ? nullptr : std::get_if<std::string>(&id->second);
    if (data && text)
        data->Id = *text;
    return data;
}

bool PhotonManager::LaunchGame() {
    const RoomClient& service = RoomClient::Get();
    const bool isMaster = service.Me() == service.Master(), isInRoom = service.State() == RoomState::InRoom;
    Tell(std::string("LaunchGame IsMaster = ") + (isMaster ? "True" : "False") +
         " InRoom = " + (isInRoom ? "True" : "False"));
    if (!isInRoom)
        return false;
    const auto refuse = [this](const std::string& why) {
        foundation::Logger::Error(tag, why);
        LeaveRoom();
        return false;
    };
    if (isMaster)
        RoomClient::Get().Show(false, false);

    const auto& castles = P::Get().castlesConfig->GetConfigsByType(currentRoom.MapType);
    const auto castle = std::ranges::find(castles, currentRoom.MapId, &MetaCastle::Id);
    if (castle == castles.end())
        return refuse("Castle config not found");
    AutoTeams teams;
    // Maps each player's data to the number of his device. The pointer serves as the key by which
    // the members are found again after AutoTeamPlayers has seated them.
    std::map<const PlayerData*, int> devices;
    for (const engine::RoomPlayer& player : service.Players()) {
        teams.playersData.push_back(player.number == service.Me() ? PlayerData::GetMyPlayerData()
                                                                  : GetPlayerData(player));
        if (!teams.playersData.back())
            return refuse("The cards or upgrades that " + player.nickname + " has sent are invalid");
        devices[teams.playersData.back().get()] = player.number;
    }

    BattleDefinition definition;
    definition.GameMode = currentGameMode;
    definition.CastleConfig = *castle;
    definition.NetGame = true;
    const auto* arena = P::Get().Arena();
    // Without a season there is no ranking, so the battle doesn't count for cups.
    definition.RatingGame = currentRoom.RatingGame && (!arena || arena->Active());
    definition.ArenaId = PlayerData::GetMyPlayerData()->League;
    definition.MapLevelDescription = "NET";
    definition.SeatSeed = static_cast<std::uint32_t>(currentRoom.RandomSeed);
    const auto settings = std::make_shared<BattleSettings>(std::move(definition));
    settings->AutoTeamPlayers(std::move(teams));
    const auto seated = std::ranges::count(settings->Players(), PlayerType::Player,
                                           [](const auto& member) { return member->PlayerType; });
    // With two devices and only one member of type Player, 1 < 2 refuses the battle, since one of
    // the two would have no side to play.
    if (seated < std::ssize(devices))
        return refuse("Castle " + std::to_string(castle->Id) + " has too few places for the players in the room");
    for (const auto& member : settings->Players()) {
        const auto device = devices.find(member->PlayerData.get());
        // A member whose data came from no device belongs to the master. With master 1 and guest
        // 2, the guest's member gets 2 and all others get 1. Hear compares this number with the
        // sender.
        member->Device = device == devices.end() ? service.Master() : device->second;
    }
    PhotonPrefabPool::Install();
    NetVictory::Get().Begin();
    DamageAllowance::Get().Begin();
    Whereabouts::Get().Begin();
    RoomClient::Get().Hold(true);  // messages wait until the battle's players exist here, too
    BattleManager::Get().StartBattle(settings);
    return true;
}

void PhotonManager::SendEvent(PhotonEventCode code) const { RoomClient::Get().Send(static_cast<std::uint8_t>(code)); }

void PhotonManager::SendPlayerActionEvent(PlayerAction action, int playerId, engine::Values param) const {
    // The heading goes first and the parameters follow: action 3 of player 7 with one parameter x
    // is sent as 3, 7, x. Hear reads the heading from the front and hands the whole list to the
    // invoker.
    engine::Values data = engine::AsValues(actions::Heading{static_cast<int>(action), playerId});
    std::ranges::move(param, std::back_inserter(data));
    RoomClient::Get().Send(static_cast<std::uint8_t>(PhotonEventCode::PlayerAction), std::move(data));
}

void PhotonManager::Hear(std::uint8_t code, const engine::Values& data, int sender) {
    const auto event = static_cast<PhotonEventCode>(code);
    if (event == PhotonEventCode::LoadGame && sender != RoomClient::Get().Master())
        return;  // only the room's master starts the battle
    // Every other code is passed on without its data, even one that PhotonEventCode doesn't name,
    // because other classes send their own events through the same connection.
    if (event != PhotonEventCode::PlayerAction)
        return OnEvent.Raise(event);
    const auto heading = engine::FromValues<actions::Heading>(data);
    // An unreadable heading and an unknown action both end as a null invoker, and the message is
    // dropped.
    const IPlayerActionInvoker* invoker =
        heading ? IPlayerActionInvoker::Find(static_cast<PlayerAction>(heading->action)) : nullptr;
    if (!invoker || !BattleManager::IsNetGame())
        return;
    for (const auto& member : BattleManager::Players())
        if (member->Id == heading->playerId && member->PlayerController &&
            member->Device == sender)  // a device gives orders only for its own players
            invoker->InvokeAction(*member->PlayerController, data);
}

}  // namespace game
