#pragma once

#include "framework/screens/FeedCustomActionButton.h"

namespace game {

// Leads from a clan's chat to the list of duels.
class CustomGameClanButton : public framework::FeedCustomActionButton {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::string Id() const override { return id; }
    int Index() const override { return index; }

private:
    void OnClick();

    std::string id;
    int index = 0;
};

}  // namespace game
