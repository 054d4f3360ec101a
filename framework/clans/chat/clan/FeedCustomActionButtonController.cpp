#include "framework/clans/chat/clan/FeedCustomActionButtonController.h"

#include <algorithm>
#include <utility>

#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "framework/clans/chat/clan/LandingFeedController.h"
#include "framework/screens/FeedCustomActionButton.h"

namespace framework {

using Buttons = IFeedCustomActionProvider::FeedCustomActionButtons;

static bool Has(const Buttons& buttons, const FeedCustomActionButton& wanted) {
    return std::ranges::any_of(buttons, [&](const auto& button) { return button->Id() == wanted.Id(); });
}

static int PlaceOf(const engine::Ref<FeedCustomActionButton>& button) { return button->Index(); }

void FeedCustomActionButtonController::OnStart() {
    IFeedCustomActionProvider& provider = engine::Above<LandingFeedController>(*this).CustomActions();
    provider.ButtonsUpdated.Connect(this, &FeedCustomActionButtonController::UpdateButtons);
    UpdateButtons(provider.Buttons());
}

void FeedCustomActionButtonController::UpdateButtons(const Buttons& next) {
    IFeedCustomActionProvider& provider = engine::Above<LandingFeedController>(*this).CustomActions();
    for (const auto& button : std::exchange(buttons, {}))
        if (button && Has(next, *button))
            buttons.push_back(button);
        else if (button)
            provider.ButtonRemoved(*button);
    const Buttons kept = buttons;
    for (const auto& button : next)
        if (!Has(kept, *button)) {
            button->Owner()->SetParent(Owner(), engine::Place::Local);
            button->Owner()->SetActive(true);
            buttons.push_back(button);
            provider.ButtonAdded(*button);
        }
    std::ranges::sort(buttons, {}, PlaceOf);
    for (const auto& button : buttons)
        button->Owner()->SetIndex(-1);
    Owner()->SetActive(!buttons.empty());
}

}  // namespace framework
