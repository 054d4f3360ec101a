/*
 * Builds and converts the profiles of battle sides: the local player's, those of computer
 * opponents, and those received as a flat list of values. The local profile is one shared object
 * that GetMyPlayerData refreshes in place before it notifies the listeners.
 * PlayerDataToObjectArray and PlayerDataFromObjectArray mirror each other, so the order and types
 * of the values must change in both together. A received profile is checked while it is read, and
 * one that raises an engine::Error becomes null.
 */
#include "game/players/PlayerData.h"

#include <algorithm>
#include <cstdint>
#include <iterator>
#include <ranges>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "engine/language/LetterCase.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/BattleHistoryManager.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/PrefabLinks.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PerkProcessor.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

// The index of the standard opponent's picture; with fewer pictures, the first one is used.
constexpr int standardOpponent = 29;

struct MyPlayerData {
    std::shared_ptr<PlayerData> data = std::make_shared<PlayerData>();
    engine::Event<PlayerData&> onRefresh;
};

MyPlayerData& Mine() { return engine::Singles::Now().Of<MyPlayerData>(); }

const framework::PredefinedIconsContainer& Faces() { return *PrefabLinks::Get().ProfileIcons; }

// Turns the null that At gives for a missing or wrongly typed value into an Error that names the
// position. The reference points into the list, so the list must outlive it.
template <class T>
const T& Need(const engine::Values& values, std::size_t place) {
    const T* value = engine::At<T>(values, place);
    if (!value)
        throw engine::Error("its value " + std::to_string(place) + " is missing or has the wrong type");
    return *value;
}

// Sets the shown level of each card to its level in battle, which depends on the player's upgrades. Throws if a card is
// below its first level, because the player can't own it then.
void CheckCards(PlayerData& data) {
    const UpgradeWorker his(false, "main_upgrades", &data.Upgrades);
    for (std::vector<Deck::Unit>* cards : {&data.Deck.Units, &data.Deck.Towers})
        for (Deck::Unit& card : *cards) {
            const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(card.Id);
            const InfoUpgrade* upgrade = model->GetUpgrade();
            // Upgrade levels count from 0 and shown levels from 1, so upgrade level 2 becomes card
            // level 3. A card that has no upgrade is at level 1. With a StartLevel of 4, the check
            // below therefore needs at least upgrade level 3.
            card.Level = upgrade ? his.GetStateUpgrade(*upgrade).level + 1 : 1;
            if (card.Level < his.GetPropertyDataByName(card.Id, UpgradableParam::StartLevel).GetValueInt())
                throw engine::Error("the player has no cards of " + model->name);
        }
}

std::shared_ptr<PlayerData> Read(const engine::Values& values) {
    const auto data = std::make_shared<PlayerData>();
    data->Name = Need<std::string>(values, 0);
    data->ClanName = Need<std::string>(values, 1);
    constexpr std::int32_t highestRating = 1'000'000;
    // Caps the rating from above, so 2,000,000 becomes 1,000,000; SetRating takes care of the
    // lower limit.
    data->SetRating(std::min(Need<std::int32_t>(values, 2), highestRating));
    data->League = Need<std::int32_t>(values, 3);
    data->AvatarId = Need<std::int32_t>(values, 4);
    data->Upgrades = FakeSaveForUpgradeWorker(Need<std::string>(values, 5));
    data->Perks = PerkProcessor::CreatePerkList();
    // Perks are optional, unlike the values before them. The loop stops at the shorter list: 3
    // levels for 5 perks leave the last two as they were created, and surplus levels are ignored.
    if (const auto* levels = engine::At<std::vector<std::int32_t>>(values, 6))
        for (std::size_t i = 0; i < std::min(levels->size(), data->Perks.size()); ++i)
            data->Perks[i]->TrySetLevel((*levels)[i]);
    data->Deck = Deck::DeckFromObjectArrays(values, 7);
    // Has to come last, because it works out the card levels from both the upgrades and the deck.
    CheckCards(*data);
    return data;
}

}  // namespace

// More than a getter: each call refreshes the shared profile and raises the event. The event comes
// after the three updates so that listeners see a consistent profile. A listener that called this
// method would raise the event again.
std::shared_ptr<PlayerData> PlayerData::GetMyPlayerData() {
    const std::shared_ptr<PlayerData>& mine = Mine().data;
    mine->Deck = Deck::CreateMyDeck();
    P::Get().MenuUpgradeWorker->SaveState(mine->Upgrades);
    mine->Perks = PerkProcessor::Get().PerkList();
    OnMyPlayerData().Raise(*mine);
    return mine;
}

engine::Event<PlayerData&>& PlayerData::OnMyPlayerData() { return Mine().onRefresh; }

// Compares addresses, so a copy with the same contents doesn't count as local. This works because
// the shared object is refreshed and not replaced.
bool PlayerData::IsLocalPlayerData() const { return this == Mine().data.get(); }

std::shared_ptr<PlayerData> PlayerData::CreateStandardPlayerDataAI(game::Deck deck) {
    const auto data = std::make_shared<PlayerData>();
    data->Deck = std::move(deck);
    data->Name = engine::TextTable::Get().Find("ENEMY", {}, engine::LetterCase::FirstUpper);
    data->SetOpponentFace(Faces().Count() > standardOpponent ? standardOpponent : 0);
    return data;
}

void PlayerData::SetOpponentFace(int wanted) {
    AvatarId = wanted;
    // Compares the pictures and not the indices, so an index that falls back to the same default
    // picture is noticed too. On a clash the next picture is taken, wrapping at the end: with 10
    // pictures, a clash at 9 leads to 0.
    if (GetAvatarSprite() == Mine().data->GetAvatarSprite())
        AvatarId = wanted + 1 < Faces().Count() ? wanted + 1 : 0;
}

std::shared_ptr<PlayerData> PlayerData::CreateGeneratedPlayerDataAI(game::Deck deck) {
    const auto data = CreateStandardPlayerDataAI(std::move(deck));
    // A copy, because names are erased from it. The history is walked from its end, so its last
    // entries are the first to have their names removed.
    std::vector<std::string> names = P::Get().playerNicknames;
    // Leaves out the names of recent opponents, because they would be back with another castle and other cards.
    for (const BattleData& battle : std::views::reverse(BattleHistoryManager::Get().GetHistory().battles))
        if (names.size() > 1)
            std::erase(names, battle.enemyName);
    // The list can be empty, either from the start or because erase removes all equal entries at
    // once. The standard name is then kept.
    if (!names.empty())
        data->Name = names[static_cast<std::size_t>(engine::Random::Get().Range(0, static_cast<int>(names.size())))];
    const PlayerData& mine = *Mine().data;
    // The max keeps the range from being empty when there are no pictures; the index is then 0.
    data->SetOpponentFace(engine::Random::Get().Range(0, std::max(Faces().Count(), 1)));
    // Without a league of the local player's own, the opponent keeps the default league and
    // rating.
    if (mine.League > 0) {
        data->League = mine.League;
        data->SetRating(ArenaManager::CreateRatingAIPlayer(mine.Rating()));
    }
    return data;
}

std::string PlayerData::ShownName() const {
    return Name.empty() || Name == DefaultName ? engine::TextTable::Get().Find("CLANS_DEFAULT_NICK") : Name;
}

engine::Asset<engine::Sprite> PlayerData::GetAvatarSprite() const {
    return Faces().GetIconByIndexOrDefault(AvatarId).smallIcon;
}

engine::Values PlayerData::PlayerDataToObjectArray(const PlayerData* data) {
    // An empty list reads back as null, because the name at position 0 is then missing.
    if (!data)
        return {};
    std::vector<std::int32_t> perks;
    for (const auto& perk : data->Perks)
        perks.push_back(perk->GetLevel());
    // These seven values take positions 0 to 6, and the deck follows from 7, where Read expects
    // it. The types count as well: a number stored in another type would be refused on reading.
    engine::Values all{data->Name,   data->ClanName, data->Rating(),
                       data->League, data->AvatarId, data->Upgrades.GetStringValues(),
                       perks};
    std::ranges::move(game::Deck::DeckToObjectArrays(data->Deck), std::back_inserter(all));
    return all;
}

std::shared_ptr<PlayerData> PlayerData::PlayerDataFromObjectArray(const engine::Values& values) {
    try {
        // Just engine::Error is turned into null here; other exceptions pass on to the caller.
        return Read(values);
    } catch (const engine::Error& error) {
        engine::Log(engine::LogLevel::Warning, std::string("Another player's profile cannot be read: ") + error.what());
        return nullptr;
    }
}

void PlayerData::SetRating(int value) {
    const std::shared_ptr<const ArenaConfig>& arena = P::Get().arenaConfig;
    // Raises a rating that is too low: with a limit of 100, 40 becomes 100. While no arena
    // configuration is loaded, DefaultMinRating is the limit.
    rating = std::max(value, arena ? arena->RatingLimitMin : DefaultMinRating);
}

}  // namespace game
