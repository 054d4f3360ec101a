#include "engine/sound/Classes.h"

#include "engine/assets/AssetKinds.h"
#include "engine/base/Classes.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"

namespace engine {

void RegisterSound() {
    AssetKinds::Get().Add<SoundClip>({"sound", {".ogg", ".wav"}, SoundClip::Read, true});
    Classes::Get().Add<SoundSource>();
}

}  // namespace engine
