#include "game/players/ServerPlayerManager.h"

#include <utility>

#include "engine/base/Random.h"
#include "engine/core/Waits.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/JsonText.h"
#include "engine/data/Keys.h"
#include "engine/data/Secrets.h"
#include "engine/translations/TextTable.h"
#include "foundation/Logger.h"
#include "framework/arena/GameServerFeature.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/views/Icon.h"
#include "game/common/P.h"
#include "game/data/PrefabLinks.h"
#include "game/flow/CrystalController.h"
#include "game/flow/Saves.h"
#include "game/players/LocalPlayerRts.h"
#include "game/players/PlayerData.h"
#include "remote/GameServer.h"

namespace game {

using foundation::AsyncResult;
using framework::QNGC;
using framework::Servers;
using framework::TimeModule;

namespace {

constexpr const char* saved = "playerData";

LocalPlayerRts& Profile() { return LocalPlayerRts::Get(); }
std::int64_t Crystals() { return CrystalController::Get().DirectValue().ToLong(); }

void Recognise(const LocalPlayerRts& player) {
    engine::Secrets::Get().Hide(player.PrivateKey());
    Servers::Get().playerKey = player.PrivateKey();
}

}  // namespace

const LocalPlayerRts& ServerPlayerManager::Player() const { return Profile(); }

engine::Task<> ServerPlayerManager::Initialize() {
    ears.push_back(PlayerData::OnMyPlayerData().Subscribe([this](PlayerData& mine) { Introduce(mine); }));
    if (auto* screens = QNGC::Feature<framework::ScreensFeature>())
        ears.push_back(screens->CoreScreensSystem().ClanPanels.OnShowStateChanged.Subscribe([this](bool isShown) {
            if (isShown)
                UpdatePlayerStats();
        }));
    if (auto* arena = QNGC::Feature<framework::PVPArenaFeature>())
        ears.push_back(arena->ArenaSynchronized.Subscribe([this] { UpdatePlayerStats(); }));
    co_await ValidatePlayer();
    tasks.Start(MeetServer());
}

engine::Task<> ServerPlayerManager::MeetServer() {
    constexpr float untilNextTry = 30;
    while (!validated) {
        co_await engine::RealSeconds(untilNextTry);
        co_await ValidatePlayer();
    }
    const auto* core = QNGC::Feature<framework::CoreDefaultsFeature>();
    co_await engine::Until([core] { return core->GameConnected(); });
    auto* server = QNGC::Feature<framework::GameServerFeature>();
    while (server && !server->PlayerCore.Registered()) {
        RegisterNewcomer(server->PlayerCore);
        co_await engine::RealSeconds(untilNextTry);
    }
}

// Players fight each other from the first day: until they choose a name, they get one.
void ServerPlayerManager::RegisterNewcomer(framework::PlayerCore& players) {
    std::string name = Profile().Nick();  // of the last try
    if (const std::vector<std::string>& names = P::Get().playerNicknames; name.empty() && !names.empty())
        name = names[engine::Random::Get().Range(0, static_cast<int>(names.size()))];
    if (name.empty())
        name = engine::TextTable::Get().Find("CLANS_DEFAULT_NICK") + "#" + Profile().Id();
    const framework::PredefinedIcon face(engine::Random::Get().Range(0, PrefabLinks::Get().ProfileIcons->Count()));
    players.RegisterPlayer(name, engine::WriteJson(face.ToJson()), {}, {}, {});
}

engine::Task<AsyncResult<>> ServerPlayerManager::ValidatePlayer() {
    if (Load()) {
        Recognise(Profile());
        validated = true;
        co_return AsyncResult<>();
    }
    const auto answer = co_await Servers::Get().Ask(remote::CreatePlayer{});
    if (!answer.Success()) {
        foundation::Logger::Warning("ServerPlayerManager",
                                    "The server has no number for this player yet: " + answer.ErrorMessage());
        co_return AsyncResult<>(answer.ErrorCodeOrDefault(), answer.ErrorMessage());
    }
    LocalPlayerRts& player = Profile();
    player.UpdateId(answer.Result().id, answer.Result().privateKey);
    player.UpdateWeeklyScore(TimeModule::ActualTime());
    player.UpdateRegisterDate(P::Get().FirstStartTime);
    Recognise(player);
    validated = true;
    Save();
    co_return AsyncResult<>();
}

bool ServerPlayerManager::Load() {
    const engine::Json* data = Saves::Get().GetObject(saved);
    if (!data || !data->is_object() || !data->contains("player"))
        return false;
    try {
        engine::JsonReader reader((*data)["player"], saved);
        Profile().DescribeState(reader);
    } catch (const engine::Error& error) {
        foundation::Logger::Warning("ServerPlayerManager",
                                    std::string("The player's profile is damaged: ") + error.what());
        return false;
    }
    return !Profile().Id().empty();
}

void ServerPlayerManager::Save() const {
    engine::JsonWriter player;
    Profile().DescribeState(player);
    Saves::Get().PutObject(saved, {{"player", player.Result()}});
    Saves::Get().Save();
}

void ServerPlayerManager::RegisterPlayer(const std::string& nickname, const std::string& icon,
                                         const std::string& country, foundation::Block<> onSuccess,
                                         foundation::FailBlock onFail) {
    constexpr std::int64_t firstScore = 100;
    if (validated) {
        Profile().UpdateScore(firstScore);
        Profile().UpdateHardCurrency(Crystals());
    }
    UpdatePlayerInfo(nickname, icon, country, std::move(onSuccess), std::move(onFail));
}

void ServerPlayerManager::UpdatePlayerInfo(const std::string& nickname, const std::string& icon,
                                           const std::string& country, foundation::Block<> onSuccess,
                                           foundation::FailBlock onFail) {
    if (!validated)
        return onFail(-1, {});
    Profile().UpdateNick(nickname);
    Profile().UpdateIcon(icon);
    Profile().UpdateCountry(country);
    onSuccess += [] { Get().OnPlayerInfoUpdate.Raise(); };
    Send(std::move(onSuccess), std::move(onFail));
}

void ServerPlayerManager::UpdatePlayerStats() {
    if (!validated || IsActualStateUploaded())
        return;
    if (const remote::PVPArenaState* arena = framework::PVPArenaFeature::Standing())
        Profile().UpdateScore(arena->PlayerPoints);
    Profile().UpdateWeeklyScore(TimeModule::ActualTime());
    Profile().UpdateHardCurrency(Crystals());
    Send({}, {});
}

bool ServerPlayerManager::IsActualStateUploaded() const {
    const remote::PVPArenaState* arena = framework::PVPArenaFeature::Standing();
    return Profile().HardCurrency() == Crystals() && (!arena || Profile().Score() == arena->PlayerPoints);
}

void ServerPlayerManager::Send(foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    const LocalPlayerRts& player = Profile();
    Servers::Get().Ask(
        remote::UpdatePlayer{.id = player.Id(),
                             .nick = player.Nick(),
                             .icon = player.Icon(),
                             .country = player.Country(),
                             .hardCurrency = player.HardCurrency(),
                             .score = player.Score(),
                             .data = player.GenerateGameData(),
                             .recalcId = player.Id(),
                             .updateId = player.Id()},
        [onSuccess](const remote::PlayerUpdated&) { onSuccess(); }, std::move(onFail));
    Save();
}

void ServerPlayerManager::SetActiveBadge(const framework::ActiveBadge& badge) {
    Profile().SetActiveBadge(badge);
    Save();
}

void ServerPlayerManager::SetUnlockedBadges(const std::map<std::string, framework::PlayerBadge>& badges) {
    Profile().SetUnlockedBadges(badges);
    Save();
}

void ServerPlayerManager::Introduce(PlayerData& mine) const {
    const auto* server = QNGC::Feature<framework::GameServerFeature>();
    if (!server || !server->PlayerCore.Registered())
        return;
    mine.Name = Profile().Nick();
    if (const auto face =
            std::dynamic_pointer_cast<framework::PredefinedIcon>(framework::Icon::Build(Profile().Icon())))
        mine.AvatarId = face->Id();
}

}  // namespace game
