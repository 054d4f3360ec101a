#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Template;
}

namespace framework {

// Keeps a place, in the strip or on a page, for cards of the makers' other games, until their list has come.
class GamesCardsSetup : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(SetUp()); }

    std::shared_ptr<const engine::Template> card;  // with a GameCard
    int startIndex = 0, count = -1;                // which games; -1: all

private:
    engine::Task<> SetUp();
};

}  // namespace framework
