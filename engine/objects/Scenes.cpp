#include "engine/objects/Scenes.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/JsonText.h"
#include "engine/objects/NodeReader.h"
#include "engine/objects/World.h"

namespace engine {

Scenes& Scenes::Get() { return Singles::Now().Of<Scenes>(); }

Scenes::Scenes() {
    World::Get();  // created first, so that it is destroyed after the scenes
    // An empty scene for objects that are created before the first one is loaded.
    scenes.push_back(std::make_unique<Scene>());
    active = scenes.front().get();
    App& app = App::Get();
    eachFrame = app.Every(
        Phase::SceneChanges, [this] { MakeChanges(); }, Rank::Engine);
    atEnd = app.onEnd.Subscribe([this] { CloseAll(); });
}

Scenes::~Scenes() = default;

Completion<> Scenes::Load(std::string name, SceneLoad how) {
    std::unique_ptr<Scene> scene = Read(name);
    changes.push_back({std::move(scene), how, std::move(name), {}});
    return changes.back().done;
}

Completion<> Scenes::Unload(std::string name) {
    if (!Named(name))
        throw Error("There is no scene \"" + name + "\" to unload.");
    changes.push_back({nullptr, SceneLoad::Beside, std::move(name), {}});
    return changes.back().done;
}

std::unique_ptr<Scene> Scenes::Read(const std::string& name) const {
    const std::string source = "scenes/" + name + ".json";
    const Files& files = Files::Get();
    const std::optional<std::string> text = files.Read(files.Path(Root::Shipped, source));
    if (!text)
        throw Error(source + ": there is no such scene");
    const Json data = ParseJson(*text, source);
    Assets::Get();  // must exist, because the data may name assets
    NodeReader reader(source);
    JsonReader list(JsonView(data)["objects"], source, "objects");
    if (const std::size_t count = list.Items(0); count != Archive::kept)
        for (std::size_t i = 0; i < count; ++i)
            reader.Add(data["objects"][i], "objects[" + std::to_string(i) + "]");
    reader.Fill(nullptr);

    auto scene = std::make_unique<Scene>(name);
    scene->named.insert(reader.named.begin(), reader.named.end());
    for (auto& top : reader.tops)
        top.release()->Join(nullptr, scene.get());
    return scene;
}

void Scenes::MakeChanges() {
    closed.clear();
    for (Change& change : std::exchange(changes, {})) {
        if (!change.scene)
            Close({Named(change.name)});
        else if (change.how == SceneLoad::Replace)
            Close(All());
        Scene* fresh = change.scene.get();
        if (fresh)
            scenes.push_back(std::move(change.scene));
        if (scenes.empty())
            scenes.push_back(std::make_unique<Scene>());
        if (!active)
            active = scenes.front().get();
        if (fresh)
            World::Get().Open(*fresh);
        change.done.Complete();
    }
}

// Destroys all objects of these scenes, also those that the last hooks of others create there.
void Scenes::Close(const std::vector<Scene*>& ending) {
    for (Scene* scene : ending)
        if (scene)
            scene->closing = true;
    const auto isFull = [](const std::unique_ptr<Scene>& scene) { return scene->closing && !scene->roots.empty(); };
    for (auto full = std::find_if(scenes.begin(), scenes.end(), isFull); full != scenes.end();
         full = std::find_if(scenes.begin(), scenes.end(), isFull))
        World::Get().Empty(**full);
    if (active->closing)
        active = nullptr;
    std::erase_if(scenes, [&](std::unique_ptr<Scene>& scene) {
        if (!scene->closing)
            return false;
        closed.push_back(std::move(scene));
        return true;
    });
}

void Scenes::CloseAll() {
    changes.clear();
    Close(All());
    survivors.closing = true;
    active = &survivors;
    World::Get().Empty(survivors);
    World::Get().FreeRemains();
}

std::vector<Scene*> Scenes::All() const {
    std::vector<Scene*> all;
    for (const auto& scene : scenes)
        all.push_back(scene.get());
    return all;
}

Scene* Scenes::Named(std::string_view name) const {
    for (const auto& scene : scenes)
        if (scene->name == name)
            return scene.get();
    return nullptr;
}

void Scenes::SetActive(Scene* scene) {
    if (scene && !scene->closing)
        active = scene;
}

void Scenes::Survive(Object* object) {
    if (object && object->Exists() && object->scene != &survivors)
        object->Move(nullptr, &survivors, Place::World);
}

Component* Scenes::FindClass(std::string_view className) const {
    const Classes::Info* info = Classes::Get().Find(typeid(Component), className);
    Component* found = nullptr;
    Walk(false, [&](Object& object) {
        for (Component* component : object.Components())
            if (info && info->type == typeid(*component)) {
                found = component;
                return true;
            }
        return false;
    });
    return found;
}

Object* Scenes::FindObject(std::string_view path) const {
    const auto fits = [path](const Object* at) {
        std::string_view rest = path;
        for (; at; at = at->Parent()) {
            if (!rest.ends_with(at->name))
                return false;
            rest.remove_suffix(at->name.size());
            if (rest.empty())
                return true;
            if (!rest.ends_with('/'))
                return false;
            rest.remove_suffix(1);
        }
        return false;
    };
    Object* found = nullptr;
    Walk(false, [&](Object& object) {
        if (fits(&object))
            found = &object;
        return found != nullptr;
    });
    return found;
}

std::vector<Object*> Scenes::FindTagged(std::string_view tag) const {
    std::vector<Object*> found;
    Walk(false, [&](Object& object) {
        if (object.tag == tag)
            found.push_back(&object);
        return false;
    });
    return found;
}

void Scenes::Walk(bool inactiveToo, const std::function<bool(Object&)>& isLast) const {
    const auto walk = [&](const auto& self, const std::vector<Object*>& objects) -> bool {
        for (Object* object : objects)
            if (!object->IsEnding() && (inactiveToo || object->IsActive()))
                if (isLast(*object) || self(self, object->Children()))
                    return true;
        return false;
    };
    if (walk(walk, survivors.roots))
        return;
    for (const auto& scene : scenes)
        if (walk(walk, scene->roots))
            return;
}

}  // namespace engine
