/*
 * Shows one of two sets of buttons, full size or compact, with which the player asks for resources
 * or takes what has arrived. UpdateView derives everything anew from the warehouse, the available
 * screens and the number of custom buttons, and keeps no state of its own. Events call it when one
 * of these changes, and FollowTime calls it each second because the waiting time runs out without
 * an event.
 */
#include "framework/clans/chat/clan/RequestController.h"

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/DateUtils.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/chat/clan/IFeedCustomActionProvider.h"
#include "framework/clans/chat/clan/LandingFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {

void RequestController::Describe(engine::Archive& archive) {
    // The order matters: index 0 fills the full-size set and 1 the compact one, as UpdateView
    // expects.
    const std::array<std::string, 2> names{"Help", "HelpSmall"};
    for (std::size_t i = 0; i < names.size(); ++i) {
        archive.Needs(names[i], sizes[i].container).Needs(names[i] + "/Ask", sizes[i].requestButton);
        archive.Needs(names[i] + "/Take", sizes[i].takeButton).Needs(names[i] + "/Locked", sizes[i].requestLocked);
        archive.Needs(names[i] + "/Locked/Time", sizes[i].timerText);
    }
}

void RequestController::OnStart() {
    auto* feed = &engine::Above<LandingFeedController>(*this);
    for (const Buttons& buttons : sizes) {
        buttons.requestButton->onClick.Connect(this, [feed] { feed->CommandHandler().OpenRequests(); });
        buttons.takeButton->onClick.Connect(this, [feed] { feed->CommandHandler().OpenStorage(); });
    }
    if (auto* warehouse = ClanCore::Get().Modules.Get<Warehouse>()) {
        warehouse->OnResourceRequested.Connect(this, &RequestController::UpdateView);
        warehouse->OnIncomingDonationsChanged.Connect(this, &RequestController::UpdateView);
    }
    feed->CustomActions().ButtonsUpdated.Connect(this, [this](const auto&) { UpdateView(); });
    UpdateView();
}

// Begins anew each time the object is enabled. The first update comes a second later; OnStart
// draws the very first state itself.
void RequestController::OnEnable() { Start(FollowTime()); }

engine::Task<> RequestController::FollowTime() {
    while (true) {
        // Real seconds, so the countdown goes on even if the game's time is paused or slowed.
        co_await engine::RealSeconds(1);
        UpdateView();
    }
}

void RequestController::UpdateView() {
    const auto* warehouse = ClanCore::Get().Modules.Get<Warehouse>();
    auto* feed = &engine::Above<LandingFeedController>(*this);
    const FragmentsSystem& screens = feed->CommandHandler().Fragments();
    const bool isCompact = feed->CustomActions().ButtonsCount() > 0;
    const bool canTake = warehouse && !warehouse->IncomingDonations().empty();
    for (const Buttons& buttons : sizes) {
        // The last comparison picks exactly one size. With two custom buttons isCompact is true:
        // sizes[0] gives false == true and is hidden, sizes[1] gives true == true and is shown.
        // Without a warehouse or a request screen both are hidden, and the `continue` below keeps
        // the null warehouse from being used.
        const bool isShown =
            warehouse && screens.Has(ClanFragmentKind::ResourceRequest) && (&buttons == &sizes[1]) == isCompact;
        buttons.container->SetActive(isShown);
        if (!isShown)
            continue;
        const bool mayAsk = warehouse->IsRequestAvailableByTime();
        // Exactly one of the three is visible. Arrived gifts come first: with two of them waiting,
        // the player sees the take button even if he could ask again. Only with none does the time
        // decide between asking and the locked view.
        buttons.takeButton->Owner()->SetActive(canTake);
        buttons.requestButton->Owner()->SetActive(!canTake && mayAsk);
        buttons.requestLocked->SetActive(!canTake && !mayAsk);
        // The rest of the wait in seconds: a block until 1000 leaves 60 at time 940. The text is
        // visible only in the locked view.
        buttons.timerText->text = foundation::DateUtils::SecondsToHHMMSS(
            static_cast<double>(warehouse->RequestBlockingTime() - TimeModule::ActualTime()));
    }
}

// Counts the gifts waiting to be taken. It may be called without a clan core, which gives 0.
int RequestController::News() const {
    const ClanCore* core = ClanCore::Find();
    const auto* warehouse = core ? core->Modules.Get<Warehouse>() : nullptr;
    return warehouse ? static_cast<int>(warehouse->IncomingDonations().size()) : 0;
}

}  // namespace framework
