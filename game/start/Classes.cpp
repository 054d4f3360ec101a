#include "game/start/Classes.h"

#include "engine/base/Classes.h"
#include "game/start/CoreInit.h"
#include "game/start/LoaderController.h"
#include "game/start/MenuScene.h"

namespace game {

void RegisterStart() { engine::Classes::Get().Add<CoreInit, LoaderController, MenuScene>(); }

}  // namespace game
