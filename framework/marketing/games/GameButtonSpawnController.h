#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class Template;
}

namespace framework {

// Fills its object with a button for each of the makers' other games. Placeholders stand there while the list comes,
// and where there are fewer games.
class GameButtonSpawnController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(Fill()); }

    std::shared_ptr<const engine::Template> button;  // with a GameButton
    int startIndex = 0, count = -1;                  // which games; -1: all
    int placeholdersCount = 3;

private:
    engine::Task<> Fill();
};

}  // namespace framework
