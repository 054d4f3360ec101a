#include "game/battle/BattleBooks.h"

#include <nlohmann/json.hpp>
#include <optional>
#include <utility>

#include "engine/core/App.h"
#include "engine/data/JsonView.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "engine/objects/Scenes.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/AtServices.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/deliveries/Deliveries.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "game/arena/ArenaResult.h"
#include "game/battle/BattleRewards.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/FormerBattles.h"
#include "game/battle/Verdict.h"
#include "game/common/P.h"
#include "game/goods/shop/BattleOffers.h"
#include "game/progress/Campaign.h"
#include "game/progress/Lessons.h"
#include "game/progress/Progress.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"
#include "game/start/MenuScene.h"

namespace game {

using framework::Delivery;

namespace {

framework::ISaveFeature* Save() { return framework::QNGC::Feature<framework::ISaveFeature>(); }

// For quests, only battles in the arena and duels count, and only if the player has stayed to the end and no goal has
// failed.
void AddQuestsProgress(const BattleRecord& battle) {
    if (!battle.IsFought() || battle.status == GameOverStatus::GoalFailed || !ArenaMode(battle.mode))
        return;
    QuestsManager& quests = QuestsManager::Get();
    if (battle.state == GameOverState::Win) {
        quests.AddProgress(QuestType::winBattleCounter);
        quests.AddProgress(QuestType::winBattleCastleLevel, {battle.castleLevel});
    }
    quests.AddProgress(QuestType::playBattleCounter);
}

// Tells the result in an alert, because a player who has just come to the menu would miss a toast.
void TellPlayer(const BattleRecord& battle) {
    const engine::TextTable& texts = engine::TextTable::Get();
    const bool isWin = battle.state == GameOverState::Win;
    std::string told;
    if (battle.isForCups && battle.state != GameOverState::Tie)
        told = texts.Find(isWin ? "INTERRUPTED_BATTLE_WON" : "INTERRUPTED_BATTLE_LOST",
                          {battle.shown.enemyName, ArenaResult::Get().ratingPlayerDelta});
    else if (battle.mode == GameMode::Map)
        told = texts.Find(isWin ? "INTERRUPTED_CASTLE_WON" : "INTERRUPTED_CASTLE_LOST");
    auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    if (alerts && !told.empty())
        alerts->AddAlert(std::make_shared<framework::ErrorAlert>(texts.Find(isWin ? "VICTORY" : "DEFEAT"), told,
                                                                 texts.Find("GOT_IT"), [] {}));
}

}  // namespace

// A battle that was fought to its end isn't saved with ByItself: even if it pays nothing, the player may have made
// progress in quests.
void BattleBooks::BookEnded() {
    BattleRecord& battle = Verdict::Get().Battle();
    battle.isSeen = true;
    battle.Keep();
    if (!Save())
        return Book(battle, BattleManager::Settings());
    if (!battle.IsFought())
        return framework::ByItself(HandOut);
    HandOut();
    framework::QNGC::Feature<framework::SaveFeature>()->Save();
}

void BattleBooks::BookOpen() {
    if (!Save())
        return;
    framework::ByItself([] {
        KeepFormerBattles();
        Save()->Deliveries().SetReceiver(BattleRecord::kind,
                                         [](const Delivery& battle) { return Get().Receive(battle); });
        HandOut();
    });
}

void BattleBooks::HandOut() { Save()->Deliveries().HandOutOwn(); }

bool BattleBooks::Receive(const Delivery& delivery) {
    BattleRecord battle;
    engine::ReadRecord(engine::JsonView(delivery.content), battle, BattleRecord::kind);
    const bool isInMenu = engine::Scenes::Get().Named(MenuScene::Name);
    const bool hasJustEnded = battle.isSeen && battle.name == Verdict::Get().Battle().name;
    if (!isInMenu && !hasJustEnded)
        return false;  // it is still being fought, or has to wait for the menu
    if (battle.isForCups && !framework::IsOfHere(delivery.services))
        return false;  // only the services where the battle was fought can count its cups
    const auto definition = isInMenu ? battle.Definition() : std::optional<BattleDefinition>(BattleManager::Settings());
    if (!definition)
        return false;
    if (!battle.isSeen && !battle.isSure && battle.isForCups && battle.state == GameOverState::Lose) {
        if (askedAbout.insert(battle.name).second)
            engine::App::Get().Start(AskServices(battle));
        return false;
    }
    if (isInMenu && !Progress::BringsProgress(*definition))
        return true;  // the player has already won this battle, for example on another device
    Book(battle, *definition);
    if (!battle.isSeen)
        TellPlayer(battle);
    battle.isSeen = true;
    battle.Keep();
    return true;
}

// Asks the services whether a battle that is noted as a defeat was a victory: the disk may have been full when the
// player won.
engine::Task<> BattleBooks::AskServices(BattleRecord battle) {
    if (auto* arena = P::Get().Arena()) {
        const auto counted = co_await arena->CountedPoints(ArenaResult::ReportOf(battle));
        if (counted.Success() && counted.Result() > 0) {
            battle.state = GameOverState::Win;
            battle.status = GameOverStatus::GoalAchieved;
        }
    }
    battle.isSure = true;
    battle.Keep();
    framework::ByItself(HandOut);
}

void BattleBooks::Book(const BattleRecord& battle, const BattleDefinition& definition) const {
    const bool isWin = battle.state == GameOverState::Win;
    ArenaResult::Get().Book(battle);
    const bool isWithoutPrizes = ArenaResult::Get().isWithoutPrizes;
    if (!isWithoutPrizes)
        AddQuestsProgress(battle);
    if (battle.mode == GameMode::Map)
        Campaign::Get().EndFight(static_cast<int>(battle.castle), isWin);
    Saves& saves = Saves::Get();
    if (isWin)
        Progress::Win(definition);
    const bool hasWon = isWin && Lessons::AreLearned();
    saves.PutBoolean("show_rate_stars", hasWon);
    if (hasWon && !definition.NetGame)
        saves.PutLong("map_countdown", framework::TimeModule::TotalTime() + definition.CastleConfig.MapCountdown);
    BattleRewards::Get().Give(definition, isWithoutPrizes ? GameOverState::Tie : battle.state,
                              battle.IsFought() && !isWithoutPrizes);
    TellOffers(definition, isWin);
    saves.PutInt("count_all_fight", saves.GetInt("count_all_fight") + 1);
    saves.PutBoolean(ArenaResult::goingKey, false);
}

}  // namespace game
