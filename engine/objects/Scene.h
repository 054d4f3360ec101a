#pragma once

#include <string>
#include <vector>

namespace engine {

class Object;

class Scene {
public:
    std::string name;

    const std::vector<Object*>& Roots() const { return roots; }
    bool IsClosing() const { return closing; }  // OnDestroy is a clean-up now, not a fall in battle

private:
    friend class Object;
    friend class Scenes;
    friend class World;

    std::vector<Object*> roots;
    bool closing = false;
};

}  // namespace engine
