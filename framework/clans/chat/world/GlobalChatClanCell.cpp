#include "framework/clans/chat/world/GlobalChatClanCell.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/AmountUtils.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/shared/ChatCommandHandler.h"
#include "framework/core/IGameAdapter.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void GlobalChatClanCell::Describe(engine::Archive& archive) {
    archive.Needs("Icon", iconView).Needs("Head/Title", titleText).Needs("Head/Country", countryText);
    archive.Needs("Head/Private", privacyMarker).Needs("Facts/Place/Amount", placeText);
    archive.Needs("Facts/Place/Icon", countryView);
    archive.Needs("Facts/People/Amount", userAmountText).Needs("Facts/Cups/Amount", scoreText);
    archive.Needs("Join", joinClanButton).Needs("Join/Title", joinButtonNoAmountGraphics);
    archive.Needs("Join/Need", joinButtonRequirementAmountGraphics);
    archive.Needs("Join/Need/Amount", joinButtonRequirementAmountText);
}

void GlobalChatClanCell::OnCreate() {
    // in upright games, the clan's name needs the room
    countryText->Owner()->SetActive(ClanFragment::InLandscapeOrientation());
    joinClanButton->onClick.Connect(this, [this] {
        if (clan && feed)
            feed->CommandHandler().OpenClanInfo(clan);
    });
}

void GlobalChatClanCell::SetData(const remote::GlobalChatFeedInfo& next, BaseFeedController& from) {
    info = next;
    feed = &from;
    clan = nullptr;
    UpdateViews();
    loading.Stop();
    loading = feed->Start(LoadClan(std::to_string(info.clanId)));
}

engine::Task<> GlobalChatClanCell::LoadClan(std::string id) {
    const engine::Ref<GlobalChatClanCell> self = this;
    const auto found = co_await ClanCore::Get().ClanCache.LoadClanAsync(id);
    if (!found.Success())
        co_return Tell({"ClanNotLoaded"}, found);
    if (!self || std::to_string(info.clanId) != id)
        co_return;
    clan = found.Result();
    UpdateViews();
}

void GlobalChatClanCell::UpdateViews() {
    const ClanCore& core = ClanCore::Get();
    iconView->sprite = core.IconOf(info.clanIcon).smallIcon;
    titleText->text = info.clanTitle;
    countryText->text = engine::TextTable::Get().Find(info.clanCountry);
    placeText->text = ValidateHelper::PlaceToString(info.clanLocalPlace);
    countryView->sprite =
        engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries")->Flag(info.clanCountry);
    userAmountText->text = std::to_string(info.clanAmountUsers) + "/" + (clan ? std::to_string(clan->Capacity) : "-");
    scoreText->text = clan ? std::to_string(static_cast<std::int64_t>(clan->Score)) : "-";
    privacyMarker->SetActive(clan && !clan->IsPublic);
    const bool isTooWeak = info.clanJoinRequirement > core.Game().Score();
    joinButtonRequirementAmountGraphics->SetActive(isTooWeak);
    joinButtonNoAmountGraphics->SetActive(!isTooWeak);
    joinClanButton->Owner()->SetActive(!core.State.IsUserClan(std::to_string(info.clanId)));
    joinButtonRequirementAmountText->text =
        foundation::AmountUtils::ToPrettyString(static_cast<double>(info.clanJoinRequirement)) + "+";
}

}  // namespace framework
