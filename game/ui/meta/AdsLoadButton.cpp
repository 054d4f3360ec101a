#include "game/ui/meta/AdsLoadButton.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "game/ui/kit/Hint.h"

namespace game {

void AdsLoadButton::Describe(engine::Archive& archive) {
    archive("enable", enable)("load", load).Needs("Icon", icon).Needs("Title", text);
}

void AdsLoadButton::OnStart() {
    adsIcon = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/icons/film");
    loadIcon = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/icons/no_film");
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &AdsLoadButton::Press);
}

void AdsLoadButton::OnUpdate() {
    const bool isAvailable = AdsManager::Get().IsRewardAvailable();
    icon->sprite = isAvailable ? adsIcon : loadIcon;
    icon->Owner()->SetActive(!ShopUtil::Get().Subscribed());
    text->color = isAvailable ? enable : load;
}

void AdsLoadButton::Press() {
    if (AdsManager::Get().IsRewardAvailable())
        return OnClick.Raise();
    ShowHint(*Owner(), engine::TextTable::Get().Find("NO_FILM_YET"));
}

}  // namespace game
