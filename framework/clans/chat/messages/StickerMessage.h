/*
 * Declares the chat entry for a sticker.
 */
#pragma once

#include "framework/clans/chat/messages/Message.h"

namespace engine {
class Image;
}

namespace framework {

class StickerMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    // Separate from UpdateViews so that a storage update can renew the picture alone.
    void ShowPicture();

    engine::Ref<engine::Image> stickerImage;
};

}  // namespace framework
