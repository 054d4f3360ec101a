#pragma once

#include <functional>
#include <string>

#include "engine/base/Referable.h"
#include "engine/core/Completion.h"
#include "engine/core/TaskList.h"
#include "game/common/Singleton.h"
#include "game/start/LoaderType.h"

namespace game {
class LoaderController;

enum class LoadMode {
    Single,  // replaces all other scenes
    Main     // replaces the active scene; additional scenes stay
};

// Changes scenes, behind a loading screen if one is named. The screen goes when `loaderHideCondition` is true; without
// a condition, when the change is done.
class SceneLoader : public Singleton<SceneLoader> {
public:
    using Condition = std::function<bool()>;

    engine::Completion<> LoadSceneMain(const std::string& name, LoadMode mode = LoadMode::Single,
                                       LoaderType loaderType = LoaderType::None, Condition loaderHideCondition = {});
    engine::Completion<> LoadSceneAdditive(const std::string& name, LoaderType loaderType = LoaderType::None,
                                           Condition loaderHideCondition = {});
    engine::Completion<> UnloadScene(const std::string& name, LoaderType loaderType = LoaderType::None,
                                     Condition loaderHideCondition = {});
    void UnloadAllAdditiveScenes();
    bool SceneLoaded(const std::string& name) const;

    void ShowLoader(LoaderType loaderType, Condition loaderHideCondition = {});
    // `None` hides any loading screen; another type hides only a screen of that type.
    void HideLoader(LoaderType loaderType = LoaderType::None);
    void StartLoaderConditionCheck(Condition condition);
    void StopLoaderConditionCheck();
    // Hides the full loading screen when the pictures behind it are loaded, or after 10 seconds.
    engine::Task<> Uncover();

private:
    void Cover(const engine::Completion<>& way, LoaderType loaderType, Condition loaderHideCondition);
    engine::Task<> HideWhen(Condition condition);
    LoaderController* Loaders();

    engine::Ref<LoaderController> loaderController;
    LoaderType currentLoader = LoaderType::None;
    engine::TaskHandle loaderConditionCheck;
};

}  // namespace game
