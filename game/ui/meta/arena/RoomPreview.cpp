/*
 * Fills one row of the lobby's list from a ListedRoom. LobbyScreen passes this class to Rows::Show
 * together with its vector of rooms, and Show copies the values of one of them into the widgets.
 */
#include "game/ui/meta/arena/RoomPreview.h"

#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "game/data/PrefabLinks.h"

namespace game {

void RoomPreview::Describe(engine::Archive& archive) {
    archive.Needs("Title", nameText).Needs("Text", hostNameText).Needs("End/Price/Amount", ratingText);
    archive.Needs("Face/Icon", hostAvatar).Needs("Rated", ratingGameText);
}

void RoomPreview::Show(const ListedRoom& room) {
    nameText->text = room.name;
    hostNameText->text = room.data.HostName;
    ratingText->text = std::to_string(room.data.HostRating);
    // The id comes from the host's data, so the lookup has a default icon for one that this game
    // doesn't know.
    hostAvatar->sprite = PrefabLinks::Get().ProfileIcons->GetIconByIndexOrDefault(room.data.HostAvatarId).smallIcon;
    ratingGameText->SetActive(room.data.RatingGame);
}

}  // namespace game
