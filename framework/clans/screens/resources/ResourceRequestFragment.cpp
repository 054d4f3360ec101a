/*
 * Lists the resources that the player can request from his clan and sends the request for the one
 * he presses. OnStart builds the entries once and shows a row for each. A press starts
 * OnResourceSelected, which closes the page if the request succeeds.
 */
#include "framework/clans/screens/resources/ResourceRequestFragment.h"

#include <utility>

#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/core/IGameAdapter.h"
#include "framework/uikit/Rows.h"

namespace framework {

void ResourceRequestFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Content", rows);
}

void ResourceRequestFragment::OnStart() {
    const ClanCore* core = ClanCore::Find();
    const auto* warehouse = core ? core->Modules.Get<Warehouse>() : nullptr;
    // Without a clan core or its warehouse, the list stays empty and no press is handled.
    if (!warehouse)
        return;
    for (const foundation::GameResource& resource : warehouse->GenerateAvailableResourcesList())
        entries.push_back({resource, core->Game().GetCurrentAmountOfResources(resource.id),
                           core->Game().GetRequestingAmountOfResources(resource.id)});
    rows->Show<GameResourceItem>(entries);
    // The index of the pressed row is used directly in entries, so the order of entries must stay
    // as it was shown.
    rows->onPress.Connect(this, [this](std::size_t at) {
        // Takes the lock and tests it in one step. A second press while a request is running finds
        // true and does nothing.
        if (!std::exchange(requestsLocked, true))
            Start(OnResourceSelected(entries[at]));
    });
}

// Takes its entry by value, so the coroutine owns it while it waits.
engine::Task<> ResourceRequestFragment::OnResourceSelected(GameResourceItem::Entry wish) {
    const std::int64_t id = wish.resource.id;
    const double amount = wish.requestAmount;
    const bool isAsked =
        co_await Try([id, amount] { return ClanCore::Get().Modules.Get<Warehouse>()->RequestResource(id, amount); },
                     {"OnResourceSelected", "CLANS_ERROR_COMMON_TITLE"});
    // Released after a failure too. The page then stays open, and the player can press again.
    requestsLocked = false;
    if (isAsked)
        CloseRequest();
}

}  // namespace framework
