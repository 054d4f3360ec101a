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

// Changes scenes and shows a loading screen meanwhile. The loading screen stays until HideLoader is called or its
// condition is true. If a scene is loaded or unloaded with a loading screen but without a condition, the screen
// disappears when that is done.
class SceneLoader : public Singleton<SceneLoader> {
public:
    using Condition = std::function<bool()>;

    engine::Completion<> LoadSceneMain(const std::string& name, LoadMode mode = LoadMode::Single,
                                       LoaderType loaderType = LoaderType::None, Condition loaderHideCondition = {});
    // Loads a scene in addition to the others.
    engine::Completion<> LoadSceneAdditive(const std::string& name, LoaderType loaderType = LoaderType::None,
                                           Condition loaderHideCondition = {});
    // If the scene isn't loaded, this logs an error and is done at once.
    engine::Completion<> UnloadScene(const std::string& name, LoaderType loaderType = LoaderType::None,
                                     Condition loaderHideCondition = {});
    void UnloadAllAdditiveScenes();  // unloads all scenes except the active one
    bool SceneLoaded(const std::string& name) const;

    // Replaces a loading screen that is already shown.
    void ShowLoader(LoaderType loaderType, Condition loaderHideCondition = {});
    // Hides the loading screen if it is of this type; None: hides any.
    void HideLoader(LoaderType loaderType = LoaderType::None);
    void StartLoaderConditionCheck(Condition condition);  // hides the loading screen when the condition is true
    void StopLoaderConditionCheck();
    // Hides the full loading screen when the pictures behind it are loaded; the game's first start has to draw them.
    engine::Task<> Uncover();

private:
    void Cover(const engine::Completion<>& way, LoaderType loaderType, Condition loaderHideCondition);
    engine::Task<> HideWhen(Condition condition);
    LoaderController* Loaders();  // logs an error and returns null if the start scene has none

    engine::Ref<LoaderController> loaderController;
    LoaderType currentLoader = LoaderType::None;
    engine::TaskHandle loaderConditionCheck;
};

}  // namespace game
