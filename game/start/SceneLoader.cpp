#include "game/start/SceneLoader.h"

#include <utility>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/objects/Scenes.h"
#include "engine/picture/Renderer.h"
#include "game/start/LoaderController.h"

namespace game {

using engine::Completion;
using engine::Scene;
using engine::SceneLoad;
using engine::Scenes;

Completion<> SceneLoader::LoadSceneMain(const std::string& name, LoadMode mode, LoaderType loaderType,
                                        Condition loaderHideCondition) {
    Scenes& scenes = Scenes::Get();
    const bool isBeside = mode == LoadMode::Main && scenes.All().size() > 1;
    const std::string previous = isBeside && scenes.Active() ? scenes.Active()->name : std::string();
    Completion<> loaded = scenes.Load(name, isBeside ? SceneLoad::Beside : SceneLoad::Replace);
    if (isBeside)
        loaded.Then([name, previous] {
            Scenes::Get().SetActive(Scenes::Get().Named(name));
            if (Scenes::Get().Named(previous))
                Scenes::Get().Unload(previous);
        });
    Cover(loaded, loaderType, std::move(loaderHideCondition));
    return loaded;
}

Completion<> SceneLoader::LoadSceneAdditive(const std::string& name, LoaderType loaderType,
                                            Condition loaderHideCondition) {
    const Completion<> loaded = Scenes::Get().Load(name, SceneLoad::Beside);
    Cover(loaded, loaderType, std::move(loaderHideCondition));
    return loaded;
}

Completion<> SceneLoader::UnloadScene(const std::string& name, LoaderType loaderType, Condition loaderHideCondition) {
    Completion<> unloaded;
    if (SceneLoaded(name)) {
        unloaded = Scenes::Get().Unload(name);
        Cover(unloaded, loaderType, std::move(loaderHideCondition));
    } else {
        engine::Log(engine::LogLevel::Error, "Can't unload scene " + name + ", it's not loaded");
        unloaded.Complete();
    }
    return unloaded;
}

void SceneLoader::UnloadAllAdditiveScenes() {
    for (const Scene* scene : Scenes::Get().All())
        if (scene != Scenes::Get().Active())
            Scenes::Get().Unload(scene->name);
}

bool SceneLoader::SceneLoaded(const std::string& name) const { return Scenes::Get().Named(name); }

void SceneLoader::Cover(const Completion<>& way, LoaderType loaderType, Condition loaderHideCondition) {
    ShowLoader(
        loaderType, loaderHideCondition ? std::move(loaderHideCondition) : [way] { return way.IsDone(); });
}

void SceneLoader::ShowLoader(LoaderType loaderType, Condition loaderHideCondition) {
    LoaderController* loaders = loaderType == LoaderType::None ? nullptr : Loaders();
    if (!loaders)
        return;
    if (loaderType != currentLoader) {
        HideLoader();
        currentLoader = loaderType;
        if (loaderType == LoaderType::Full)
            loaders->ShowFullLoader();
        else
            loaders->ShowSimpleLoader();
    }
    StopLoaderConditionCheck();
    if (loaderHideCondition)
        StartLoaderConditionCheck(std::move(loaderHideCondition));
}

void SceneLoader::HideLoader(LoaderType loaderType) {
    LoaderController* loaders = currentLoader == LoaderType::None ? nullptr : Loaders();
    if (!loaders || (loaderType != LoaderType::None && loaderType != currentLoader))
        return;
    if (std::exchange(currentLoader, LoaderType::None) == LoaderType::Full)
        loaders->HideFullLoader();
    else
        loaders->HideSimpleLoader();
    StopLoaderConditionCheck();
}

void SceneLoader::StartLoaderConditionCheck(Condition condition) {
    loaderConditionCheck = engine::App::Get().Start(HideWhen(std::move(condition)));
}

void SceneLoader::StopLoaderConditionCheck() { loaderConditionCheck.Stop(); }

engine::Task<> SceneLoader::Uncover() {
    constexpr float longestWait = 10;
    const double end = engine::Clock::Get().RealTime() + longestWait;
    co_await engine::NextFrame();  // the scene requests its pictures in this frame
    co_await engine::Until([end] {
        const engine::Renderer* renderer = engine::Renderer::Now();
        return !renderer || renderer->HasAllPictures() || engine::Clock::Get().RealTime() >= end;
    });
    HideLoader(LoaderType::Full);
}

engine::Task<> SceneLoader::HideWhen(Condition condition) {
    co_await engine::Until(std::move(condition));
    HideLoader();
}

LoaderController* SceneLoader::Loaders() {
    if (!loaderController)
        loaderController = Scenes::Get().Find<LoaderController>();
    if (!loaderController)
        engine::Log(engine::LogLevel::Error, "LoaderController is not found");
    return loaderController.Get();
}

}  // namespace game
