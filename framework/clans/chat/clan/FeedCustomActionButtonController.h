#pragma once

#include "engine/objects/Component.h"
#include "framework/clans/chat/clan/IFeedCustomActionProvider.h"

namespace framework {

// Holds the buttons that the game itself has put beside its clan's chat, by their places.
class FeedCustomActionButtonController : public engine::Component {
public:
    void OnStart() override;

private:
    void UpdateButtons(const IFeedCustomActionProvider::FeedCustomActionButtons& next);

    IFeedCustomActionProvider::FeedCustomActionButtons buttons;
};

}  // namespace framework
