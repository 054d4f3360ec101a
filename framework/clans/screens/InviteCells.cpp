#include "framework/clans/screens/InviteCells.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/language/Times.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/PlayerView.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/referrals/ReferralsFeature.h"
#include "framework/uikit/Busy.h"

namespace framework {

void RewardController::Describe(engine::Archive& archive) {
    archive.Needs("End/Button", button).Needs("End/Button/Price/Amount", rewardText).Needs("End/Done", takenGroup);
}

void RewardController::OnCreate() {
    button->onClick.Connect(this, [this] { Start(Take()); });
    if (auto* referrals = QNGC::Feature<ReferralsFeature>())
        referrals->OnRewardTaken.Connect(this, &RewardController::Hear);
}

void RewardController::Show(const RewardedItem& next) {
    item = next;
    Owner()->Get<PlayerView>()->Show(item.InstallerId);
    const double reward = QNGC::Feature<ReferralsFeature>()->Referrals().InviteReward();
    rewardText->text = "+" + std::to_string(static_cast<int>(reward));
    ShowTaken(item.RewardTaken);
}

// One answer may contain rewards for several friends, so each row checks whether its friend is among them.
void RewardController::Hear(const RewardTakeAnswer& answer) {
    if (item.RewardTaken || !std::ranges::count(answer.rewards, item.InstallationId, &RewardedItem::InstallationId))
        return;
    item.RewardTaken = true;
    ShowTaken(true);
}

void RewardController::ShowTaken(bool isTaken) {
    button->Owner()->SetActive(!isTaken);
    takenGroup->SetActive(isTaken);
}

engine::Task<> RewardController::Take() {
    const Busy waiting(*button);
    const auto answer = co_await QNGC::Feature<ReferralsFeature>()->TakeInviteReward(item.InstallationId);
    item.RewardTaken = item.RewardTaken || answer.Success();
    if (!item.RewardTaken)
        Tell({"OnRewardTakeFailed", "CLANS_NOTIF_ERROR_TAKE_INVITE_REWARD"}, answer);
    ShowTaken(item.RewardTaken);
}

void UncollectedInviteController::Describe(engine::Archive& archive) { archive.Needs("Time", timeText); }

void UncollectedInviteController::Show(std::int64_t timestamp) {
    timeText->text = engine::TimeText(timestamp, "HH:mm:ss MM.dd", true);
}

}  // namespace framework
