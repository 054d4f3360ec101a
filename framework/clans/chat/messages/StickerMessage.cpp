/*
 * Shows a player and the sticker that the player sent. The picture is looked up by the item's
 * sticker id, both when the entry gets data and when the sticker storage reports an update.
 */
#include "framework/clans/chat/messages/StickerMessage.h"

#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/chat/stickers/StickersStorage.h"

namespace framework {

void StickerMessage::Describe(engine::Archive& archive) {
    Message::Describe(archive);
    archive.Needs("Column/Sticker", stickerImage);
}

// The stickers' pictures may be loaded later than the chat.
void StickerMessage::OnCreate() {
    Message::OnCreate();
    const ClanCore* core = ClanCore::Find();
    // Without a core or a storage nothing is connected, and the picture is then looked up only in
    // UpdateViews.
    if (auto* storage = core ? core->Modules.Get<StickersStorage>() : nullptr)
        storage->OnStickersUpdated.Connect(this, &StickerMessage::ShowPicture);
}

void StickerMessage::UpdateViews() {
    Owner()->Get<PlayerView>()->Show(FeedItem.playerId);
    ShowPicture();
}

void StickerMessage::ShowPicture() {
    const auto* storage = ClanCore::Get().Modules.Get<StickersStorage>();
    const StickerData* sticker = storage ? storage->GetStickerData(FeedItem.info.stickerId) : nullptr;
    // A sticker that is not known yet clears the picture, so that a reused view doesn't show the
    // previous one.
    stickerImage->sprite = sticker ? sticker->Picture : nullptr;
}

}  // namespace framework
