#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Completion.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scene.h"

namespace engine {

enum class SceneLoad { Replace, Beside };

// Searches go through the objects that survive their scenes, then through the scenes in the order in which they were
// loaded, always parents before children. Searches are meant for set-up, not for every frame.
class Scenes {
public:
    static Scenes& Get();
    Scenes();
    ~Scenes();

    // Scenes are opened and closed after the present frame was drawn. The Completion is done then.
    Completion<> Load(std::string name,
                      SceneLoad how = SceneLoad::Replace);  // throws and changes nothing if the scene's data is broken
    Completion<> Unload(std::string name);

    std::vector<Scene*> All() const;
    Scene* Named(std::string_view name) const;
    Scene* Active() const { return active; }  // the scene that new objects join
    void SetActive(Scene* scene);
    void Survive(Object* object);  // moves it out of its scene, with its children, so that it stays when scenes close

    template <class T>
    T* Find(bool inactiveToo = false) const {
        T* found = nullptr;
        Walk(inactiveToo, [&](Object& object) { return (found = object.Get<T>()) != nullptr; });
        return found;
    }
    template <class T>
    std::vector<T*> FindAll(bool inactiveToo = false) const {
        std::vector<T*> found;
        Walk(inactiveToo, [&](Object& object) {
            for (Component* component : object.Components())
                if (T* fits = detail::As<T>(component))
                    found.push_back(fits);
            return false;
        });
        return found;
    }
    Component* FindClass(std::string_view className) const;
    // Finds an active object by its name, "Castle", or by the end of its path, "Menu/Ok".
    Object* FindObject(std::string_view path) const;
    std::vector<Object*> FindTagged(std::string_view tag) const;

private:
    struct Change {
        std::unique_ptr<Scene> scene;  // the new scene; null: a scene is unloaded
        SceneLoad how;
        std::string name;
        Completion<> done;
    };

    void Walk(bool inactiveToo, const std::function<bool(Object&)>& isLast) const;
    std::unique_ptr<Scene> Read(const std::string& name) const;
    void MakeChanges();
    void Close(const std::vector<Scene*>& ending);
    void CloseAll();

    std::vector<std::unique_ptr<Scene>> scenes;
    Scene* active = nullptr;
    Scene survivors;
    std::vector<Change> changes;
    // Kept for one frame, because objects may still ask whether their scene is closing.
    std::vector<std::unique_ptr<Scene>> closed;
    Subscription eachFrame, atEnd;
};

}  // namespace engine
