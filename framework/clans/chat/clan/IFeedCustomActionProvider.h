#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"

namespace framework {
class FeedCustomActionButton;

// Whoever gives a clan's chat buttons of the game's own. They may come and go while it is shown.
class IFeedCustomActionProvider {
public:
    using FeedCustomActionButtons = std::vector<engine::Ref<FeedCustomActionButton>>;

    virtual ~IFeedCustomActionProvider() = default;

    virtual int ButtonsCount() = 0;
    virtual FeedCustomActionButtons Buttons() = 0;
    virtual void ButtonAdded(FeedCustomActionButton& button) = 0;  // the chat has taken it
    virtual void ButtonRemoved(FeedCustomActionButton& button) = 0;

    engine::Event<const FeedCustomActionButtons&> ButtonsUpdated;  // those that it has from now on
};

}  // namespace framework
