#pragma once

#include "framework/clans/chat/messages/Message.h"
#include "framework/uikit/controls/NestedScrollDrag.h"

namespace engine {
class Graphic;
class LayoutGroup;
class Text;
}  // namespace engine

namespace framework {
class EmojiText;

// A text that a member has written, or the game in his name. Other members can drag the entry to the left to answer it.
class TextMessage : public Message, public INestedDragHelper {
public:
    void Describe(engine::Archive& archive) override;
    void OnDisable() override;

    bool InputBlocked() const override { return answerInputBlocked; }

    void OnInitializePotentialDrag(engine::PointerEvent& event) override {}
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

protected:
    void UpdateViews() override;

private:
    bool IsCanAnswer() const { return !IsPlayerMessage; }
    void ShowAnswer();
    std::string PredefinedText(int kind) const;
    void Pull(float percent);

    engine::Ref<EmojiText> messageText, answerText;
    engine::Ref<engine::Text> predefinedText;
    engine::Ref<engine::Object> answerContainer;
    engine::Ref<engine::LayoutGroup> contentLayoutGroup;
    engine::Ref<engine::Graphic> answerIcon;
    bool usePredefinedMessageText = false;  // true: the entry shows the text of its template
    float answerTriggerPercent = 0.8f, backAnimationTime = 0.2f, fullDragDistance = 27;

    bool answerInputBlocked = false;
    float dragStartPos = 0, dragPercent = 0;
};

}  // namespace framework
