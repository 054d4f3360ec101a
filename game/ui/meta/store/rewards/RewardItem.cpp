/*
 * Shows one reward as a tile and turns clicks on it into OnClick. UpdateInfo copies the public
 * fields into the tile. Only the icon is required in the template; the other parts may be absent,
 * so each use of them is checked first.
 */
#include "game/ui/meta/store/rewards/RewardItem.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"

namespace game {

void RewardItem::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Finds("Name", nameBlock).Finds("Name/Title", nameText).Finds("Amount", countText);
    archive.Finds("Lock", lockIcon).Finds("Take", getBtn).Finds("New", newIcon).Finds("Help", helpIcon);
}

void RewardItem::OnStart() {
    if (auto* button = Owner()->Get<engine::Button>())
        button->onClick.Connect(this, &RewardItem::ButtonClick);
    if (auto* take = getBtn ? getBtn->Get<engine::Button>() : nullptr)
        take->onClick.Connect(this, &RewardItem::ButtonClick);
    // Help is looked up at the click, so it can be replaced after OnStart. UpdateInfo hides the
    // icon while Help is empty.
    if (helpIcon)
        helpIcon->onClick.Connect(this, [this] { Help(); });
    UpdateInfo();
}

void RewardItem::UpdateInfo() {
    if (helpIcon)
        helpIcon->Owner()->SetActive(static_cast<bool>(Help));
    if (nameText)
        nameText->text = Name;
    if (countText)
        countText->text = Count;
    if (newIcon)
        newIcon->SetActive(NewUnit);
}

void RewardItem::SetIcon(const std::string& sprite) {
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(sprite);
}

// The lock icon's own active flag is the only record of the lock. A tile without that icon is
// never locked, and SetLock has no effect on it.
void RewardItem::ButtonClick() {
    if (!lockIcon || !lockIcon->IsActiveSelf())
        OnClick.Raise();
}

// The button and the name are never both switched on here: true shows the name, false the button.
void RewardItem::HideButton(bool isHide) {
    if (getBtn)
        getBtn->SetActive(!isHide);
    if (nameBlock)
        nameBlock->SetActive(isHide);
}

void RewardItem::SetLock(bool isLock) {
    if (lockIcon)
        lockIcon->SetActive(isLock);
}

}  // namespace game
