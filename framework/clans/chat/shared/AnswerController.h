#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {
class EmojiText;

class AnswerController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(const std::string& playerName, const std::string& playerMessage);

private:
    engine::Ref<EmojiText> messageText;
};

}  // namespace framework
