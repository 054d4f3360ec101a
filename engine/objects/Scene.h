#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

namespace engine {

class Object;
class Template;

class Scene {
public:
    explicit Scene(std::string name = {});
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;
    ~Scene();

    const std::string name;

    const std::vector<Object*>& Roots() const { return roots; }
    // True: OnDestroy is called because the scene closes, not because something was destroyed in the game.
    bool IsClosing() const { return closing; }

private:
    friend class Object;
    friend class Scenes;
    friend class World;

    std::vector<Object*> roots;
    // The templates to which its objects refer; they stay loaded with the scene.
    std::set<std::shared_ptr<const Template>> named;
    bool closing = false;
};

}  // namespace engine
