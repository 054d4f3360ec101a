#include "framework/clans/chat/clan/FeedCustomActionController.h"

#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "framework/screens/FeedCustomActionButton.h"

namespace framework {

void FeedCustomActionController::ButtonRemoved(FeedCustomActionButton& button) {
    button.Owner()->SetActive(false);
    button.Owner()->SetParent(Owner(), engine::Place::Local);
}

void SimpleFeedCustomActionController::Describe(engine::Archive& archive) { archive("buttons", buttons); }

SimpleFeedCustomActionController::FeedCustomActionButtons SimpleFeedCustomActionController::Buttons() {
    if (preparedButtons.empty())
        for (const auto& button : buttons)
            preparedButtons.emplace_back(engine::Instantiate(&button->Root(), Owner())->Get<FeedCustomActionButton>());
    return preparedButtons;
}

}  // namespace framework
