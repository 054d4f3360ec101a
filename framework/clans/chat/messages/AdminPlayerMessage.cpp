/*
 * Shows an entry's player and, if the layout has the parts for it, a moderator and a line on what
 * was done. Describe looks up these optional parts, and UpdateViews fills those it found.
 */
#include "framework/clans/chat/messages/AdminPlayerMessage.h"

#include "engine/objects/Pick.h"
#include "framework/clans/PlayerView.h"

namespace framework {

void AdminPlayerMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Finds("User", user).Finds("Moderator", moderator).Finds("Line/Text", deed).Finds("Line/Leads", leads);
}

void AdminPlayerMessage::UpdateViews() {
    (user ? user.Get() : Owner()->Get<PlayerView>())->Show(FeedItem.playerId);
    if (moderator)
        moderator->Show(FeedItem.info.moderatorId);
    // leads and deed are alternatives: an item whose level is that of Administrator shows leads,
    // while any other level shows deed.
    if (!leads)
        return;
    const bool hasFollowed = FeedItem.info.level == static_cast<int>(ClanRole::Administrator);
    leads->SetActive(hasFollowed);
    deed->SetActive(!hasFollowed);
}

}  // namespace framework
