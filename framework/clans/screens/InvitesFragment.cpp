#include "framework/clans/screens/InvitesFragment.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/NativeUtils.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ValidateHelper.h"
#include "framework/clans/screens/InviteCells.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "framework/uikit/Rows.h"

namespace framework {

using engine::TextTable;

namespace {

ReferralsFeature* Referrals() { return QNGC::Feature<ReferralsFeature>(); }

std::string ClanTag() { return ValidateHelper::FormatClanTag(ClanCore::Get().State.OwnClan()->Tag); }

}  // namespace

void InvitesFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Invite/Amount", rewardText)
        .Needs("Invite/Link/Text", linkText)
        .Needs("Invite/Share", linkCodeButton);
    archive.Needs("Invite/Clan", clanCodeContainer).Needs("Invite/Clan/Text", clanCodeDescription);
    archive.Needs("Invite/Clan/Share", clanCodeButton).Needs("Nobody", noEventsCap);
    archive.Needs("Available", availableRoot).Needs("Collected", collectedRoot).Needs("Uncollected", uncollectedRoot);
    archive.Needs("Available/Rows", available).Needs("Collected/Rows", collected);
    archive.Needs("Uncollected/Rows", uncollected);
}

void InvitesFragment::OnStart() {
    for (const auto& part : {availableRoot, collectedRoot, uncollectedRoot, noEventsCap})
        part->SetActive(false);
    if (!Referrals())
        return CloseRequest();
    linkCodeButton->onClick.Connect(this, [] { Referrals()->ShareLink(); });
    clanCodeButton->onClick.Connect(this, &InvitesFragment::ShareClanCode);
    Start(LoadInvitations());
}

void InvitesFragment::ShareClanCode() {
    if (!ClanCore::Get().State.Is(ClanRole::Member))  // the player has lost his clan while this page was open
        return FillClanCode();
    foundation::NativeUtils::ShareUrl({}, TextTable::Get().Find("CLANS_SHARE_CLAN_TAG_MESSAGE", {ClanTag()}), {});
}

engine::Task<> InvitesFragment::LoadInvitations() {
    IReferralsModule& module = Referrals()->Referrals();
    const std::string id = ClanCore::Get().PlayerId();
    FillClanCode();
    rewardText->text = "+" + std::to_string(static_cast<int>(module.InviteReward()));
    const std::string link =
        co_await Load<std::string>("OnLinkLoadFailed", [&module, id] { return module.LoadLink(id); });
    linkText->text =
        link.empty() ? TextTable::Get().Find("NOBODY_CAN_COME_YET") : foundation::NativeUtils::WithoutLongWords(link);
    linkCodeButton->Owner()->SetActive(!link.empty());
    rewardInformation = co_await Load<IReferralsModule::Information>(
        "OnInvitesLoadFailed", [&module, id] { return module.LoadRewardInformation(id); });
    co_await Try([friends = Friends()] { return PlayerProfileCache::Get().LoadPlayersAsync(friends); },
                 {"OnProfilesValidateFailed", {}, {}, true});
    FillView();
    while (true) {  // somebody may use the link while the page is open
        constexpr float pause = 4;
        co_await engine::RealSeconds(pause);
        const auto now = co_await module.LoadRewardInformation(id);
        const auto count = [](const RewardInformation& all) {
            return std::pair(all.rewardedItems().size(), all.clickTimestamps().size());
        };
        if (!now.Success() || count(*now.Result()) == count(*rewardInformation))
            continue;
        rewardInformation = now.Result();
        co_await PlayerProfileCache::Get().LoadPlayersAsync(Friends());
        FillView();
    }
}

std::vector<std::string> InvitesFragment::Friends() const {
    std::vector<std::string> friends;
    for (const RewardedItem& item : rewardInformation->rewardedItems())
        friends.push_back(item.InstallerId);
    return friends;
}

void InvitesFragment::FillClanCode() {
    const bool hasClan = ClanCore::Get().State.Is(ClanRole::Member);
    clanCodeContainer->SetActive(hasClan);
    if (hasClan)
        clanCodeDescription->text = TextTable::Get().Find("CLANS_CLAN_SEARCH_HELP", {ClanTag()});
}

void InvitesFragment::FillView() {
    std::vector<RewardedItem> waiting, taken;
    for (const RewardedItem& item : rewardInformation->rewardedItems())
        (item.RewardTaken ? taken : waiting).push_back(item);
    const std::vector<std::int64_t>& clicks = rewardInformation->clickTimestamps();
    availableRoot->SetActive(!waiting.empty());
    collectedRoot->SetActive(!taken.empty());
    uncollectedRoot->SetActive(!clicks.empty());
    noEventsCap->SetActive(waiting.empty() && taken.empty() && clicks.empty());
    available->Show<RewardController>(std::move(waiting));
    collected->Show<RewardController>(std::move(taken));
    uncollected->Show<UncollectedInviteController>(clicks);
}

int InvitesFragment::News() const { return Referrals() ? Referrals()->RewardsWaiting() : 0; }

}  // namespace framework
