#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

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

    // A change comes after the frame has been drawn: then the scene is woken, and the Completion is done.
    Completion<> Load(std::string name,
                      SceneLoad how = SceneLoad::Replace);  // throws, and changes nothing, when broken
    Completion<> Unload(std::string name);                  // throws when it is not loaded

    std::vector<Scene*> All() const;
    Scene* Named(std::string_view name) const;
    Scene* Active() const;  // where new objects go
    void SetActive(Scene* scene);
    void Survive(Object* object);  // takes it out of its scene, with its children, to live as long as the App

    template <class T>
    T* Find(bool inactiveToo = false) const {
        const std::vector<Component*> found =
            Fitting(inactiveToo, true, [](Component& c) { return detail::As<T>(&c) != nullptr; });
        return found.empty() ? nullptr : detail::As<T>(found.front());
    }
    template <class T>
    std::vector<T*> FindAll(bool inactiveToo = false) const {
        std::vector<T*> all;
        for (Component* c : Fitting(inactiveToo, false, [](Component& c) { return detail::As<T>(&c) != nullptr; }))
            all.push_back(detail::As<T>(c));
        return all;
    }
    Component* FindClass(std::string_view className) const;
    Object* FindObject(
        std::string_view path) const;  // an active one: "Castle" anywhere, or the end of its path, "Menu/Ok"
    std::vector<Object*> FindTagged(std::string_view tag) const;

private:
    std::vector<Component*> Fitting(bool inactiveToo, bool onlyFirst, bool (*fits)(Component&)) const;
};

}  // namespace engine
