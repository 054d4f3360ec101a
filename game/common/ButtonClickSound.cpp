/*
 * Plays ClickSound when its object is clicked or when the action registered as "PlayClickSound" is
 * called; both ways end in the same method.
 */
#include "game/common/ButtonClickSound.h"

#include "engine/base/Archive.h"
#include "engine/sound/SoundClip.h"
#include "game/common/SoundManager.h"

namespace game {

void ButtonClickSound::Describe(engine::Archive& archive) {
    archive("ClickSound", ClickSound).Action("PlayClickSound", &ButtonClickSound::PlayClickSound);
}

void ButtonClickSound::OnClick(engine::PointerEvent& event) { PlayClickSound(); }

void ButtonClickSound::PlayClickSound() { SoundManager::PlaySound(ClickSound); }

}  // namespace game
