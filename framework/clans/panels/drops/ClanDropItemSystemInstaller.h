#pragma once

#include "engine/objects/Component.h"

namespace framework {
class ClanDropItemViewBuilder;

// Lets the clans' coins fly over all screens, in a game that has clans. Its work is done once they stand.
class ClanDropItemSystemInstaller : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { Start(PostInstall()); }

private:
    engine::Task<> PostInstall();

    engine::Ref<ClanDropItemViewBuilder> viewBuilder;  // asleep until then
};

}  // namespace framework
