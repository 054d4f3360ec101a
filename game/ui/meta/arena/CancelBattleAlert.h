#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/ui/meta/arena/RoomPreview.h"

namespace engine {
class Button;
}

namespace game {

// The other one has gone, or did not want to fight: back to the duels.
class CancelBattleAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    ListedRoom room;  // where they would have fought

private:
    engine::Ref<RoomPreview> opponentInfoView;
    engine::Ref<engine::Button> ok;
};

}  // namespace game
