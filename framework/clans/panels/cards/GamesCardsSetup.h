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
    int startIndex = 0, count = -1;                // the part of the list that is shown; a count of -1 means all

private:
    engine::Task<> SetUp();
};

}  // namespace framework
