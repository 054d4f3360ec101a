#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "framework/clans/chat/clan/IFeedCustomActionProvider.h"

namespace engine {
class Template;
}

namespace framework {

// Provides no buttons. A game can derive its own provider from this class.
class FeedCustomActionController : public engine::Component, public IFeedCustomActionProvider {
public:
    int ButtonsCount() override { return 0; }
    FeedCustomActionButtons Buttons() override { return {}; }
    void ButtonAdded(FeedCustomActionButton&) override {}
    void ButtonRemoved(FeedCustomActionButton& button) override;
};

class SimpleFeedCustomActionController : public FeedCustomActionController {
public:
    void Describe(engine::Archive& archive) override;

    int ButtonsCount() override { return static_cast<int>(Buttons().size()); }
    FeedCustomActionButtons Buttons() override;

private:
    std::vector<engine::Asset<engine::Template>> buttons;
    FeedCustomActionButtons preparedButtons;
};

}  // namespace framework
