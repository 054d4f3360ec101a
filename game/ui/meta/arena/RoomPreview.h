/*
 * Pairs a room's name with its lobby data and declares the row that shows them. The name is also
 * the key with which LobbyScreen joins the room, so it has to stay as PhotonManager gave it.
 */
#pragma once

#include <string>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/battle/net/RoomLobbyData.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

struct ListedRoom {
    std::string name;
    RoomLobbyData data;
};

class RoomPreview : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const ListedRoom& room);

private:
    engine::Ref<engine::Text> nameText, hostNameText, ratingText;
    engine::Ref<engine::Image> hostAvatar;
    engine::Ref<engine::Object> ratingGameText;
};

}  // namespace game
