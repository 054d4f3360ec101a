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
    Single,  // in place of all others
    Main     // in place of the active one; those beside it stay
};

// Leads from scene to scene, and covers the way. A loader stays until it is told to go, or until its condition holds;
// when a scene is loaded or unloaded with one, that is when it is done.
class SceneLoader : public Singleton<SceneLoader> {
public:
    using Condition = std::function<bool()>;

    engine::Completion<> LoadSceneMain(const std::string& name, LoadMode mode = LoadMode::Single,
                                       LoaderType loaderType = LoaderType::None, Condition loaderHideCondition = {});
    engine::Completion<> LoadSceneAdditive(const std::string& name, LoaderType loaderType = LoaderType::None,
                                           Condition loaderHideCondition = {});  // beside the others
    // Done at once, with an error in the log, when it is not loaded.
    engine::Completion<> UnloadScene(const std::string& name, LoaderType loaderType = LoaderType::None,
                                     Condition loaderHideCondition = {});
    void UnloadAllAdditiveScenes();  // all but the active one
    bool SceneLoaded(const std::string& name) const;

    void ShowLoader(LoaderType loaderType, Condition loaderHideCondition = {});  // a new one replaces the last
    void HideLoader(LoaderType loaderType = LoaderType::None);  // None: whichever is shown; another one stays
    void StartLoaderConditionCheck(Condition condition);        // hides whichever is shown once it holds
    void StopLoaderConditionCheck();
    engine::Task<> Uncover();  // hides the full one when the pictures below have come: the first start draws them

private:
    void Cover(const engine::Completion<>& way, LoaderType loaderType, Condition loaderHideCondition);
    engine::Task<> HideWhen(Condition condition);
    LoaderController* Loaders();  // none, and an error in the log, without one in the start scene

    engine::Ref<LoaderController> loaderController;
    LoaderType currentLoader = LoaderType::None;
    engine::TaskHandle loaderConditionCheck;
};

}  // namespace game
