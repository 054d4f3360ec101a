/*
 * Runs a quick match from the search to the start of the battle. OnStart begins FindEnemy, which
 * waits for the lobby and has FindRoom join a fitting room or open a new one. OnSuccessJoin then
 * either goes on to the battle or lets TickTime wait for somebody. StartPvPGame and StartPvEGame
 * both pass through FinishOpponentSearch, which ends the search, and then start WaitCloseScene.
 * Failing to reach the lobby, a room or an opponent leads to StartPvEGame.
 */
#include "game/ui/meta/arena/FindEnemyScreen.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/base/Random.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/picture/Sprite.h"
#include "engine/sound/SoundClip.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "foundation/Logger.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/QNGC.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/P.h"
#include "game/common/PlayParticle.h"
#include "game/common/SoundManager.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/LocalPlayerRts.h"
#include "game/players/PlayerData.h"
#include "game/progress/Lessons.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "game/ui/meta/arena/PlayerInfo.h"
#include "remote/Invitation.h"

namespace game {

using engine::RoomClient;
using framework::BackPressFeature;
using framework::QNGC;

namespace {

constexpr float animationSeconds = 0.25f;

// Returns how many seconds to wait for an opponent. If no other player can come, the search lasts only a moment.
int SearchTime() {
    constexpr int alone = 2;
    const int seconds = P::Get().arenaConfig->QuickMatchSearchTime;
    // The smaller value wins: a configured 10 becomes 2 for a lone player, but a configured 1
    // stays 1.
    return remote::OwnInvitation::Get().IsAlone() ? std::min(alone, seconds) : seconds;
}

// Returns the first player in the room who isn't this client, or null while nobody else is there.
const engine::RoomPlayer* Opponent() {
    for (const engine::RoomPlayer& player : RoomClient::Get().Players())
        if (player.number != RoomClient::Get().Me())
            return &player;
    return nullptr;
}

bool IsBeginning() { return BattleManager::BattleState() == BattleState::Initializing; }

}  // namespace

void FindEnemyScreen::Describe(engine::Archive& archive) {
    archive("castles", castles)("searchMusic", searchMusic);
    archive.Needs("Wait", waitButton).Needs("Wait/Timer/Time", timeText).Needs("Cancel", cancelButton);
    archive.Needs("Head", textHead)
        .Needs("Countdown", countdown)
        .Needs("Swords", swords)
        .Needs("EndEffect", endFindEffect);
    archive.Needs("Player", player).Needs("Enemy", enemy);
    archive.Needs("Away/Castle", imgEnemyCastle).Needs("Away/Unknown", unknown);
}

void FindEnemyScreen::OnStart() {
    // Keeps the parent object through scene changes, which is why Close and WaitCloseScene have to
    // destroy it themselves.
    engine::Scenes::Get().Survive(Owner()->Parent());
    if (auto* backPress = QNGC::Feature<BackPressFeature>())
        backPress->AddListener(this);
    // An alert about a prize would cover the battle, which starts by itself.
    prizeHold = BattleManager::Get().HoldPrizes();
    cancelButton->onClick.Connect(this, &FindEnemyScreen::Close);
    player->UpdateInfo(*PlayerData::GetMyPlayerData());
    timeText->text = P::Get().FormatTime(0, true);
    countdown->Owner()->SetActive(false);
    MoveSides(1, 0, animationSeconds);
    engine::Punch(swords.Get(), {0.4f, 0.4f}, 2 * animationSeconds).RealTime();
    SoundManager::PlayMusic(searchMusic, true, true);
    guessing = Start(ChangeCastleIcon());
    searching = Start(FindEnemy());
}

void FindEnemyScreen::OnDestroy() {
    if (auto* backPress = QNGC::Feature<BackPressFeature>())
        backPress->RemoveListener(this);
    prizeHold.reset();
    // During the search the manager may still hold callbacks bound to this object, so they must go
    // with it.
    if (!isFound)
        PhotonManager::Get().ClearCallbacks();
}

engine::Task<> FindEnemyScreen::FindEnemy() {
    constexpr double longest = 2;  // seconds; the player may still be on the way from his last room to the lobby
    PhotonManager& others = PhotonManager::Get();
    const double end = engine::Clock::Get().RealTime() + longest;
    // Waits frame by frame for the lobby, but gives up at once when offline, and otherwise after
    // the limit. Either way the player then meets the computer.
    while (RoomClient::Get().State() != engine::RoomState::Offline && !others.InLobby() &&
           engine::Clock::Get().RealTime() < end)
        co_await engine::NextFrame();
    if (!others.InLobby())
        co_return StartPvEGame();
    // Counted before FindRoom, which may add a room of the player's own.
    AnalyticManager::Get().SendQuickGameStarted(others.GetRoomCountByGameMode(GameMode::QuickPvP) > 0);
    FindRoom();
}

void FindEnemyScreen::FindRoom() {
    // Subscribes before joining or creating a room, so that no arrival is missed.
    subscriptions.push_back(
        RoomClient::Get().onPlayerEntered.Subscribe([this](const engine::RoomPlayer&) { StartPvPGame(); }));
    PhotonManager& others = PhotonManager::Get();
    const int rating = PlayerData::GetMyPlayerData()->Rating();
    const int range = P::Get().arenaConfig->QuickMatchRatingRange;
    const auto& rooms = others.CachedRoomData();
    // Takes the first room that fits, not the one with the closest rating. The range includes its
    // ends: a rating of 1000 and a range of 100 accept hosts from 900 to 1100.
    const auto fitting = std::ranges::find_if(rooms, [&](const auto& room) {
        return room.second.GameMode == GameMode::QuickPvP && std::abs(room.second.HostRating - rating) <= range &&
               !room.second.IsFull && !others.HasFailed(room.second) &&
               room.second.HostId != LocalPlayerRts::Get().Id();  // the same player may be waiting on another device
    });
    if (fitting != rooms.end())
        return others.JoinRoom(fitting->first, {this, &FindEnemyScreen::OnSuccessJoin},
                               {this, &FindEnemyScreen::OnFailJoin});
    // No room fits, so the player opens a rated one without a name and becomes the one who waits.
    others.CreateRoom(GameMode::QuickPvP, CastleConfigType::Arena, ArenaManager::GetRandomArenaCastleConfig(), {}, true,
                      {this, &FindEnemyScreen::OnSuccessJoin}, {this, &FindEnemyScreen::OnFailJoin});
}

void FindEnemyScreen::OnSuccessJoin(GameMode mode) {
    if (mode != GameMode::QuickPvP) {
        foundation::Logger::Error("FindEnemyScreen", "Joined wrong room!");
        PhotonManager::Get().LeaveRoom();
        // A room of another mode is left before the battle against the computer begins.
        StartPvEGame();
    } else if (Opponent()) {
        // After joining a room the host is normally there already. In a room just created there is
        // nobody yet, so the timer starts.
        StartPvPGame();
    } else {
        searching = Start(TickTime());
    }
}

void FindEnemyScreen::OnFailJoin(GameMode) {
    AnalyticManager::Get().SendQuickGameFailed();
    StartPvEGame();
}

engine::Task<> FindEnemyScreen::TickTime() {
    // The limit is read once. With a limit of 3 the timer shows 0, 1 and 2, a second each, and
    // then the search ends.
    for (int timer = 0, end = SearchTime(); timer < end; ++timer) {
        timeText->text = P::Get().FormatTime(timer, true);
        co_await engine::RealSeconds(1);
    }
    // Leaves the room first, so that nobody can join a player who is about to fight the computer.
    PhotonManager::Get().LeaveRoom();
    AnalyticManager::Get().SendQuickGameCanceled();
    StartPvEGame();
}

void FindEnemyScreen::StopSearch() {
    // Without the subscription, a late arrival can't start a second battle.
    subscriptions.clear();
    searching.Stop();
    guessing.Stop();
}

void FindEnemyScreen::Close() {
    if (isFound)
        return;
    StopSearch();
    // Drops the callbacks before leaving, so that a late answer to a join or create request
    // doesn't reach a cancelled search.
    PhotonManager::Get().ClearCallbacks();
    PhotonManager::Get().LeaveRoom();
    if (SceneLoader::Get().SceneLoaded(Name))
        SceneLoader::Get().UnloadScene(Name);
    AnalyticManager::Get().SendQuickGameCanceled();
    if (const MenuScene* menu = engine::Scenes::Get().Find<MenuScene>())
        menu->PlayBackMusic();
    // Comes last, because this component lives under the object being destroyed.
    engine::Destroy(Owner()->Parent());
}

bool FindEnemyScreen::OnBackPress() {
    Close();
    return true;  // True even if it is too late to cancel, so that the screen behind doesn't react.
}

void FindEnemyScreen::StartPvPGame() {
    const engine::RoomPlayer* other = Opponent();
    const std::shared_ptr<PlayerData> opponent = other ? PhotonManager::GetPlayerData(*other) : nullptr;
    if (opponent)
        PhotonManager::Get().LaunchGame();
    // Without usable player data nothing is launched. The launch counts as successful if the
    // battle is now initializing; otherwise the room is left and the computer takes over.
    if (!opponent || !IsBeginning()) {
        PhotonManager::Get().LeaveRoom();
        return StartPvEGame();
    }
    FinishOpponentSearch(*opponent);
    // No settings are passed, because LaunchGame has already begun the battle.
    Start(WaitCloseScene({}));
}

void FindEnemyScreen::StartPvEGame() {
    const std::shared_ptr<PlayerData> opponent = PlayerData::CreateGeneratedPlayerDataAI();
    BattleDefinition battle;
    battle.GameMode = GameMode::PvE;
    battle.CastleConfig = ArenaManager::GetArenaCastleConfigByWeights();
    const framework::PVPArenaFeature* arena = P::Get().Arena();
    battle.RatingGame = arena && arena->Active();  // without a season there is no ranking
    battle.ArenaId = ArenaManager::GetCurrentArena().League;
    battle.MapLevelDescription = "PvE";
    const auto settings = std::make_shared<BattleSettings>(std::move(battle));
    // The player is the one human here, and the generated opponent is passed as a bot.
    settings->AutoTeamPlayers(
        {.playersData = {PlayerData::GetMyPlayerData()}, .botsData = {opponent}, .fillPlayerSlotsWithBots = true});
    FinishOpponentSearch(*opponent);
    Start(WaitCloseScene(settings));
}

void FindEnemyScreen::FinishOpponentSearch(const PlayerData& opponent) {
    // Set before anything else, so that from here on Close does nothing and OnDestroy leaves the
    // manager's callbacks alone.
    isFound = true;
    StopSearch();
    enemy->UpdateInfo(opponent);
    for (engine::Object* searching : {waitButton.Get(), textHead.Get(), cancelButton->Owner(), unknown.Get()})
        searching->SetActive(false);
    SoundManager::Play("match_found");
    constexpr float above = 60;
    auto* castle = imgEnemyCastle->Owner()->Get<engine::UiRect>();
    // Remembers the resting position before lifting the castle by 60, so that the animation drops
    // it back to exactly this place.
    const engine::Vec2 place = castle->position;
    castle->position.y += above;
    imgEnemyCastle->material = nullptr;
    imgEnemyCastle->color = {};
    engine::Animate(castle, &engine::UiRect::position, place, animationSeconds).With(engine::Ease::OutBack).RealTime();
    // Raised after the opponent is on display and the search widgets are hidden.
    onFound.Raise();
}

engine::Task<> FindEnemyScreen::WaitCloseScene(std::shared_ptr<BattleSettings> battle) {
    for (int left = 3; left > 0; --left) {
        CountDown(left);
        // Shows 3, 2 and 1 for a second each. A battle against the computer starts loading with
        // the 1, so the last second overlaps the loading.
        if (left == 1 && battle)
            BattleManager::Get().StartBattle(battle);
        co_await engine::RealSeconds(1);
    }
    countdown->Owner()->SetActive(false);
    // Loading can take longer than the countdown, so the closed curtains stay until the state is
    // no longer Initializing.
    co_await engine::Until([] { return !IsBeginning(); });
    if (BattleManager::IsRunning()) {
        constexpr float opens = 0.5f;
        swords->SetActive(false);
        MoveSides(0, 1, opens);
        // Waits until the curtains are fully open before the screen is destroyed.
        co_await engine::RealSeconds(opens);
    } else if (BattleManager::IsNetGame()) {  // the battle couldn't begin, for example because the opponent has left
        PhotonManager::Get().NoteFailure();
        Lessons::Get().hasBattleFailed = false;  // the menu needn't report it, because the next battle starts at once
        co_await engine::Until([] { return engine::Scenes::Get().Named(MenuScene::Name); });
        // StartPvEGame starts a new WaitCloseScene on this same screen, so this one must return
        // before it reaches Destroy.
        co_return StartPvEGame();  // against the computer, so that the player doesn't wait for another opponent
    }
    engine::Destroy(Owner()->Parent());
}

engine::Task<> FindEnemyScreen::ChangeCastleIcon() {
    constexpr float shown = 0.3f;
    // Runs until StopSearch stops it. With no castles it ends at once and leaves the image as it
    // is.
    while (!castles.empty()) {
        imgEnemyCastle->sprite =
            castles[static_cast<std::size_t>(engine::Random::Get().Range(0, static_cast<int>(castles.size())))];
        co_await engine::RealSeconds(shown);
    }
}

void FindEnemyScreen::CountDown(int seconds) {
    SoundManager::Play(seconds > 1 ? "count" : "count_last");
    countdown->text = std::to_string(seconds);
    countdown->Owner()->SetActive(true);
    engine::Punch(countdown->Owner(), {0.5f, 0.5f}, animationSeconds).RealTime();
}

// Each half of the screen is a curtain with a castle on it. `from` and `to`: 0 is closed, 1 is open.
void FindEnemyScreen::MoveSides(float from, float to, float seconds) {
    constexpr float away = 900;
    engine::Animate(this, seconds, [this, from, to](float share) {
        // Closing goes from 1 to 0: the shift is 900 at the start, 450 halfway and 0 at the end.
        // The left group moves by the negative shift, so both halves stay symmetrical.
        const float shift = away * (from + (to - from) * share);
        for (const char* name : {"Left", "Home", "Player"})
            Owner()->Child(name)->Get<engine::UiRect>()->drawn.move.x = -shift;
        for (const char* name : {"Right", "Away", "Enemy"})
            Owner()->Child(name)->Get<engine::UiRect>()->drawn.move.x = shift;
    }).RealTime();
}

}  // namespace game
