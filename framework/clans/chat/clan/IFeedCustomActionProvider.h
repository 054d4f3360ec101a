#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"

namespace framework {
class FeedCustomActionButton;

// Provides the buttons that the game adds to the clan's chat. They may change while the chat is visible.
class IFeedCustomActionProvider {
public:
    using FeedCustomActionButtons = std::vector<engine::Ref<FeedCustomActionButton>>;

    virtual ~IFeedCustomActionProvider() = default;

    virtual int ButtonsCount() = 0;
    virtual FeedCustomActionButtons Buttons() = 0;
    virtual void ButtonAdded(FeedCustomActionButton& button) = 0;
    virtual void ButtonRemoved(FeedCustomActionButton& button) = 0;

    engine::Event<const FeedCustomActionButtons&> ButtonsUpdated;
};

}  // namespace framework
