#include "game/ui/battle/FullScreenAlert.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/touch/Input.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"

namespace game {

void FullScreenAlert::Describe(engine::Archive& archive) {
    archive.Needs("Title", titleText).Needs("Text", mainText).Needs("Icon", icon).Needs("Band", band);
}

void FullScreenAlert::OnStart() {
    constexpr float opens = 0.15f, stays = 1.5f;
    Owner()->SetLocalScale({1, 0});
    engine::Scale(Owner(), {1, 1}, opens).With(engine::Ease::OutBack);
    if (IsDestroying)
        engine::Destroy(Owner(), stays);
}

void FullScreenAlert::OnUpdate() {
    const bool isSeen = std::exchange(wasShown, true);  // the touch that opened the alert must not close it
    if (isSeen && engine::Input::Get().AnyPressed())
        engine::Destroy(Owner());
}

void FullScreenAlert::OnDestroy() { onDestroy.Raise(); }

void FullScreenAlert::Show(const std::string& title, const std::string& text,
                           const std::shared_ptr<const engine::Sprite>& picture) {
    icon->sprite = picture;
    icon->Owner()->SetActive(picture != nullptr);
    if (IsDestroying)
        return ShowSlim(title.empty() ? text : title + ". " + text);
    titleText->text = title;
    mainText->text = text;
}

// Shows the alert as one line, so that the player can still see the fight.
void FullScreenAlert::ShowSlim(const std::string& line) {
    constexpr float height = 76, width = 1240, place = 205, picture = 64, gap = 14;
    titleText->text.clear();
    mainText->text = line;
    band->sizeDelta.y = height;
    engine::UiRect *words = mainText->Rect(), *sign = icon->Rect();
    for (engine::UiRect* part : {band.Get(), words, sign})
        part->position.y = place;
    words->sizeDelta.x = width;
    sign->sizeDelta = {picture, picture};
    sign->position.x = -(mainText->Preferred().x + picture) / 2 - gap;
}

}  // namespace game
