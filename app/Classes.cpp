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
#include "framework/alerts/Classes.h"
#include "framework/backend/Classes.h"
#include "framework/core/Classes.h"
#include "framework/save/Classes.h"
#include "game/common/Classes.h"
#include "game/data/Classes.h"
#include "game/flow/Classes.h"
#include "game/flow/RegisterBattle.h"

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
    framework::RegisterCore();
    framework::RegisterAlerts();
    framework::RegisterBackend();
    framework::RegisterSave();
    game::RegisterCommon();
    game::RegisterData();
    game::RegisterFlow();
    game::RegisterBattle();
}

}  // namespace app
