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

// The scenes of one run, and whatever lives in them.
// Finding walks survivors, then scenes in the order of loading, parents before children: the same order on every
// device, so that an index in it may travel over the network. It is for set-up, not for every frame.
class Scenes {
public:
    static Scenes& Get();
    Scenes();
    ~Scenes();

    // A change comes after the frame has been drawn: then the new scene wakes and the Completion is done.
    Completion<> Load(std::string name,
                      SceneLoad how = SceneLoad::Replace);  // throws, and changes nothing, when broken
    Completion<> Unload(std::string name);                  // throws when it is not loaded

    std::vector<Scene*> All() const;
    Scene* Named(std::string_view name) const;
    Scene* Active() const { return active; }  // where new objects go
    void SetActive(Scene* scene);
    void Survive(Object* object);  // takes it out of its scene, with its children, to live as long as the App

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
    Object* FindObject(
        std::string_view path) const;  // an active one: "Castle" anywhere, or the end of its path, "Menu/Ok"
    std::vector<Object*> FindTagged(std::string_view tag) const;

private:
    struct Change {
        std::unique_ptr<Scene> scene;  // none: one is unloaded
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
    std::vector<std::unique_ptr<Scene>> closed;  // somebody may still ask them whether they are closing
    Subscription eachFrame, atEnd;
};

}  // namespace engine
