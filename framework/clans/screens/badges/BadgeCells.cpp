#include "framework/clans/screens/badges/BadgeCells.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/language/Format.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/BadgeAlert.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/QNGC.h"

namespace framework {

namespace {

template <class T>
std::shared_ptr<Alert> AlertAbout(const BadgeItem& item) {
    return std::make_shared<T>(item.badge->GetLargeIcon(item.level), item.badge->GetLocalizedDescription(item.level),
                               false);
}

}  // namespace

void BaseBadgeController::Describe(engine::Archive& archive) { archive.Needs("Icon", iconImage); }

void BaseBadgeController::OnCreate() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { OnButtonClicked(); });
}

void BaseBadgeController::Show(const BadgeItem& next) {
    item = next;
    UpdateView();
}

void BaseBadgeController::UpdateView() {
    constexpr float lockedAlpha = 0.7f;
    iconImage->Owner()->SetActive(item.badge != nullptr);
    if (!item.badge)
        return;
    iconImage->sprite = item.badge->GetMediumIcon(item.level, item.Offset());
    iconImage->greyed = item.locked;
    iconImage->color.a = item.locked ? lockedAlpha : 1;
}

void BaseBadgeController::OnButtonClicked() {
    if (item.badge && !item.locked)
        QNGC::Feature<AlertsFeature>()->AddAlert(CreateAlert());
}

std::shared_ptr<Alert> BaseBadgeController::CreateAlert() const { return AlertAbout<PlayerBadgeAlert>(item); }
std::shared_ptr<Alert> ClanBadgeController::CreateAlert() const { return AlertAbout<ClanBadgeAlert>(item); }
std::shared_ptr<Alert> ClanInfoBadgeController::CreateAlert() const { return AlertAbout<ClanBadgeAlert>(item); }

void InfoBadgeController::Describe(engine::Archive& archive) {
    BaseBadgeController::Describe(archive);
    archive.Needs("Text", descriptionText);
}

void InfoBadgeController::UpdateView() {
    BaseBadgeController::UpdateView();
    descriptionText->text = item.badge->GetLocalizedDescription(item.level, item.Offset());
}

void ActiveBadgeController::Describe(engine::Archive& archive) {
    InfoBadgeController::Describe(archive);
    archive.Needs("Active", activeImage);
}

void ActiveBadgeController::UpdateView() {
    InfoBadgeController::UpdateView();
    activeImage->SetActive(item.active);
}

void BuyBadgeController::Describe(engine::Archive& archive) {
    InfoBadgeController::Describe(archive);
    archive.Needs("Buy", buyButton).Needs("Buy/Price/Amount", priceText);
}

void BuyBadgeController::OnCreate() {
    InfoBadgeController::OnCreate();
    buyButton->onClick.Connect(this, [this] { ClanCore::Get().PlayerBadges()->BuyBadge(item.badge->Id()); });
}

void BuyBadgeController::UpdateView() {
    InfoBadgeController::UpdateView();
    iconImage->greyed = false;
    iconImage->color.a = 1;
    descriptionText->Owner()->SetActive(!item.locked);
    buyButton->Owner()->SetActive(item.locked);
    const std::optional<int> price = item.badge->GetPrice(item.level);
    priceText->text = price ? engine::Format("{0:N0}", {std::int64_t{*price}}) : "";
}

void ProfileBadgeController::Describe(engine::Archive& archive) {
    BaseBadgeController::Describe(archive);
    archive.Needs("Active", activeItem).Needs("Nothing", placeholder);
}

void ProfileBadgeController::UpdateView() {
    BaseBadgeController::UpdateView();
    activeItem->SetActive(item.active);
    placeholder->SetActive(!item.badge);
}

void ProfileBadgeController::SetOpacity(float opacity) { iconImage->color.a = opacity; }

}  // namespace framework
