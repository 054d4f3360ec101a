#pragma once

#include "engine/objects/Component.h"

namespace framework {
class ClanDropItemViewBuilder;

// Lets the clans' coins and crystals fly above all screens, if the game has clans. It is only needed until the clans
// are ready.
class ClanDropItemSystemInstaller : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(PostInstall()); }

private:
    engine::Task<> PostInstall();

    engine::Ref<ClanDropItemViewBuilder> viewBuilder;  // inactive until the clans are ready
};

}  // namespace framework
