#include "game/ui/kit/ShownSound.h"

#include "engine/base/Archive.h"
#include "engine/sound/SoundClip.h"
#include "game/common/SoundManager.h"

namespace game {

void ShownSound::Describe(engine::Archive& archive) { archive("sound", sound); }

void ShownSound::OnStart() {
    if (sound)
        SoundManager::Play(SoundFamily::NameOf(sound->name));
}

}  // namespace game
