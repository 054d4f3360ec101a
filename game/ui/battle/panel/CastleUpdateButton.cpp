#include "game/ui/battle/panel/CastleUpdateButton.h"

#include <algorithm>
#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Broker.h"
#include "engine/core/Clock.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/common/GameMessages.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/map/Castle.h"

namespace game {

namespace {

std::string Words(std::string_view key) { return engine::TextTable::Get().Find(key); }

}  // namespace

void CastleUpdateButton::Describe(engine::Archive& archive) {
    archive.Needs("Title", textAge).Needs("Offer", offer).Needs("Icon", icon);
    archive.Needs("Dear", notEnoughObj).Needs("Cooling", fillProgress);
    archive.Needs("Price/Amount", priceUpdate).Needs("Price/Icon", moneyIcon);
    archive("iconsByLevel", iconsByLevel);
}

void CastleUpdateButton::OnBattle() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { Press(); });
    engine::Broker::Get().Connect(this, MessageID::UpdateCastleButtonView, &CastleUpdateButton::OnCastleView);
    player->onUpgradeCastle.Connect(this, [this] {
        if (auto* castle = dynamic_cast<Castle*>(player->FirstCastle()))
            castle->Start(castle->LockForceSetHp());
    });
    UpdateViewCastle();
}

bool CastleUpdateButton::IsEnoughMoney() const {
    const CastleAgesModel* next = player ? player->Ages.TryGetNextCastleUpgrade() : nullptr;
    return next && !player->Ages.IsUpgrading() && player->GetMoneyPlayer() >= next->PriceUpgrade;
}

void CastleUpdateButton::OnUpdate() {
    if (!player)
        return;
    const CastleAgesModel* next = player->Ages.TryGetCastleUpgrade(ShownAge());
    notEnoughObj->SetActive(next && player->GetMoneyPlayer() < next->PriceUpgrade);
    const float left = static_cast<float>(ready - engine::Clock::Get().Time());
    fillProgress->Owner()->SetActive(player->Ages.IsUpgrading());
    fillProgress->fillAmount = std::clamp(left / coolDown, 0.0f, 1.0f);
}

void CastleUpdateButton::OnCastleView(const IGameMessage&) { UpdateViewCastle(); }

int CastleUpdateButton::ShownAge() const { return player->CastleLevel() + 1 + player->Ages.IsUpgrading(); }

void CastleUpdateButton::UpdateViewCastle() const {
    const CastleAgesModel* age = player->Ages.TryGetCastleUpgrade(ShownAge());
    textAge->text = std::to_string(age ? age->Id : 3) + "/3 " + Words("AGE");
    priceUpdate->text = age ? FormatDigits::Format(age->PriceUpgrade) : "MAX";
    moneyIcon->SetActive(age);
    // The first age has the id 0, but players call it age 1.
    offer->text = age ? engine::TextTable::Get().Find("TO_AGE", {age->Id + 1}) : "";
    if (!iconsByLevel.empty())
        icon->sprite = iconsByLevel[std::min<std::size_t>(ShownAge(), iconsByLevel.size() - 1)];
}

void CastleUpdateButton::Press() {
    if (player->Ages.IsUpgrading())
        return;
    if (!IsEnoughMoney()) {
        const char* why = player->Ages.IsMaxUpgradeCastle() ? "ALERT_MAX" : "ALERT_NOT_ENOUGH_IRON";
        Publish(ShowFullScreenAlertMsg("", Words(why), true));
        return;
    }
    coolDown = std::max(static_cast<float>(player->CurrentAge().CoolDown), 1.0f);
    ready = engine::Clock::Get().Time() + coolDown;
    player->Ages.UpgradeCastle([](std::int64_t, std::int64_t) { return true; },
                               [this](std::int64_t price, std::int64_t) { player->DecrementMoney(price); });
    UpdateViewCastle();
}

}  // namespace game
