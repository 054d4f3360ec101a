/*
 * Runs the panel that sells world chat messages and the subscription. OnCreate fills in the offer
 * and connects the buttons. Messages are bought through GlobalChat and the subscription through
 * the game adapter; success of either closes the panel, and failures of both end in OnBuyFail.
 */
#include "framework/clans/chat/world/GlobalChatBuyController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/world/GlobalChat.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/GameErrorCodes.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Busy.h"

namespace framework {

// GlobalChat must be among the modules, since the result is dereferenced at once.
static GlobalChat& Allowance() { return *ClanCore::Get().Modules.Get<GlobalChat>(); }

void GlobalChatBuyController::Describe(engine::Archive& archive) {
    BottomPanelController::Describe(archive);
    archive.Needs("Messages/Buy", buyButton).Needs("Subscription/Buy", subscriptionButton).Needs("Cross", cross);
    archive.Needs("Messages/Title", buyMessagesCountText).Needs("Messages/Buy/Price/Icon", currencyIcon);
    archive.Needs("Messages/Buy/Price/Amount", buyButtonCurrencyCountText);
}

void GlobalChatBuyController::OnCreate() {
    BottomPanelController::OnCreate();
    const GlobalChatConfig& config = Allowance().Config;
    // Count and price come from the same Config that TryBuyMessages charges by, so the offer shown
    // matches the purchase.
    SetBuyInfo(config.buyMessagesCount, config.buyMessagesPrice);
    currencyIcon->sprite = QNGC::Feature<CoreDefaultsFeature>()->HardCurrencyIconPack().smallIcon;
    cross->onClick.Connect(this, &GlobalChatBuyController::ClosePanel);
    // The handler is a coroutine, so it is run through Start and not connected directly.
    buyButton->onClick.Connect(this, [this] { Start(OnBuyButtonClicked()); });
    subscriptionButton->onClick.Connect(this, &GlobalChatBuyController::OnSubscriptionButtonClicked);
}

void GlobalChatBuyController::SetBuyInfo(int msgCount, int currencyCount) {
    buyMessagesCountText->text = engine::TextTable::Get().Find("CHAT_MESSAGES_COUNT", {msgCount});
    buyButtonCurrencyCountText->text = std::to_string(currencyCount);
}

void GlobalChatBuyController::OpenPanel(foundation::Block<> onClose) {
    BottomPanelController::OpenPanel(std::move(onClose));
    AnalyticsExtension::OnSubscriptionAlertOpen(ClanCore::Analytics());
}

engine::Task<> GlobalChatBuyController::OnBuyButtonClicked() {
    // Lives in the coroutine until it returns, so it spans the whole wait for the payment and ends
    // on success and failure alike.
    const Busy waiting(*buyButton);
    const auto bought = co_await Allowance().TryBuyMessages();
    if (bought.Success())
        ClosePanel();
    else
        OnBuyFail(bought.ErrorCodeOrDefault(), bought.ErrorMessage());
}

void GlobalChatBuyController::OnSubscriptionButtonClicked() {
    // The purchase may finish after the panel is gone. The callback therefore holds a Ref and
    // tests it: the subscription is reported in any case, and the panel is closed only if it still
    // exists.
    const auto done = [self = engine::Ref(this)] {
        AnalyticsExtension::OnSubscribedFromAlert(ClanCore::Analytics());
        if (self)
            self->ClosePanel();
    };
    ClanCore::Get().Game().PurchaseSubscription(done, {this, &GlobalChatBuyController::OnBuyFail});
}

void GlobalChatBuyController::OnBuyFail(std::int64_t code, std::string message) {
    // Only NotEnoughMoney is given its own text here; other codes are passed to Tell with the
    // message as received.
    Tell({"GlobalChatBuyController", "", {{GameErrorCodes::NotEnoughMoney, "CLANS_NOTIF_ERROR_RES_NOT_ENOUGH"}}},
         {code, std::move(message)});
}

}  // namespace framework
