/*
 * Lets the player edit his name, picture, country and badge and saves them. OnStart fills the
 * controls with the current values and connects their events to CheckChanges, which compares the
 * controls with the profile and decides which button and prices are visible. Save sends the
 * profile through PlayerCore, which takes the payment if one is due, and then sets the badge and
 * closes the page.
 */
#include "framework/arena/gameserver/PlayerEditFragment.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/IPlayerBadgePicker.h"
#include "framework/arena/gameserver/PlayerNameField.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/GameErrorCodes.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/QNGC.h"
#include "framework/views/BaseCountrySelector.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/Icon.h"
#include "framework/views/IconEditController.h"

namespace framework {

namespace {

const IGameAdapter& Game() { return *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter(); }
PlayerCore& Core() { return QNGC::Feature<GameServerFeature>()->PlayerCore; }

}  // namespace

// The badge picker is looked up with Finds rather than Needs, and the rest of the class checks it
// for null before using it.
void PlayerEditFragment::Describe(engine::Archive& archive) {
    PlayerFragment::Describe(archive);
    archive.Needs("Name", nameInput).Needs("Avatar", editController).Needs("Country", countrySelector);
    archive.Finds("Badges", badges).Needs("Bottom/Save", submitButton).Needs("Bottom/SaveGrey", disabledButton);
    archive.Needs("Save/Plate", priceContainer).Needs("Plate/Price/Amount", neededAmount);
    archive.Needs("Bottom/Balance", balanceContainer).Needs("Balance/Amount", balance);
}

void PlayerEditFragment::OnStart() {
    const ProfileConfiguration& all = Core().ProfileConfiguration;
    nameInput->SetValue(Game().Nickname());
    editController->Inject(all.profileIcons);
    // The controller gets its own copy, so editing the picture can't alter the profile's icon,
    // with which HasPaidChanges compares it.
    editController->SetIcon(PlayerProfileCache::Get().LocalPlayer().Icon()->Clone());
    countrySelector->Inject(all.countries);
    countrySelector->Initiate(Game().Country());
    balance->text = Game().CurrencyAmount();
    neededAmount->text = Game().AmountToPrettyString(Core().Params.UpdatePlayerCost);
    if (badges) {
        badges->Initiate(PlayerProfileCache::Get().LocalPlayer());
        badges->Owner()->SetActive(badges->BadgesCount() > 0);
        badges->OnBadgeSelected.Connect(this, &PlayerEditFragment::CheckChanges);
    }
    nameInput->onChanged.Connect(this, &PlayerEditFragment::CheckChanges);
    // An invalid name is reported when editing ends, not at each key, so the player isn't
    // corrected while still typing.
    nameInput->onEndEdit.Connect(this, [this] { nameInput->Validate(); });
    editController->OnIconChange.Connect(this, &PlayerEditFragment::CheckChanges);
    countrySelector->OnCountryChange.Connect(this, [this](const std::string&) { CheckChanges(); });
    submitButton->onClick.Connect(this, [this] { Start(Save()); });
    // Sets the buttons and prices for the untouched page; later calls come from the events.
    CheckChanges();
}

bool PlayerEditFragment::HasPaidChanges() const {
    const auto& countries = *Core().ProfileConfiguration.countries;
    // A country that isn't in the list counts as the default one. If the profile says "xx" and the
    // default is "us", then a selected "us" is no change and costs nothing.
    const bool hadCountry = countries.GetCountryIndex(Game().Country()) >= 0;
    const std::string country = hadCountry ? Game().Country() : countries.defaultCountry;
    return nameInput->Value() != Game().Nickname() || countrySelector->Selected() != country ||
           !editController->Icon()->Equals(PlayerProfileCache::Get().LocalPlayer().Icon().get());
}

// An invalid name blocks saving altogether, even if just the badge is new. With a price of 50, a
// new valid name shows the save button and the price, while a new badge alone shows the button
// without the price.
void PlayerEditFragment::CheckChanges() {
    const bool isName = nameInput->IsName(), isPaid = isName && HasPaidChanges();
    const bool hasBadge = badges && badges->CanSetActiveBadge() && badges->Selected();
    const bool costs = isPaid && Core().Params.UpdatePlayerCost > 0;
    submitButton->Owner()->SetActive(isPaid || (isName && hasBadge));
    // Read after the line above has set it, so exactly one of the two buttons is switched on.
    disabledButton->SetActive(!submitButton->Owner()->IsActiveSelf());
    priceContainer->SetActive(costs);
    balanceContainer->SetActive(costs);
}

engine::Task<> PlayerEditFragment::Save() {
    // Everything is read before the first wait, so what the player does during the request can't
    // mix into it.
    const std::optional<ActiveBadge> badge = badges ? badges->Selected() : std::nullopt;
    const bool isFree = !HasPaidChanges();
    const std::string name = nameInput->Value(), country = countrySelector->Selected();
    const std::shared_ptr<const Icon> icon = editController->Icon()->Clone();
    const bool isSaved =
        co_await Try([=] { return Core().UpdatePlayerRequest(name, icon, country, isFree); },
                     {.log = "OnUpdateFailed",
                      .text = "CLANS_NOTIF_ERROR_CREATE_PLAYER",
                      .byCode = {{GameErrorCodes::PurchaseCanceled, ""}, {GameErrorCodes::NotEnoughMoney, ""}},
                      .asksToRepeat = true});
    if (!isSaved)
        co_return;
    // The badge is set only after the request has succeeded, so a cancelled payment leaves the old
    // one. A change of the badge alone also passes through the request, as a free one.
    if (badge && badges->CanSetActiveBadge())
        badges->SetActiveBadge(*badge);
    CloseRequest();
}

}  // namespace framework
