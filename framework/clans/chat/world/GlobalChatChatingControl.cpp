/*
 * Adds the limits of the world chat to the writing field: a message counter, a pause timer and a
 * toggle that sends the player's clan as an advertisement. Both send buttons lead to TrySend,
 * which checks the allowance, the draft and the pause before it passes the text to the feed. The
 * counter and the clan follow events, while the pause is polled by a task that OnEnable starts.
 */
#include "framework/clans/chat/world/GlobalChatChatingControl.h"

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "engine/widgets/Toggle.h"
#include "foundation/DateUtils.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/world/GlobalChat.h"
#include "framework/clans/chat/world/GlobalChatBuyController.h"
#include "framework/clans/chat/world/GlobalChatFeedController.h"
#include "framework/clans/panels/ClanPanel.h"
#include "framework/clans/panels/widgets/ClanBlockView.h"
#include "framework/uikit/controls/InputFields.h"

namespace framework {

static GlobalChat& Allowance() { return *ClanCore::Get().Modules.Get<GlobalChat>(); }

void GlobalChatChatingControl::Describe(engine::Archive& archive) {
    ChatingControl::Describe(archive);
    archive.Needs("Writing/Clan", clanSendToggle).Needs("Advert", clanSendContainer).Needs("Advert", clanSendView);
    archive.Needs("Writing/Left", messageCountObjects);
    archive.Needs("Writing/Left/Amount", messagesCountText).Needs("Writing/Send", submitButton);
    archive.Needs("Idle/Send", submitDraftButton);
    archive.Needs("Writing/Wait", timerButton).Needs("Writing/Wait/Time", timerText);
}

void GlobalChatChatingControl::OnCreate() {
    ChatingControl::OnCreate();
    for (const auto& button : {submitButton, submitDraftButton})
        button->onClick.Connect(this, &GlobalChatChatingControl::TrySend);
    clanSendToggle->SetOn(false);
    clanSendToggle->onChanged.Connect(this, [this](bool on) {
        clanSendContainer->SetActive(on);
        // Pressing the toggle takes the focus from the field. Giving it back lets the player go on
        // writing, and CloseWhenLeft then leaves the field open.
        if (on)
            messageInputField->Focus();
    });
    OnWriting.Connect(this, [](bool writes) {
        if (writes)  // a player who has closed the introduction with the back key gets his free messages here
            Allowance().SetIntroduced();
    });
    Allowance().OnMessagesCountChanged.Connect(this, [this](std::int64_t) { UpdateMessagesCount(); });
    ClanCore::Get().State.OnClanChanged.Connect(this, &GlobalChatChatingControl::CheckClan);
    // The events report only later changes, so the first state is set by hand.
    CheckClan();
    UpdateMessagesCount();
}

void GlobalChatChatingControl::OnEnable() { Start(CheckTimerToNextMessage()); }

void GlobalChatChatingControl::OnInputFieldLostFocus(const std::string&) {
    // A phone's done key often just hides the keyboard, and the number of messages is limited. So it sends nothing.
    if (messageInputField->IsSubmitNow() && !engine::ScreenKeyboard::Get().supported)
        submitButton->Press();
    Start(CloseWhenLeft());
}

// Closes the field when it has lost the focus. While one of the buttons beside it is pressed, it stays open: otherwise
// the button would disappear under the finger.
engine::Task<> GlobalChatChatingControl::CloseWhenLeft() {
    // The states of the buttons are read from the next frame on, not within the loss of focus
    // itself.
    co_await engine::NextFrame();
    using enum engine::Selectable::State;
    co_await engine::Until(
        [this] { return clanSendToggle->StateNow() != Pressed && submitButton->StateNow() != Pressed; });
    // The focus may have returned during the wait, for example through the handler of
    // clanSendToggle.
    if (messageInputField->Focused())
        co_return;
    clanSendToggle->SetOn(false);
    CloseWriting();
}

void GlobalChatChatingControl::TrySend() {
    // Comes before the check of the draft, so a player without messages gets the offer even if he
    // has written nothing.
    if (!Allowance().HasMessages()) {
        // Bought messages update the counter through their event. A new subscription raises no
        // such event in GlobalChat, so the counter is also refreshed when the panel closes.
        Feed().Panel()->Owner()->GetBelow<GlobalChatBuyController>().front()->OpenPanel(
            {this, &GlobalChatChatingControl::UpdateMessagesCount});
        return;
    }
    const std::string text = Draft();
    // The buttons are refreshed only every quarter of a second and can lag behind the pause, so it
    // is checked again here.
    if (text.empty() || Allowance().TimeTillNextMessage() > 0)
        return;
    auto& feed = static_cast<GlobalChatFeedController&>(Feed());
    // Nothing is deducted at this point. The count falls when the Increment methods of GlobalChat
    // are called.
    if (clanSendToggle->IsOn())
        feed.SendClanRequest(text);
    else
        feed.SendMessageRequest(text);
    // The toggle holds for one message: the next is a plain text unless the player turns it on
    // again.
    clanSendToggle->SetOn(false);
}

void GlobalChatChatingControl::CheckClan() {
    const clans::IState& state = ClanCore::Get().State;
    // Anyone who is not a member counts as having no clan. The toggle is then hidden and also
    // turned off, so that TrySend does not take the clan branch with a setting left from before.
    const ClanPtr clan = state.Is(ClanRole::Member) ? state.OwnClan() : ClanPtr();
    clanSendToggle->Owner()->SetActive(clan != nullptr);
    if (!clan)
        return clanSendToggle->SetOn(false);
    clanSendView->SetData(clan, clan->WorldPlace, clan->Score);
}

void GlobalChatChatingControl::UpdateMessagesCount() {
    messagesCountText->text = std::to_string(Allowance().MessagesCount());
    messageCountObjects->SetActive(!Allowance().HasSubscription());
}

engine::Task<> GlobalChatChatingControl::CheckTimerToNextMessage() {
    // Polls because neither the end of the pause nor a change of the draft calls this code.
    while (true) {
        const std::int64_t left = Allowance().TimeTillNextMessage();
        submitButton->Owner()->SetActive(left <= 0);
        // With 3 seconds left both send buttons are hidden and the timer shows. At 0 the timer
        // goes and submitButton returns, but submitDraftButton also needs a draft to send.
        submitDraftButton->Owner()->SetActive(left <= 0 && !Draft().empty());
        timerButton->SetActive(left > 0);
        timerText->text = foundation::DateUtils::SecondsToHHMMSS(static_cast<double>(left));
        co_await engine::RealSeconds(0.25f);
    }
}

}  // namespace framework
