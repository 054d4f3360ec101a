/*
 * Draws the perks panel from PerksStorage and passes the player's taps on. OnStart connects the
 * storage's events and the buttons, then fills the view once; later storage events run UpdateViews
 * again, which reads all its figures anew. A tap on a row opens the sheet with that perk. A reset
 * goes through an alert first, and only the block given to that alert calls the storage's
 * ResetPerks.
 */
#include "framework/clans/panels/perks/PerksController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/panels/perks/PerkCellController.h"
#include "framework/clans/panels/perks/PerksResetAlert.h"
#include "framework/clans/panels/perks/PerksScreenController.h"
#include "framework/clans/panels/widgets/SimpleContentRolldown.h"
#include "framework/clans/perks/PerksStorage.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Rows.h"

namespace framework {

namespace {

constexpr const char* PerksCountPlural = "CLANS_PERKS_RESET_PLURAL";

// Null when there is no ClanCore. OnEnable, OnStart and News test for that; UpdateViews and
// AskForReset are reached only by way of OnStart, after it has found a storage.
PerksStorage* Storage() {
    const ClanCore* core = ClanCore::Find();
    return core ? core->Modules.Get<PerksStorage>() : nullptr;
}

}  // namespace

void PerksController::Describe(engine::Archive& archive) {
    archive("perks", perks).Needs("Points/Amount", pointsText).Needs("Points/Text", spheresText);
    archive.Needs("Points/Reset", resetButton)("sheet", screenController);
    archive.Needs("Points/Faq", faqButton).Needs("Answer", faqTextRolldown);
}

void PerksController::OnEnable() {
    if (PerksStorage* storage = Storage())
        storage->TryToValidateWithServer();
}

void PerksController::OnStart() {
    PerksStorage* storage = Storage();
    if (!storage)
        return;
    storage->ActivePerksUpdated.Connect(this, &PerksController::UpdateViews);
    // The two numbers sent with the event are dropped, because UpdateViews reads the storage
    // itself.
    storage->OnPerksAndSpheresLoaded.Connect(this, [this](std::int64_t, std::int64_t) { UpdateViews(); });
    resetButton->onClick.Connect(this, &PerksController::AskForReset);
    faqButton->onClick.Connect(this, [this] { faqTextRolldown->ToggleRoll(false); });
    // The row's index is used as an index into PerkCache, so the rows must be filled from that
    // same list in the same order, as UpdateViews does.
    perks->onPress.Connect(this, [this, storage](std::size_t at) {
        const foundation::PerkData& perk = storage->PerkCache()[at];
        screenController->Show(perk, storage->ActivePerk(perk.Id));
    });
    // The events connected above report later changes only, so the first fill is done by hand.
    UpdateViews();
}

// Gives a flag, 1 or 0, and not the number of perks that could be bought.
int PerksController::News() const {
    const PerksStorage* storage = Storage();
    const ClanPtr clan = storage ? ClanCore::Get().State.OwnClan() : nullptr;
    // A clan that is not null also proves that storage is not null, since the line above asks for
    // the clan only if there is a storage.
    return clan && storage->CanSpendAnyPerk(*clan) ? 1 : 0;
}

void PerksController::UpdateViews() {
    const PerksStorage& storage = *Storage();
    pointsText->text = std::to_string(storage.Perks());
    spheresText->text = engine::TextTable::Get().Find("CLAN_PERK_POINTS", {storage.Spheres(), storage.MaxSpheres()});
    // Both conditions must hold: the role check passes and there is at least one point to get
    // back.
    resetButton->Owner()->SetActive(ClanCore::Get().State.Is(ClanRole::Moderator) && storage.GetResetPointsCount() > 0);
    perks->Show<PerkCellController>(storage.PerkCache());
}

void PerksController::AskForReset() {
    const PerksStorage& storage = *Storage();
    // Adds up the levels of the active perks: levels 3, 1 and 0 give 4. The sum fills the plural
    // text of the alert.
    std::int64_t steps = 0;
    for (const GamePerk& perk : storage.ActivePerks())
        steps += perk.level;
    // Points, text and price are worked out now and stay fixed while the alert is open. The block
    // captures nothing and looks up the storage when it runs.
    QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<PerksResetAlert>(
        storage.GetResetPointsCount(), engine::TextTable::Get().Find(PerksCountPlural, {steps}),
        ClanCore::Get().Game().AmountToPrettyString(storage.Config.perksResetCost), [] { Storage()->ResetPerks(); }));
}

}  // namespace framework
