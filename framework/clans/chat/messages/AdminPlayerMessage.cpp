#include "framework/clans/chat/messages/AdminPlayerMessage.h"

#include "engine/objects/Pick.h"
#include "framework/clans/PlayerView.h"

namespace framework {

void AdminPlayerMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Finds("User", user).Finds("Moderator", moderator);
}

void AdminPlayerMessage::UpdateViews() {
    (user ? user.Get() : Owner()->Get<PlayerView>())->Show(FeedItem.playerId);
    if (moderator)
        moderator->Show(FeedItem.info.moderatorId);
}

}  // namespace framework
