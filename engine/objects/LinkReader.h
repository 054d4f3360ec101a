#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/data/StrictReader.h"

namespace engine {

class NodeReader;
class Object;
class Template;

// Reads a component of a scene or template. A reference is written as the path of an object, or as @ and the name of a
// template.
class LinkReader : public StrictReader {
public:
    // Paths begin at the children of `top`; if that is null, at the top objects of the scene. `owner` is the
    // component's object, below which the component finds its parts.
    LinkReader(JsonView tree, std::string_view source, std::string path, NodeReader& nodes, Object* top = nullptr,
               Object* owner = nullptr);

    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;
    std::shared_ptr<const Template> LoadTemplate();

private:
    std::shared_ptr<const Template> LoadTemplate(std::string_view name) const;
    Object& Find(std::string_view path) const;
    Referable* Search(std::string_view name, Referable* (*pick)(Object&), bool isNeeded) override;

    NodeReader& nodes;
    Object *top, *owner;
};

}  // namespace engine
