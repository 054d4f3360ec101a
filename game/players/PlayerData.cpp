#include "game/players/PlayerData.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Singles.h"
#include "engine/language/LetterCase.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/flow/ArenaConfig.h"
#include "game/players/PerkProcessor.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

struct MyPlayerData {
    std::shared_ptr<PlayerData> data = std::make_shared<PlayerData>();
};

const std::shared_ptr<PlayerData>& Mine() { return engine::Singles::Now().Of<MyPlayerData>().data; }

}  // namespace

std::shared_ptr<PlayerData> PlayerData::GetMyPlayerData() {
    const std::shared_ptr<PlayerData>& mine = Mine();
    mine->Deck = Deck::CreateMyDeck();
    P::Get().MenuUpgradeWorker->SaveState(mine->Upgrades);
    mine->Perks = PerkProcessor::Get().Perks();
    return mine;
}

bool PlayerData::IsLocalPlayerData() const { return this == Mine().get(); }

std::shared_ptr<PlayerData> PlayerData::CreateStandardPlayerDataAI(game::Deck deck) {
    const auto data = std::make_shared<PlayerData>();
    data->Deck = std::move(deck);
    data->Name = engine::TextTable::Get().Find("ENEMY", {}, engine::LetterCase::FirstUpper);
    return data;
}

std::shared_ptr<PlayerData> PlayerData::CreateGeneratedPlayerDataAI(game::Deck deck) {
    const auto data = CreateStandardPlayerDataAI(std::move(deck));
    const std::vector<std::string>& names = P::Get().playerNicknames;
    if (!names.empty())
        data->Name = names[engine::Random::Get().Range(0, static_cast<int>(names.size()))];
    return data;
}

void PlayerData::SetRating(int value) {
    const std::shared_ptr<const ArenaConfig>& arena = P::Get().arenaConfig;
    rating = std::max(value, arena ? arena->RatingLimitMin : DefaultMinRating);
}

}  // namespace game
