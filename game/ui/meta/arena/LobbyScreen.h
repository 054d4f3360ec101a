/*
 * Declares the screen that lists open duels and takes the player into one of them. ListedRoom is
 * only declared here, so code that creates or destroys a LobbyScreen has to include RoomPreview.h,
 * which defines it.
 */
#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
struct ListedRoom;

class LobbyScreen : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateRooms();
    void EnterRoom(std::size_t place);

    engine::Ref<engine::Text> waitPlayersText, nobodyText;
    engine::Ref<framework::Rows> rows;
    engine::Ref<engine::Object> nobody, arena;
    engine::Ref<engine::Button> leaders, history, create;
    std::vector<ListedRoom> rooms;
};

}  // namespace game
