/*
 * Sets up the country button once at start: it shows the flag of the player's country and connects
 * the Toggle to the HintController on the same object.
 */
#include "framework/clans/chat/world/CountryButtonController.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Toggle.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/panels/widgets/HintController.h"
#include "framework/core/IGameAdapter.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void CountryButtonController::Describe(engine::Archive& archive) {
    archive.Needs("Icon", countryImage)("enabledKey", enabledKey)("disabledKey", disabledKey);
}

void CountryButtonController::OnStart() {
    const std::string country = ClanCore::Get().Game().Country();
    // An empty country hides the whole button, as there is nothing to switch to.
    Owner()->SetActive(!country.empty());
    countryImage->sprite = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries")->Flag(country);
    // The new state of the Toggle goes to ShowHint together with both text keys.
    Owner()->Get<engine::Toggle>()->onChanged.Connect(
        this, [this](bool on) { Owner()->Get<HintController>()->ShowHint(on, enabledKey, disabledKey); });
}

}  // namespace framework
