/*
 * Plays a battle of the campaign or of an arena with a player of a chosen strength. Both public
 * constructors first run the private one, which starts the game, waits for the menu and trains the
 * player's cards and castle. Only then do they build the settings and call Begin. Afterwards the
 * caller repeats Play, Rush or Dabble, each of which lets the commander act and then one second
 * pass, until IsOver. IsWon and Report tell the result.
 */
#include "tests/game/campaign/CastleBattle.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/Classes.h"
#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/core/Clock.h"
#include "engine/objects/Scenes.h"
#include "game/arena/ArenaConfig.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "game/start/MenuScene.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

constexpr double longest = 900;  // seconds after which a battle without a winner is given up

const InfoUpgrade& UpgradeOf(int id) { return *MainGameData::Get().FindUnitOrBuildingModelById(id)->GetUpgrade(); }

void Train(const Strength& strength) {
    constexpr int castle = 1;
    UpgradeWorker& worker = *P::Get().MenuUpgradeWorker;
    // The cards are a list of ids with colons between them, so "12:15" becomes "12:15:201" here.
    // The string has a name so that it outlives the loop over its pieces.
    const std::string all = strength.cards + ":201";  // the player's tower counts as a card, too
    for (const std::string_view card : engine::Split(all, ':')) {
        // A card is opened before it is upgraded, so the test doesn't depend on what the player
        // had unlocked.
        Saves::Get().PutBoolean("is_open_unit" + std::string(card), true);
        worker.UpgradeToLevel(strength.level - 1, UpgradeOf(engine::ToNumber<int>(card).value()), true);
    }
    const auto forFree = [](std::int64_t, std::int64_t) { return true; };
    // A new castle has level 1, so level 3 takes two rounds, each of which raises hit points and
    // attack once. Level 1 changes nothing. `forFree` agrees to every price, so no gold is needed.
    for (int level = 1; level < strength.castle; ++level)
        for (const UpgradableParam value : {UpgradableParam::HP, UpgradableParam::Attack})
            worker.AcceptUpgradeOneProperty(UpgradeOf(castle), value, forFree, nullptr);
    // The deck is saved without the added tower, which isn't one of the unit slots.
    Saves::Get().PutString("slots_units0", strength.cards);
}

// `league` chooses the arena, while `opponents` is the league whose computer players are met
// there. The two can only differ if equal strength is asked for, and then the computer players
// also start with the player's money.
std::shared_ptr<BattleSettings> OfArena(int league, int opponents) {
    const std::vector<MetaCastle>& arenas = P::Get().castlesConfig->Arenas;
    const std::int64_t newest = P::Get().arenaConfig->GetLeague(league)->IdArenaCastle.front();
    MetaCastle arena = *std::ranges::find(arenas, newest, &MetaCastle::Id);
    if (opponents != league)
        arena.StartMoneyAI = arena.StartMoneyPlayer;
    const auto settings = std::make_shared<BattleSettings>(
        BattleDefinition{.GameMode = GameMode::PvE, .CastleConfig = std::move(arena), .ArenaId = opponents});
    // The player takes one place with his trained data, and bots fill the others.
    settings->AutoTeamPlayers({.playersData = {PlayerData::GetMyPlayerData()}, .fillPlayerSlotsWithBots = true});
    return settings;
}

}  // namespace

// The delegated constructor has finished when this body runs, so the settings are made after the
// training and can take it into account.
CastleBattle::CastleBattle(int castle, const Strength& strength, std::uint32_t seed) : CastleBattle(strength, seed) {
    Begin(BattleSettings::OfCampaign(castle));
}

CastleBattle::CastleBattle(League league, const Strength& strength, std::uint32_t seed) : CastleBattle(strength, seed) {
    const int place = static_cast<int>(league), highest = P::Get().arenaConfig->LeagueCount();
    const std::shared_ptr<BattleSettings> battle = OfArena(place, strength.isEqual ? highest : place);
    // For an equal battle, all cards of all members get the same level, whatever the bots were
    // given for their league. This has to happen before Begin hands over the settings.
    if (strength.isEqual)
        for (const auto& member : battle->Players())
            for (auto* cards : {&member->PlayerData->Deck.Units, &member->PlayerData->Deck.Towers})
                for (Deck::Unit& card : *cards)
                    card.Level = strength.level;
    Begin(battle);
}

CastleBattle::CastleBattle(const Strength& strength, std::uint32_t seed)
    : stage((app::RegisterClasses(), engine::AppOptions{.scene = "Start", .seed = seed})) {
    // The game starts from its own first scene, so the saves and upgrades that Train needs are
    // only touched once the menu is there.
    if (!stage.Until([] { return engine::Scenes::Get().Named(MenuScene::Name) != nullptr; }))
        throw engine::Error("the game does not start");
    stage.Advance(engine::Seconds(0.5f));
    Train(strength);
}

void CastleBattle::Begin(std::shared_ptr<BattleSettings> battle) {
    BattleManager::Get().StartBattle(std::move(battle));
    if (!stage.Until(BattleManager::IsRunning))
        throw engine::Error("the battle does not start");
    // The clock is read before the extra second, so Time is already about 1 when the constructor
    // returns.
    begin = engine::Clock::Get().Time();
    stage.Advance(engine::Seconds(1));
}

void CastleBattle::Play() {
    commander.Act();
    Wait();
}

void CastleBattle::Rush(const std::string& card) {
    commander.Rush(card);
    Wait();
}

void CastleBattle::Dabble() {
    commander.Dabble();
    Wait();
}

void CastleBattle::Wait() { stage.Advance(engine::Seconds(1)); }

double CastleBattle::Time() const { return engine::Clock::Get().Time() - begin; }
// A battle that is given up is still running. IsWon therefore returns false for it, and Report
// calls it "No end".
bool CastleBattle::IsOver() const { return !BattleManager::IsRunning() || Time() > longest; }

bool CastleBattle::IsWon() const {
    return !BattleManager::IsRunning() && GameOverController::Get().State() == GameOverState::Win;
}

// The time is that of the call, not of the verdict, so it keeps growing if the stage goes on after
// the end. A battle that was given up reads like "No end, after 901 s".
std::string CastleBattle::Report() const {
    const GameOverController& result = GameOverController::Get();
    return (BattleManager::IsRunning() ? "No end"
                                       : engine::NameOf(result.State()) + ", " + engine::NameOf(result.Status())) +
           ", after " + std::to_string(std::lround(Time())) + " s";
}

}  // namespace game
