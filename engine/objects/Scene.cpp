#include "engine/objects/Scene.h"

#include <utility>

#include "engine/objects/Object.h"

namespace engine {

Scene::Scene(std::string name) : name(std::move(name)) {}

Scene::~Scene() {
    for (const Object* root : roots)
        delete root;
}

}  // namespace engine
