#include "game/tutorial/steps/GetScreenChest.h"

#include "engine/core/Waits.h"
#include "engine/objects/Scenes.h"
#include "game/goods/chests/MenuChests.h"
#include "game/tutorial/TutorialParams.h"
#include "game/ui/meta/chests/MainScreenChest.h"

namespace game {

bool GetScreenChest::IsFastRun() const { return !FindParamByName(TutorialParams::IsMenuChest).valueBool; }

std::vector<std::string_view> GetScreenChest::RequireParam() const {
    return {TutorialParams::Name, TutorialParams::IsMenuChest};
}

engine::Task<> GetScreenChest::InvokeStep(const TutorialData& lesson) {
    const std::string name = FindParamByName(TutorialParams::Name).value;
    if (FindParamByName(TutorialParams::IsMenuChest).valueBool) {
        const engine::Component* chest = engine::Scenes::Get().FindClass("FreeDailyChest");
        if (!chest)
            ThrowException("Not find ads chest", lesson);
        SetCustomObject(name, chest->Owner());
        SetCustomObject(name + "_b1", chest->Owner()->Child("Open"));
    } else {
        for (const MainScreenChest* chest : engine::Scenes::Get().FindAll<MainScreenChest>())
            if (MenuChests::At(chest->Place())) {
                SetCustomObject(name, chest->Owner());
                SetCustomObject(name + "_b1", chest->Owner()->Child("Timer"));
                SetCustomObject(name + "_b2", chest->Owner()->Child("Open"));
            }
    }
    co_await engine::NextFrame();
}

}  // namespace game
