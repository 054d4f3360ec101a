#include "game/battle/BattleSettings.h"

#include <algorithm>
#include <map>

#include "engine/base/Random.h"
#include "engine/data/Log.h"
#include "engine/translations/TextTable.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"

namespace game {

namespace {

constexpr int fightsOfBeginner = 2;  // after this many arena battles, the next opponent uses fsmDataAfterThreeBattles

template <class T>
T* Refuse(const char* why) {
    engine::Log(engine::LogLevel::Error, why);
    return nullptr;
}

engine::Asset<MapPlayerPreset> FindPreset(int id) {
    const auto& data = MainGameData::Get().MapPlayerPresetData;
    return {data, &data->Find(id)};
}

std::shared_ptr<BattleSettings> ForMe(GameMode mode, const std::vector<MetaCastle>& castles, std::size_t number) {
    BattleDefinition definition;
    definition.GameMode = mode;
    definition.CastleConfig = castles.at(number);
    definition.MapLevelDescription = std::to_string(definition.CastleConfig.Id + 1);
    const auto settings = std::make_shared<BattleSettings>(std::move(definition));
    settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}});
    return settings;
}

}  // namespace

BattleSettings::BattleSettings(BattleDefinition definition, engine::Asset<MapPlayerPreset> given)
    : BattleDefinition(std::move(definition)),
      preset(given ? std::move(given) : FindPreset(CastleConfig.SpawnPresetId)) {
    if (const std::shared_ptr<const ArenaConfig> arena = P::Get().arenaConfig)
        arenaProgress = {arena, arena->GetLeague(ArenaId)};
}

std::shared_ptr<BattleSettings> BattleSettings::OfCampaign(std::size_t castle) {
    return ForMe(game::GameMode::Map, P::Get().castlesConfig->MetaCastles, castle);
}

std::shared_ptr<BattleSettings> BattleSettings::OfTutorial(std::size_t lesson) {
    return ForMe(game::GameMode::Tutorial, P::Get().castlesConfig->Tutorials, lesson);
}

void BattleSettings::AutoTeamPlayers(AutoTeams given) {
    if (given.playersData.empty())
        return;
    if (CastleConfig.SpawnOrder == PlayerSpawnOrder::Manual) {
        engine::Log(engine::LogLevel::Error, "Can't auto team with manual spawn order");
        return;
    }
    std::map<TeamNumber, Team*> made;
    for (std::size_t seat = 0; seat < preset->PlayerPresets.size(); ++seat) {
        const MapPlayerPreset::Player& player = preset->PlayerPresets[seat];
        Team*& team = made[player.TeamNumber];
        if (!team)
            team = AddTeam(player.TeamNumber);
        nextSeat = seat;  // seats before this one may have stayed empty
        if (player.TeamNumber == TeamNumber::Neutrals) {
            AddMemberNeutral(*team);
        } else if (!player.OnlyBot && !given.playersData.empty()) {
            const std::shared_ptr<PlayerData> human = TakePlayer(given.playersData);
            if (human->IsLocalPlayerData())
                AddMemberThisPlayer(*team, human);
            else
                AddMember(*team, human);
        } else if (player.OnlyBot || given.fillPlayerSlotsWithBots) {
            std::shared_ptr<PlayerData> bot;
            if (!given.botsData.empty()) {
                bot = given.botsData.back();
                given.botsData.pop_back();
            } else {
                bot = given.standardGeneratedBotData ? PlayerData::CreateStandardPlayerDataAI()
                                                     : PlayerData::CreateGeneratedPlayerDataAI();
            }
            AddMemberAI(*team, bot);
        }
    }
}

std::shared_ptr<PlayerData> BattleSettings::TakePlayer(std::vector<std::shared_ptr<PlayerData>>& players) const {
    const int count = static_cast<int>(players.size());
    int index = 0;
    if (CastleConfig.SpawnOrder == PlayerSpawnOrder::Random)
        index = SeatSeed ? engine::Random(*SeatSeed).Range(0, count) : engine::Random::Get().Range(0, count);
    const std::shared_ptr<PlayerData> taken = players[index];
    players.erase(players.begin() + index);
    return taken;
}

Team* BattleSettings::AddTeam(TeamNumber teamNumber) {
    if (static_cast<int>(teams.size()) >= preset->PlayersCount())
        return Refuse<Team>("Teams added more than players on map preset");
    if (CastleConfig.SpawnOrder != PlayerSpawnOrder::Manual &&
        static_cast<int>(teams.size()) >= preset->GetTeamsCount())
        return Refuse<Team>("Teams added more than teams on map preset");
    teams.push_back(std::make_unique<Team>());
    teams.back()->Id = static_cast<int>(teams.size()) - 1;
    teams.back()->TeamNumber = teamNumber;
    return teams.back().get();
}

Member* BattleSettings::Seat(Team& team, PlayerType type, std::shared_ptr<PlayerData> playerData) {
    if (nextSeat >= preset->PlayerPresets.size())
        return Refuse<Member>("Players added more than players on map preset");
    players.push_back(std::make_unique<Member>());
    Member& member = *players.back();
    member.Id = static_cast<int>(players.size()) - 1;
    member.Team = &team;
    member.PlayerType = type;
    member.PlayerData = std::move(playerData);
    member.MapSpawnPreset = &preset->PlayerPresets[nextSeat++].MapSpawnPreset;
    team.Members.push_back(&member);
    return &member;
}

Member* BattleSettings::AddMember(Team& team, std::shared_ptr<PlayerData> playerData) {
    return Seat(team, PlayerType::Player, std::move(playerData));
}

Member* BattleSettings::AddMemberThisPlayer(Team& team, std::shared_ptr<PlayerData> playerData) {
    if (thisPlayer)
        return Refuse<Member>("'This' player already set!");
    return thisPlayer = AddMember(team, std::move(playerData));
}

Member* BattleSettings::AddMemberNeutral(Team& team) {
    return Seat(team, PlayerType::Neutral, PlayerData::CreateStandardPlayerDataAI());
}

Member* BattleSettings::AddMemberAI(Team& team, std::shared_ptr<PlayerData> botPlayerData) {
    const std::size_t seat = nextSeat;
    Member* member = Seat(team, PlayerType::AI, std::move(botPlayerData));
    if (!member)
        return nullptr;
    const std::vector<Lord>& lords = CastleConfig.Lords;
    if (const auto before = std::ranges::count(players, PlayerType::AI, &Member::PlayerType) - 1;
        before < std::ssize(lords)) {
        member->PlayerData->Name = engine::TextTable::Get().Find(lords[before].NameKey);
        member->PlayerData->SetOpponentFace(static_cast<int>(lords[before].AvatarId));
    }
    const bool isArena = ArenaMode(GameMode);
    if (isArena && Saves::Get().GetInt("game_over_showing") == fightsOfBeginner)
        member->BotFsmData = LoadFsm(MainGameData::Get().fsmDataAfterThreeBattles);
    else
        member->BotFsmData =
            preset->PlayerPresets[seat].TryGetFsmData(arenaProgress ? arenaProgress->fsmWeightsPresetId : 0);
    if (member->BotFsmData)
        member->PlayerData->Deck = Deck::CreateDeckAI(CastleConfig, *member->BotFsmData, isArena ? ArenaId : 0);
    return member;
}

}  // namespace game
