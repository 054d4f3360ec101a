#pragma once

#include "framework/clans/chat/messages/Message.h"

namespace engine {
class Image;
}

namespace framework {

class StickerMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Image> stickerImage;
};

}  // namespace framework
