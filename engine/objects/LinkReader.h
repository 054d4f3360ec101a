#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/data/JsonArchive.h"

namespace engine {

class NodeReader;
class Object;
class Template;

// Reads a component of a scene or template. A reference is the path of an object, or @ and the name of a template.
class LinkReader : public JsonReader {
public:
    // Paths begin at the children of `top`; none: at the tops of the nodes.
    LinkReader(JsonView tree, std::string_view source, std::string path, NodeReader& nodes, Object* top = nullptr);

    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override;
    std::shared_ptr<const Template> LoadTemplate();  // the one that is named where the reader stands

private:
    std::shared_ptr<const Template> LoadTemplate(std::string_view name) const;
    Object& Find(std::string_view path) const;

    NodeReader& nodes;
    Object* top;
};

}  // namespace engine
