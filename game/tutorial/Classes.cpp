#include "game/tutorial/Classes.h"

#include "engine/base/Classes.h"
#include "game/tutorial/TutorialData.h"
#include "game/tutorial/TutorialProcessor.h"

namespace game {

void RegisterTutorial() {
    engine::Classes::Get()
        .Add<TutorialData, engine::Record>("TutorialData")
        .Add<TutorialProcessor>("TutorialProcessor");
}

}  // namespace game
