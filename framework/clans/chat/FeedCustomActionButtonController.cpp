#include "framework/clans/chat/FeedCustomActionButtonController.h"

#include <algorithm>
#include <vector>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "framework/clans/ClanCore.h"
#include "framework/screens/FeedCustomActionButton.h"

namespace framework {

void FeedCustomActionButtonController::OnStart() {
    std::vector<FeedCustomActionButton*> buttons;
    for (const auto& button : ClanCore::Get().Configuration->feedCustomActionButtons)
        buttons.push_back(engine::Instantiate(&button->Root(), Owner())->Get<FeedCustomActionButton>());
    std::ranges::sort(buttons, {}, &FeedCustomActionButton::Index);
    Owner()->SetActive(!buttons.empty());
    for (FeedCustomActionButton* button : buttons)
        button->Owner()->SetIndex(-1);
}

}  // namespace framework
