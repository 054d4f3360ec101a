#include "framework/clans/chat/messages/ResourceRequestMessage.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/chat/BaseFeedController.h"
#include "framework/core/IGameAdapter.h"
#include "framework/uikit/Busy.h"

namespace framework {

void ResourceRequestMessage::Describe(engine::Archive& archive) {
    AdminPlayerMessage::Describe(archive);
    archive.Needs("Disc/Icon", resourceIcon).Needs("Facts/Title", resourceTitleText);
    archive.Needs("Bar/Fill", slider).Needs("Bar/Amount", resourceCountText);
    archive.Needs("Give", activeButton).Needs("Give/Title", giveText).Needs("Given", inactiveButton);
}

void ResourceRequestMessage::OnCreate() {
    AdminPlayerMessage::OnCreate();
    activeButton->onClick.Connect(this, [this] { Start(SendResource()); });
}

void ResourceRequestMessage::UpdateViews() {
    AdminPlayerMessage::UpdateViews();
    const ClanCore& core = ClanCore::Get();
    const auto* warehouse = core.Modules.Get<Warehouse>();
    const auto pretty = [&](double amount) { return core.Game().AmountToPrettyString(amount); };
    const remote::FeedInfo& request = FeedItem.info;
    const bool canGive = request.currentValue < request.value && warehouse && warehouse->CanDonate(request.requestId) &&
                         core.Game().IsAvailableResource(request.resourceId);
    if (const auto* resource = warehouse ? warehouse->Resource(request.resourceId) : nullptr) {
        resourceIcon->sprite = resource->icon;
        resourceTitleText->text = engine::TextTable::Get().Find(resource->nameKey);
    }
    slider->fillAmount = request.value > 0 ? static_cast<float>(request.currentValue / request.value) : 0;
    resourceCountText->text = pretty(request.currentValue) + " / " + pretty(request.value);
    activeButton->Owner()->SetActive(!IsPlayerMessage && canGive);
    inactiveButton->SetActive(!IsPlayerMessage && !canGive);
    if (warehouse)
        giveText->text = engine::TextTable::Get().Find("CLANS_RESOURCE_REQUEST_SEND_BUTTON",
                                                       {pretty(warehouse->CalculateGiveDonationAmount(request))});
}

engine::Task<> ResourceRequestMessage::SendResource() {
    static const Problem problem{"SendResource",
                                 "",
                                 {{-1, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {9, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {12, "CLANS_NOTIF_ERROR_DONATION_EXPIRED"},
                                  {13, "CLANS_NOTIF_ERROR_GIVE_LIMITED"},
                                  {Warehouse::NotEnoughResource, "CLANS_NOTIF_ERROR_RES_NOT_ENOUGH"}}};
    remote::FeedItem helped = FeedItem;  // this view may show another entry when the answer comes
    const engine::Ref<BaseFeedController> feed = Feed;
    const Busy waiting(*activeButton);
    const auto answer = co_await ClanCore::Get().Modules.Get<Warehouse>()->SendResource(helped.info);
    if (answer.Success())
        helped.info.currentValue = answer.Result().resourceCollected;
    else
        Tell(problem, answer);
    if (feed)
        feed->Change(helped);
}

}  // namespace framework
