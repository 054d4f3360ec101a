#include "engine/objects/LinkReader.h"

#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/objects/NodeReader.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"

namespace engine {

LinkReader::LinkReader(JsonView tree, std::string_view source, std::string path, NodeReader& nodes, Object* top)
    : JsonReader(tree, source, std::move(path)), nodes(nodes), top(top) {}

Referable* LinkReader::Link(Referable* now, Referable* (*pick)(Object&)) {
    if (!Filled(true))
        return now;
    std::string path;
    Value(path);
    Object* object = nullptr;
    if (path.starts_with('@')) {
        nodes.named.push_back(LoadTemplate(std::string_view(path).substr(1)));
        object = &nodes.named.back()->Root();
    } else {
        object = &Find(path);
    }
    if (Referable* fits = pick(*object))
        return fits;
    std::vector<std::string_view> there;
    for (const Component* component : object->Components())
        there.push_back(component->ClassName());
    Fail("\"" + path + "\" has no component of the kind that is needed here; it has: " + Listed(there));
}

std::shared_ptr<const Template> LinkReader::LoadTemplate() {
    std::string name;
    Value(name);
    return LoadTemplate(name);
}

std::shared_ptr<const Template> LinkReader::LoadTemplate(std::string_view name) const {
    AssetSource* assets = Singles::Now().Find<AssetSource>();
    if (!assets)
        Fail("names a template, and this run has no assets");
    try {
        return std::static_pointer_cast<const Template>(
            assets->Load("templates/" + std::string(name), typeid(Template)));
    } catch (const Error& error) {
        Fail(error.what());
    }
}

Object& LinkReader::Find(std::string_view path) const {
    Object* at = top;
    std::vector<Object*> below;
    if (top)
        below = top->Children();
    else
        for (const auto& object : nodes.tops)
            below.push_back(object.get());
    for (std::string_view rest = path; !rest.empty();) {
        const std::string_view name = rest.substr(0, rest.find('/'));
        rest.remove_prefix(std::min(rest.size(), name.size() + 1));
        at = nullptr;
        std::vector<std::string_view> there;
        for (Object* object : below) {
            there.push_back(object->name);
            if (!at && object->name == name)
                at = object;
        }
        if (!at)
            Fail("there is no object \"" + std::string(path) + "\"; instead of \"" + std::string(name) +
                 "\" there would be: " + Listed(there));
        below = at->Children();
    }
    if (!at)
        Fail("\"\" means the top object of a template; in a scene, name one");
    return *at;
}

}  // namespace engine
