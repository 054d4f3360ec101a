#pragma once

#include "engine/objects/Component.h"

namespace framework {
class ClanDropItemViewBuilder;

// Lets the clans' coins and crystals fly above all screens. Destroys itself once the clans are ready, or if the game
// has no clans.
class ClanDropItemSystemInstaller : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(PostInstall()); }

private:
    engine::Task<> PostInstall();

    engine::Ref<ClanDropItemViewBuilder> viewBuilder;  // inactive until the clans are ready
};

}  // namespace framework
