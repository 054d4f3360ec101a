#pragma once

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Text;
}

namespace framework {
class Rows;
}

namespace game {

// The library, where the player buys lasting bonuses for all battles (perks) with points.
class LibraryMenu : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    int News() const override;

private:
    void ShowPoints();

    engine::Ref<framework::Rows> perks;
    engine::Ref<engine::Text> ourPerksPointText;
};

}  // namespace game
