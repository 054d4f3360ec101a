#include "game/ui/kit/Celebrate.h"

#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"
#include "game/common/SoundManager.h"

namespace game {

void Celebrate(engine::Object& number) {
    SoundManager::Play("card_upgrade");
    engine::CompleteTweens(&number);
    engine::Punch(&number, {0.5f, 0.5f}, 0.5f).RealTime();
}

}  // namespace game
