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

// Says that the opponent has left or refused to fight, and leads back to the list of duels.
class CancelBattleAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    ListedRoom room;
    std::string reason = "YOUR_OPPONENT_HAS_LEFT";

private:
    engine::Ref<RoomPreview> opponentInfoView;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Button> ok;
};

}  // namespace game
