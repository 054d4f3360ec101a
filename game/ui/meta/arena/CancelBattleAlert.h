#pragma once

#include <string>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/ui/meta/arena/RoomPreview.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

// The other one has gone, or did not want to fight: back to the duels.
class CancelBattleAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    ListedRoom room;  // where they would have fought
    std::string reason = "YOUR_OPPONENT_HAS_LEFT";

private:
    engine::Ref<RoomPreview> opponentInfoView;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Button> ok;
};

}  // namespace game
