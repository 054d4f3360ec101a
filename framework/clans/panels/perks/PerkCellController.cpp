/*
 * Fills a perk's cell and lets the player raise the perk's level. Show compares the perk's data
 * with the level the clan has now and keeps the id, which Learn sends when the button is clicked.
 * Show must therefore come before the first click.
 */
#include "framework/clans/panels/perks/PerkCellController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/panels/perks/PerkView.h"
#include "framework/clans/perks/PerksStorage.h"
#include "framework/uikit/Busy.h"

namespace framework {

void PerkCellController::Describe(engine::Archive& archive) {
    archive.Needs("End/Button", learnButton).Needs("End/Button/Title", learnText);
}

void PerkCellController::OnCreate() {
    learnButton->onClick.Connect(this, [this] { Start(Learn()); });
}

void PerkCellController::Show(const foundation::PerkData& perkData) {
    const PerksStorage& storage = *ClanCore::Get().Modules.Get<PerksStorage>();
    const ClanPtr clan = ClanCore::Get().State.OwnClan();
    perkId = perkData.Id;
    const GamePerk learned = storage.ActivePerk(perkId);
    Owner()->Get<PerkView>()->SetData(learned, perkData);
    // Without a clan the button is hidden, and the clan isn't dereferenced.
    learnButton->Owner()->SetActive(clan && storage.CanSpendPerk(perkData, learned, *clan));
    // The price is that of the next level: a perk at level 2 shows the price of level 3.
    const auto price = static_cast<int>(perkData.LevelDataProvider->GetLevelUpPrice(learned.level + 1));
    learnText->text = engine::TextTable::Get().Find("CLAN_PERK_LEARN", {price});
}

engine::Task<> PerkCellController::Learn() {
    // Lives until the coroutine ends, so it also covers the wait for the answer.
    const Busy waiting(*learnButton);
    const auto learned = co_await ClanCore::Get().Modules.Get<PerksStorage>()->LevelUpPerk(perkId);
    if (!learned.Success())
        Tell({"LevelUpPerk", "CLANS_NOTIF_ERROR_NETWORK_CONNECTION", PerksStorage::TooLate}, learned);
}

}  // namespace framework
