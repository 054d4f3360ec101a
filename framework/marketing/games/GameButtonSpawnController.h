#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Template;
}

namespace framework {

// Adds buttons for the developers' other games, and placeholders if there are fewer than placeholdersCount.
class GameButtonSpawnController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(Fill()); }

    std::shared_ptr<const engine::Template> button;  // must have a GameButton
    int startIndex = 0, count = -1;  // the part of the list that is shown; count -1: all games from startIndex on
    int placeholdersCount = 3;

private:
    engine::Task<> Fill();
};

}  // namespace framework
