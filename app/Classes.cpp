#include "app/Classes.h"

#include "engine/assets/Classes.h"
#include "engine/canvas/Classes.h"
#include "engine/labels/Classes.h"
#include "engine/map/Classes.h"
#include "engine/match/Classes.h"
#include "engine/motion/Classes.h"
#include "engine/objects/Classes.h"
#include "engine/paths/Classes.h"
#include "engine/picture/Classes.h"
#include "engine/sound/Classes.h"
#include "engine/touch/Classes.h"
#include "engine/tweens/Classes.h"
#include "engine/widgets/Classes.h"
#include "game/common/Classes.h"
#include "game/data/Classes.h"

namespace app {

void RegisterClasses() {
    engine::RegisterAssets();
    engine::RegisterObjects();
    engine::RegisterPictures();
    engine::RegisterMotion();
    engine::RegisterMap();
    engine::AddPathClasses();
    engine::RegisterMatch();
    engine::RegisterSound();
    engine::RegisterTweens();
    engine::RegisterTouch();
    engine::RegisterCanvas();
    engine::AddLabelClasses();
    engine::RegisterWidgets();
    game::RegisterCommon();
    game::RegisterData();
}

}  // namespace app
