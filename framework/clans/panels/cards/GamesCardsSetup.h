#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Template;
}

namespace framework {

// Adds cards of the developer's other games after its own object, which is then destroyed.
class GamesCardsSetup : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(SetUp()); }

    std::shared_ptr<const engine::Template> card;  // must have a GameCard
    // Which of the games get a card. A count of -1 means all from startIndex on.
    int startIndex = 0, count = -1;

private:
    engine::Task<> SetUp();
};

}  // namespace framework
