/*
 * Runs a free chest of the shop: OnStart writes the fixed texts, OnUpdate switches between
 * countdown and ready from FreeChests::TimeLeft, and a tap opens the chest. Derived classes supply
 * the type and the refill time.
 */
#include "game/ui/meta/chests/MetaChest.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/chests/FreeChests.h"
#include "game/progress/Lessons.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/chests/ChestOpening.h"

namespace game {

void MetaChest::Describe(engine::Archive& archive) {
    archive.Needs("Title", nameText).Needs("Text", timeText).Needs("Lock", stateClose).Needs("Glow", glow);
    // "Open" is bound twice, once as the button and once as the image whose sprite changes.
    archive.Needs("Open", button).Needs("Open", backButton).Needs("Open/Title", timerText).Needs("Info", infoButton);
}

void MetaChest::OnStart() {
    const engine::TextTable& texts = engine::TextTable::Get();
    // The layout's own sprite is the one for a ready chest; it is kept because ShowButton replaces
    // it during the countdown.
    backButtonSprite = backButton->sprite;
    backSpriteTickTimer = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/kit/tab");
    nameText->text = texts.Find(MainGameData::Get().chestsData->GetChestDataByType(ChestType).nameLocalizationKey);
    // Both divisions drop the remainder: 1800 seconds give 30 minutes, while 5400 give 1 hour.
    timeText->text = TimeOpen() < 3600 ? texts.Find("EVERY_MINUTES", {TimeOpen() / 60})
                                       : texts.Find("EVERY_HOURS", {TimeOpen() / 3600});
    button->onClick.Connect(this, [this] { ClickSelect(); });
    infoButton->onClick.Connect(
        this, [this] { TopUiAlerts::Get()->ShowInfoChestAlert(static_cast<int>(GetChestIdByType(ChestType))); });
}

void MetaChest::OnUpdate() {
    const std::int64_t left = FreeChests::TimeLeft(ChestType);
    ShowButton(left > 0 ? P::Get().FormatTime(left, true) : "OPEN", left == 0);
    stateClose->SetActive(left > 0);
    glow->SetActive(left == 0);
}

void MetaChest::ShowButton(const std::string& text, bool isGift) {
    timerText->text = engine::TextTable::Get().Find(text);
    backButton->sprite = isGift ? backButtonSprite : backSpriteTickTimer;
}

void MetaChest::ClickSelect() {
    // The action copies the type instead of using this component, so it doesn't depend on the
    // component if it runs later.
    Lessons::Get().DoWhenTutorAvailable([type = ChestType] {
        if (FreeChests::OpenChest(type))
            ChestOpening::ShowOpened();
    });
}

}  // namespace game
