/*
 * Shows the gifts that clan members have sent and lets the player take them together.
 * LoadDonations checks the gifts with the service, loads the donors' profiles, and then gives the
 * list its adapter. TakeResources leaves the collecting and its animation to that adapter, which
 * calls StartClosing when it is done.
 */
#include "framework/clans/screens/resources/ResourceTakeFragment.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/screens/resources/ResourceTakeInfiniteAdapter.h"
#include "framework/core/TimeModule.h"
#include "framework/uikit/lists/VerticalInfiniteController.h"

namespace framework {

void ResourceTakeFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("List", infiniteController).Needs("List", scrollCanvasGroup).Needs("Take", takeContainer);
    archive.Needs("Take/Active", takeActiveButton).Needs("Take/Inactive", takeInactiveButton);
}

void ResourceTakeFragment::OnStart() {
    const ClanCore* core = ClanCore::Find();
    if (!core || !core->Modules.Get<Warehouse>())
        return;
    takeActiveButton->onClick.Connect(this, &ResourceTakeFragment::TakeResources);
    // Stays off until LoadDonations has made the adapter, because TakeResources uses it without a
    // check.
    takeActiveButton->SetInteractable(false);
    Start(LoadDonations());
}

// If the service doesn't answer, the player can still take the gifts that are already known.
engine::Task<> ResourceTakeFragment::LoadDonations() {
    Warehouse& warehouse = *ClanCore::Get().Modules.Get<Warehouse>();
    ShowLoader(engine::TextTable::Get().Find("CLANS_RESOURCES_TAKE_TITLE"));
    const auto validated = co_await warehouse.TryToValidateWithServer(true);
    if (!validated.Success())
        Tell({"OnValidateFailed"}, validated);
    // The donors are gathered after the validation, which may have changed the gifts, and are
    // requested in one call.
    std::vector<std::string> donors;
    for (const remote::IncomingDonation& donation : warehouse.IncomingDonations())
        donors.push_back(donation.playerId);
    co_await PlayerProfileCache::Get().LoadPlayersAsync(std::move(donors));
    HideLoader();
    // Comes after the validation, since the adapter reads the warehouse's gifts in its constructor
    // and wouldn't notice later ones.
    adapter = std::make_shared<ResourceTakeInfiniteAdapter>(warehouse, *scrollCanvasGroup);
    infiniteController->SetAdapter(adapter);
    // The controller needs its adapter before it can start at the first row.
    infiniteController->Initiate(0);
    takeActiveButton->SetInteractable(true);
    // Connected last, as the handler uses the adapter. The ticks keep the timers of the rows
    // running.
    TimeModule::Instance().Ticked.Connect(this, [this](const ChronometerTick&) { adapter->Tick(); });
}

void ResourceTakeFragment::TakeResources() {
    // The inactive button takes the place of the active one, so the gifts can't be taken twice
    // while the rows are moving.
    takeActiveButton->Owner()->SetActive(false);
    takeInactiveButton->SetActive(true);
    adapter->TakeResources([this] { StartClosing(); });
}

// Slides the take panel down by its own height, then closes the page. Both times start together:
// with a slide of 0.2 and a pause of 0.4, the page stays for another 0.2 after the panel has gone.
void ResourceTakeFragment::StartClosing() {
    constexpr float slide = 0.2f, pause = 0.4f;
    engine::UiRect* take = takeContainer.Get();
    engine::Animate(take, &engine::UiRect::position, {take->position.x, -take->Size().y}, slide)
        .With(engine::Ease::InQuad)
        .RealTime();
    engine::Later(this, pause, [this] { CloseRequest(); }).RealTime();
}

}  // namespace framework
