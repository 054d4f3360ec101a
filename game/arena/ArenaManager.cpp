#include "game/arena/ArenaManager.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaResult.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/goods/OfferRewards.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "game/start/SceneLoader.h"

namespace game {

using framework::PVPArenaFeature;

namespace {

constexpr const char* chestsTaken = "arena_chest_reward_count";
constexpr const char* searchScene = "FindEnemyScene";

framework::ScreensController* Screens() {
    const auto* screens = P::Get().Screens();
    return screens ? &screens->CoreScreensSystem() : nullptr;
}

}  // namespace

void ArenaManager::Initialize() {
    auto* arena = P::Get().Arena();
    if (!arena)
        return;
    auto rules = std::make_shared<ArenaConfig>(*P::Get().arenaConfig);
    if (Saves::Get().GetInt(chestsTaken) == 0 && rules->VictoriesToGetFirstReward)
        rules->VictoriesToGetReward = rules->VictoriesToGetFirstReward;
    arena->InjectConfigurations(rules, MainGameData::Get().arenaViewConfiguration);
    arena->RegisterAdapter(*this);
    const auto annul = [](const char* why) {
        return [why](const std::string& battle) { ArenaResult::Get().Annul(battle, why); };
    };
    subscriptions.push_back(arena->BattleAnnulled.Subscribe(annul("BATTLE_ANNULLED")));
    subscriptions.push_back(arena->VictoryUncounted.Subscribe(annul("VICTORY_UNCOUNTED")));
    subscriptions.push_back(PlayerData::OnMyPlayerData().Subscribe(&ArenaManager::Introduce));
}

void ArenaManager::Introduce(PlayerData& mine) {
    if (const remote::PVPArenaState* standing = PVPArenaFeature::Standing())
        mine.SetRating(standing->PlayerPoints);
    if (PVPArenaFeature::ReachedLeague() > 0)
        mine.League = GetCurrentArena().League;
}

const ArenaProgress& ArenaManager::GetCurrentArena() {
    const std::vector<ArenaProgress>& leagues = P::Get().arenaConfig->LeaguesNormal;
    if (leagues.empty())
        throw engine::Error("arena_defaults.json: there is no league");
    const int last = static_cast<int>(leagues.size());
    return leagues[static_cast<std::size_t>(std::clamp(PVPArenaFeature::ReachedLeague(), 1, last) - 1)];
}

int ArenaManager::CalculateRating(bool isWin, int playerRating, int enemyRating) {
    constexpr int usual = 25, lowest = 100, highest = 1'000'000;
    playerRating = std::clamp(playerRating, 0, highest);
    enemyRating = std::clamp(enemyRating, 0, highest);
    int step = usual;
    if (std::abs(enemyRating - playerRating) >= usual)
        step += enemyRating > playerRating ? 1 : -1;
    return std::max(lowest, playerRating + (isWin ? step : -step));
}

int ArenaManager::CreateRatingAIPlayer(int playerRating) {
    const int most = static_cast<int>(P::Get().config->Data.DeltaRatingForBot);
    const int apart = engine::Random::Get().Range(most / 2, most);
    return engine::Random::Get().Unit() > 0.5f ? playerRating - apart : playerRating + apart;
}

const MetaCastle& ArenaManager::GetArenaCastleConfigByWeights(const ArenaProgress& league) {
    const std::vector<std::int64_t>& castles = league.IdArenaCastle;
    if (castles.size() < 2)
        return GetRandomArenaCastleConfig(league);
    const auto key = [&](std::int64_t castle) {
        return "map_weight_arena_" + std::to_string(league.League) + "_" + std::to_string(castle);
    };
    Saves& saves = Saves::Get();
    std::vector<float> weights;
    for (const std::int64_t castle : castles)
        weights.push_back(saves.GetFloat(key(castle)));
    const auto chosen = static_cast<std::size_t>(P::Get().GetRandomIndexFromProbabilityArray(weights));
    for (std::size_t i = 0; i < castles.size(); ++i)
        if (i != chosen) {
            const float next = weights[i] + 1;
            saves.PutFloat(key(castles[i]), next < 0 || !std::isfinite(next) ? 0 : next);
        }
    return FindCastleConfigById(castles[chosen]);
}

const MetaCastle& ArenaManager::GetRandomArenaCastleConfig(const ArenaProgress& league) {
    const std::vector<std::int64_t>& castles = league.IdArenaCastle;
    if (castles.empty())
        throw engine::Error("arena_defaults.json: league " + std::to_string(league.League) + " has no castle");
    return FindCastleConfigById(
        castles[static_cast<std::size_t>(engine::Random::Get().Range(0, static_cast<int>(castles.size())))]);
}

const MetaCastle& ArenaManager::FindCastleConfigById(std::int64_t idMap) {
    const std::vector<MetaCastle>& arenas = P::Get().castlesConfig->Arenas;
    const auto found = std::ranges::find(arenas, idMap, &MetaCastle::Id);
    if (found == arenas.end())
        throw engine::Error("castles.json: the arena has no castle " + std::to_string(idMap));
    return *found;
}

bool ArenaManager::IsSearching() { return SceneLoader::Get().SceneLoaded(searchScene); }

void ArenaManager::StartBattle() {
    if (IsSearching())
        return;
    SceneLoader::Get().LoadSceneAdditive(searchScene);
    if (framework::ScreensController* screens = Screens())
        screens->CloseFragments();  // the player may have opened the battle history or a profile
}

void ArenaManager::CollectReward(foundation::Block<> onSuccess, foundation::FailBlock) {
    onSuccess();
    if (framework::ScreensController* screens = Screens())
        screens->CloseCurrentFragment();
    OfferRewards::Get().OpenChestWithId(GetCurrentArena().GoldChest, false);
    Saves& saves = Saves::Get();
    const int before = saves.GetInt(chestsTaken);
    saves.PutInt(chestsTaken, before + 1);
    saves.Save();
    if (auto* arena = P::Get().Arena(); arena && before == 0)
        arena->InjectConfigurations(P::Get().arenaConfig, MainGameData::Get().arenaViewConfiguration);
    OfferRewards::Get().Show(OfferRewards::Get().opened);
}

void ArenaManager::OpenBattleHistoryScreen() {
    auto options = std::make_shared<framework::CustomFragmentOptions>();
    options->WithAlreadyShownCheckSkip();
    if (framework::ScreensController* screens = Screens())
        screens->OpenCustomFragment("battle_history", std::move(options));
}

}  // namespace game
