/*
 * Creates and fills the picture of a perk, which is either available or blocked. ShowPerk makes
 * the view when needed, then calls SetPerk and Show in that order, because Show picks the sprite
 * by the stored perk's id. Derived classes add their own parts through the virtual methods called
 * on the way.
 */
#include "framework/clans/panels/perks/PerkIconView.h"

#include "engine/canvas/Image.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "foundation/PerkData.h"
#include "framework/clans/ClanCore.h"

namespace framework {

void PerkIconView::ShowPerk(engine::Ref<PerkIconView>& view, engine::Object& root, const remote::GamePerk& perk,
                            const foundation::PerkData& data, bool useBigIcon) {
    // The caller keeps the view, and a filled one is reused even for another perk, with the
    // template it was made from.
    if (!view && data.IconPrefab)
        view = engine::Instantiate(&data.IconPrefab->Root(), &root)->Get<PerkIconView>();
    if (!view)
        return;
    view->SetPerk(perk, data);
    view->Show(useBigIcon);
}

void PerkIconView::Describe(engine::Archive& archive) {
    // "Icon" is bound twice: as the image to fill and as the object that ShowBlocked hides.
    archive.Needs("Icon", iconImage).Needs("Icon", unlockedState).Needs("Locked", lockedState);
}

void PerkIconView::SetPerk(const remote::GamePerk& perk, const foundation::PerkData& data) {
    GamePerk = perk;
    InjectCustomData(data);
}

void PerkIconView::Show(bool useBigIcon) {
    unlockedState->SetActive(true);
    lockedState->SetActive(false);
    const PredefinedIconsContainer& icons = *ClanCore::Get().Configuration->perksConfig.perkIcons;
    const SpritePack& icon = icons.GetIconByIndexOrDefault(static_cast<int>(GamePerk.id));
    iconImage->sprite = useBigIcon ? icon.bigIcon : icon.smallIcon;
    SetAvailableState();
}

void PerkIconView::ShowBlocked() {
    unlockedState->SetActive(false);
    lockedState->SetActive(true);
    SetBlockedState();
}

}  // namespace framework
