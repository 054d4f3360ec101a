/*
 * Connects an entry's two answer buttons to the feed's command handler, and makes them tappable
 * again and shows the asking player whenever the entry is drawn.
 */
#include "framework/clans/chat/clan/JoinRequestMessage.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"

namespace framework {

void JoinRequestMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Line/Yes", acceptButton).Needs("Line/No", denyButton);
}

void JoinRequestMessage::OnCreate() {
    Message::OnCreate();
    acceptButton->onClick.Connect(this, [this] { Feed->CommandHandler().PlayerAccept(*this); });
    denyButton->onClick.Connect(this, [this] { Feed->CommandHandler().PlayerDeny(*this); });
}

void JoinRequestMessage::SetInteractable(bool on) {
    acceptButton->SetInteractable(on);
    denyButton->SetInteractable(on);
}

void JoinRequestMessage::UpdateViews() {
    // Undoes an earlier SetInteractable(false): without this, an entry drawn again after its
    // buttons were turned off could no longer be answered.
    SetInteractable(true);
    Owner()->Get<PlayerView>()->Show(FeedItem.playerId);
}

}  // namespace framework
