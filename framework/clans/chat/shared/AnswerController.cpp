#include "framework/clans/chat/shared/AnswerController.h"

#include "engine/objects/Pick.h"
#include "framework/clans/chat/text/EmojiText.h"

namespace framework {

void AnswerController::Describe(engine::Archive& archive) { archive.Needs("Text", messageText); }

void AnswerController::SetData(const std::string& playerName, const std::string& playerMessage) {
    messageText->SetText(playerName + ": " + playerMessage);
}

}  // namespace framework
