#include "engine/objects/NodeReader.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/objects/Copier.h"
#include "engine/objects/LayerNames.h"
#include "engine/objects/LinkReader.h"
#include "engine/objects/Object.h"
#include "engine/objects/Successor.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

const Json& Member(const Json& node, std::string_view name) { return JsonView(node)[name].Tree(); }

// The first that fits and that no earlier entry of the list has taken.
template <class T, class F>
T* TakeNext(const std::vector<T*>& all, std::vector<T*>& taken, F fits) {
    for (T* one : all)
        if (fits(*one) && std::find(taken.begin(), taken.end(), one) == taken.end()) {
            taken.push_back(one);
            return one;
        }
    return nullptr;
}

}  // namespace

// What a node says about the object itself.
class NodeReader::Fields {
public:
    explicit Fields(Object& object) : object(object) {}

    void Describe(Archive& archive) {
        std::string layer = object.Layer();
        archive("name", object.name)("tag", object.tag)("layer", layer)("active", object.activeSelf);
        archive("position", object.position)("turn", object.turn)("scale", object.scale);
        if (layer != object.Layer()) {
            LayerNames::OfObjects().Check(archive, layer);
            object.layer = World::Get().Layer(layer);
        }
        object.SetLocalTurn(object.turn);
    }

private:
    Object& object;
};

NodeReader::NodeReader(std::string source) : source(std::move(source)) {}
NodeReader::~NodeReader() = default;

void NodeReader::Add(const Json& node, const std::string& name) {
    const std::string path = JsonView(node)["name"].Text(name);
    tops.push_back(Begin(node, path));
    if (tops.back()->name.empty())
        tops.back()->name = name;
    Read(node, *tops.back(), path);
}

std::unique_ptr<Object> NodeReader::Begin(const Json& node, const std::string& path) {
    const Json& start = Member(node, "template");
    if (start.is_null())
        return std::unique_ptr<Object>(World::Get().Make({}));
    LinkReader reader(start, source, path + ".template", *this);
    return std::unique_ptr<Object>(Singles::Now().Of<Copier>().Copy(reader.LoadTemplate()->Root()));
}

void NodeReader::Read(const Json& node, Object& object, const std::string& path) {
    Fields fields(object);
    JsonReader(node, source, path).Any(fields);
    ReadComponents(Member(node, "components"), object, path);
    ReadChildren(Member(node, "children"), object, path);
}

// What stands beside a template is laid over it: components by type, children by name. The rest is added.
void NodeReader::ReadComponents(const Json& list, Object& object, const std::string& path) {
    JsonReader reader(list, source, path + ".components");
    const std::size_t count = reader.Items(0);
    std::vector<Component*> taken;
    for (std::size_t i = 0; count != Archive::kept && i < count; ++i) {
        const auto type = JsonView(list[i])["type"].Text();
        const Classes::Info* info = Classes::Get().Find(typeid(Component), std::string_view(type));
        if (!info)
            JsonReader(list[i], source, path)
                .Fail("there is no component \"" + type + "\"; the nearest name is \"" +
                      std::string(Nearest(type, Classes::Get().Names(typeid(Component)))) + "\"");
        Component* component =
            TakeNext(object.components, taken, [&](const Component& other) { return other.info->type == info->type; });
        if (!component) {
            component = object.Attach(std::unique_ptr<Component>(static_cast<Component*>(info->make())), *info);
            taken.push_back(component);
        }
        parts.push_back({component, &list[i], path + ": " + type});
    }
}

void NodeReader::ReadChildren(const Json& list, Object& object, const std::string& path) {
    JsonReader reader(list, source, path + ".children");
    const std::size_t count = reader.Items(0);
    std::vector<Object*> taken;
    int lowest = 0;  // children that lie below all others
    for (std::size_t i = 0; count != Archive::kept && i < count; ++i) {
        const Json& node = list[i];
        const auto name = JsonView(node)["name"].Text();
        const std::string childPath = path + "/" + (name.empty() ? "[" + std::to_string(i) + "]" : name);
        Object* child = TakeNext(object.children, taken, [&](const Object& other) { return other.name == name; });
        if (!child) {
            child = Begin(node, childPath).release();
            child->Join(&object, nullptr);
            taken.push_back(child);
        } else if (!Member(node, "template").is_null()) {
            child = taken.back() = Replace(*child, Begin(node, childPath).release());
        }
        if (JsonView(node)["below"].Bool())
            child->SetIndex(lowest++);
        Read(node, *child, childPath);
    }
}

// Another template stands in for a child that the template above brought.
Object* NodeReader::Replace(Object& former, Object* next) {
    next->Join(former.parent, nullptr);
    next->SetIndex(former.Index());
    const Object* top = next;
    while (top->parent)
        top = top->parent;
    PassReferences(*top, former, *next);
    former.Leave();
    delete &former;
    return next;
}

void NodeReader::Fill(Object* top) {
    for (const Part& part : parts) {
        LinkReader reader(*part.data, source, part.path, *this, top);
        reader("enabled", part.component->enabled);
        part.component->Describe(reader);
    }
}

}  // namespace engine
