/*
 * Runs an arena battle in which computer players fill all the fighting seats, and measures how it
 * goes. Seat builds the settings: one deck for everybody, a graph for each bot and, if the map has
 * a seat for them, the neutrals. The constructor starts the battle and collects the computer
 * players' controllers in `sides`, whose indices are used by all later questions. Advance then has
 * to be called again and again, because besides moving the clock it watches the gold and lets the
 * hunger begin.
 */
#include "tests/game/botbattle/BotBattle.h"

#include <algorithm>
#include <memory>

#include "app/Classes.h"
#include "engine/base/Error.h"
#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUnit.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerData.h"
#include "game/start/LoadGameData.h"
#include "game/start/LoaderController.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

MetaCastle FindArena(int id) {
    const std::vector<MetaCastle>& arenas = P::Get().castlesConfig->Arenas;
    const auto found = std::ranges::find(arenas, id, &MetaCastle::Id);
    if (found == arenas.end())
        throw engine::Error("castles.json has no arena " + std::to_string(id));
    return *found;
}

// Upgrades the player's cards, because the levels of computer players follow his. Level 5 is typical for somebody who
// meets such opponents.
void OwnCards() {
    constexpr int level = 5;
    // Only units that are open and have an upgrade are raised; other models are skipped.
    for (const ModelMapObject* model : MainGameData::Get().ReturnListByType(TypeMapObject::Unit))
        if (const auto* card = dynamic_cast<const InfoUnit*>(model); card && card->IsOpenUnit() && card->GetUpgrade())
            P::Get().MenuUpgradeWorker->UpgradeToLevel(level - 1, *card->GetUpgrade(), false);
}

// The castle gets no extra levels, so that both castles are alike.
engine::Asset<FsmData> LoadMind(const std::string& name) {
    const engine::Asset<FsmData> graph = LoadFsm(ObjectNameSerialize(name, {}));
    if (!graph)
        throw engine::Error("there is no records/fsm/" + name + ".json");
    // The loaded graph is read-only and may be in use elsewhere, so the change is made in a copy
    // that belongs to one bot.
    auto mind = std::make_shared<FsmData>(*graph);
    mind->pvpCpuLevelMetaCastleMin = mind->pvpCpuLevelMetaCastleMax = 0;
    return mind;
}

std::shared_ptr<BattleSettings> Seat(MetaCastle arena, const std::vector<std::string>& minds) {
    const auto settings = std::make_shared<BattleSettings>(
        BattleDefinition{.GameMode = GameMode::PvE, .CastleConfig = std::move(arena), .ArenaId = 1});
    // The first bot gets a deck made for its graph, and the others copy that deck. The levels are
    // set afterwards for each bot by its own graph, so the cards are the same but their levels can
    // differ.
    for (std::size_t i = 0; i < minds.size(); ++i) {
        Member& bot = *settings->AddMemberAI(*settings->AddTeam(static_cast<TeamNumber>(i)),
                                             PlayerData::CreateStandardPlayerDataAI());
        bot.BotFsmData = LoadMind(minds[i]);
        bot.PlayerData->Deck = i == 0 ? Deck::CreateDeckAI(settings->CastleConfig, *bot.BotFsmData)
                                      : settings->Players().front()->PlayerData->Deck;
        for (auto* cards : {&bot.PlayerData->Deck.Units, &bot.PlayerData->Deck.Towers})
            for (Deck::Unit& card : *cards)
                card.Level = Deck::GetCpuUnitLevel(card.Id, settings->CastleConfig,
                                                   Deck::CalcAverageLevelMostUpgradeUnits(), bot.BotFsmData.get());
    }
    for (const Deck::Unit& card : settings->Players().front()->PlayerData->Deck.Units)
        settings->CastleConfig.Units.push_back(card.Id);  // the computer players of the campaign choose from this list
    const MapPlayerPreset& seats = MainGameData::Get().MapPlayerPresetData->Find(settings->CastleConfig.SpawnPresetId);
    // The neutrals are only added if the map's preset has a seat for them. They have no graph, so
    // they are not among the `minds`.
    if (std::ranges::count(seats.PlayerPresets, TeamNumber::Neutrals, &MapPlayerPreset::Player::TeamNumber) > 0)
        settings->AddMemberNeutral(*settings->AddTeam(TeamNumber::Neutrals));
    return settings;
}

}  // namespace

// The order matters. OwnCards comes before Seat, because Seat derives the levels of the bots'
// cards from the average level of the player's most upgraded units. The controllers are only
// collected once the battle is running.
BotBattle::BotBattle(int arena, const std::vector<std::string>& minds, std::uint32_t seed)
    : stage((app::RegisterClasses(), engine::AppOptions{.seed = seed}), LoadGameData) {
    engine::NewObject("Loaders")->Add<LoaderController>();
    OwnCards();
    BattleManager::Get().StartBattle(Seat(FindArena(arena), minds));
    if (!stage.Until(BattleManager::IsRunning))
        throw engine::Error("the battle does not begin");
    // Members that the computer doesn't play, such as neutrals, get no index in `sides`.
    for (const auto& member : BattleManager::Players())
        if (member->PlayerType == PlayerType::AI)
            sides.push_back(&dynamic_cast<PlayerControllerAI&>(*member->PlayerController));
    // The time is taken after the wait, so loading doesn't count as time of battle.
    begin = engine::Clock::Get().Time();
    // The handler refers to this object, which therefore has to stay where it is while the
    // controllers can still call it.
    for (PlayerControllerAI* side : sides)
        side->onSpawned.Connect(side, [this](const ModelSpawnMapObject& model) {
            // Only units are noted; towers, caves and other purchases are left out. A name that is
            // bought again changes nothing in the set.
            if (model.categorySpawnObject == CategorySpawnObject::Units)
                fighters.insert(model.name);
        });
}

// When the last gold is dug, the castles begin to starve. The map only checks this if a human takes part, so it is done
// here.
void BotBattle::Advance() {
    stage.Advance(engine::Seconds(1));
    const auto hasGold = [](const PlaceForCave* place) { return place->IsBuildAllowed(); };
    // Once `hunger` has a value, the search stops and the message isn't sent again. On a map
    // without any place for a cave, none_of is true at once, so the hunger begins in the first
    // second.
    if (!hunger && std::ranges::none_of(sides.front()->FindObjectsInPreSpawned<PlaceForCave>(), hasGold)) {
        hunger = Time();
        Publish(EmptyMsg(MessageID::SuddenDead));
    }
}

double BotBattle::Time() const { return engine::Clock::Get().Time() - begin; }

bool BotBattle::IsStanding(int side) const {
    const MapObject* castle = sides[side]->FirstCastle();
    return castle && castle->Health.Hp > 0;  // the ruin of a fallen castle stays on the map
}

// Stops at the second castle that stands. If sides 0 and 2 still stand, side 0 is remembered
// first, then side 2 makes the result empty.
std::optional<int> BotBattle::Winner() const {
    std::optional<int> winner;
    for (int i = 0; i < static_cast<int>(sides.size()); ++i)
        if (IsStanding(i)) {
            if (winner)
                return {};
            winner = i;
        }
    return winner;
}

// Each standing castle adds 1. The battle is also over if the last two castles fall together, and
// then Winner is empty.
bool BotBattle::IsOver() const {
    int standing = 0;
    for (int i = 0; i < static_cast<int>(sides.size()); ++i)
        standing += IsStanding(i);
    return standing < 2;
}

}  // namespace game
