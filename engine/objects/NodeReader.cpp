/*
 * Builds objects from JSON nodes, starting from a copy wherever a node names a template. Add makes
 * one top object and reads its fields, components and children, going down the tree. On the way,
 * components are only attached and noted in `parts`; Fill calls their Describe later, because a
 * reference may point to an object that is read after them. So Fill belongs after the last Add,
 * and the JSON must stay in place until then, as `parts` points into it.
 */
#include "engine/objects/NodeReader.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/data/StrictReader.h"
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

// Gives out each match once, so equal names are paired in order: the second "Slot" in the data
// gets the second "Slot" of the template.
template <class T, class F>
T* TakeNext(const std::vector<T*>& all, std::vector<T*>& taken, F fits) {
    for (T* one : all)
        if (fits(*one) && std::find(taken.begin(), taken.end(), one) == taken.end()) {
            taken.push_back(one);
            return one;
        }
    return nullptr;
}

std::string NamesOf(const std::vector<Object*>& objects) {
    std::vector<std::string_view> names;
    for (const Object* object : objects)
        names.push_back(object->name);
    return Listed(names);
}

}  // namespace

class NodeReader::Fields {
public:
    explicit Fields(Object& object) : object(object) {}

    void Describe(Archive& archive) {
        // The archive sees the layer as a name. It is checked and looked up again only if reading
        // has changed it.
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
    // A copy brings the name of its template's root along, so `name` serves only an object that
    // has none. A name in the data still replaces either one in Read.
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
    // Has to be determined before the data adds anything, since from then on a new object would
    // look like a copy too.
    const bool isCopy = !object.components.empty() || !object.children.empty();
    StrictReader reader(node, source, path);
    for (const char* other : {"template", "new", "below", "components", "children"})
        reader.Passes(other);
    reader.Any(fields);
    reader.Finish();
    ReadComponents(Member(node, "components"), object, path);
    // Replacing a child leaves the number as it was, so only objects that gained a child end up in
    // `grown`.
    const std::size_t before = object.children.size();
    ReadChildren(Member(node, "children"), object, path);
    if (isCopy && object.children.size() > before)
        grown.push_back(&object);
}

void NodeReader::ReadComponents(const Json& list, Object& object, const std::string& path) {
    JsonReader reader(list, source, path + ".components");
    const std::size_t count = reader.Items(0);
    std::vector<const Component*> named;
    // `kept` is not a count: it means that the list stays as it is, so the loop must not run.
    for (std::size_t i = 0; count != Archive::kept && i < count; ++i) {
        const auto type = JsonView(list[i])["type"].Text();
        const Classes::Info* info = Classes::Get().Find(typeid(Component), std::string_view(type));
        if (!info)
            JsonReader(list[i], source, path)
                .Fail("there is no component \"" + type + "\"; the nearest name is \"" +
                      std::string(Nearest(type, Classes::Get().Names(typeid(Component)))) + "\"");
        const auto isSame = [&](const Component* other) { return other->info->type == info->type; };
        // `named` holds only what this list has named so far. A component that came with the
        // template may therefore be named once, which changes it instead of adding a second.
        if (std::any_of(named.begin(), named.end(), isSame))
            JsonReader(list[i], source, path).Fail("\"" + type + "\" stands there twice");
        const auto there = std::find_if(object.components.begin(), object.components.end(), isSame);
        Component* component =
            there != object.components.end()
                ? *there
                : object.Attach(std::unique_ptr<Component>(static_cast<Component*>(info->make())), *info);
        named.push_back(component);
        parts.push_back({component, &list[i], path + ": " + type});
    }
}

// Changes the child that the object's template has under the same name, or replaces it if the data names a template.
void NodeReader::ReadChildren(const Json& list, Object& object, const std::string& path) {
    // A copy of the list, because the loop adds to the object's children, and a child added here
    // must not be matched by a later node of the same name.
    std::vector<Object*> known = object.children;
    JsonReader reader(list, source, path + ".children");
    const std::size_t count = reader.Items(0);
    std::vector<Object*> taken;
    int lowest = 0;
    for (std::size_t i = 0; count != Archive::kept && i < count; ++i) {
        const Json& node = list[i];
        const auto name = JsonView(node)["name"].Text();
        const std::string childPath = path + "/" + (name.empty() ? "[" + std::to_string(i) + "]" : name);
        const bool isNew = JsonView(node)["new"].Bool();
        Object* child = TakeNext(known, taken, [&](const Object& other) { return other.name == name; });
        const auto refuse = [&](const std::string& why) { JsonReader(node, source, childPath).Fail(why); };
        if (!child) {
            // Among the children of a template, an unknown name is probably a misspelling, so
            // adding one must be stated by "new" or by naming a template. If there were no
            // children before, there is nothing to confuse it with.
            if (!known.empty() && !isNew && Member(node, "template").is_null())
                refuse("its template has no child of this name, only " + NamesOf(known) +
                       "; to add a child, write \"new\": true");
            child = Begin(node, childPath).release();
            child->Join(&object, nullptr);
        } else if (isNew) {
            refuse("its template already has a child of this name, so it is not new");
        } else if (!Member(node, "template").is_null()) {
            Object* next = Replace(*child, Begin(node, childPath).release());
            // The former child is deleted by now, and TakeNext reads the names in `known`, so its
            // pointer must go from both lists. TakeNext has just added it to `taken`, so it is the
            // last one there.
            std::replace(known.begin(), known.end(), child, next);
            child = taken.back() = next;
        }
        // Children marked "below" go to the front in the order of the data. If the template has A
        // and B, and the data adds C and D with this mark, the order becomes C, D, A, B.
        if (JsonView(node)["below"].Bool())
            child->SetIndex(lowest++);
        Read(node, *child, childPath);
    }
}

// Takes ownership of `next` and deletes `former`. The parent and index are read before `former`
// leaves, and references are passed on while both are in the tree. No entry of `parts` can point
// into `former`, because the caller reads the node only after the replacement.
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
        LinkReader reader(*part.data, source, part.path, *this, top, part.component->owner);
        // ReadComponents has already used the type, so the value read here goes nowhere.
        std::string type;
        reader("type", type)("enabled", part.component->enabled);
        part.component->Describe(reader);
        reader.Finish();
    }
    FindParts(top);
}

// Searches again for the parts that the components of a template need, because the data may have added such parts.
void NodeReader::FindParts(Object* top) {
    // Components that were read with data are done already. The set also keeps a component from
    // being read twice when two grown objects have an ancestor in common.
    std::set<const Component*> done;
    for (const Part& part : parts)
        done.insert(part.component);
    // The ancestors are included because a component searches at any depth below its object, so a
    // child added far down may be the part that one higher up needs.
    for (const Object* at : grown)
        for (; at; at = at->parent)
            for (Component* component : at->components)
                if (done.insert(component).second) {
                    // The empty tree has no values to offer; Describe runs here for its searches.
                    // The path comes from the object, since no place in the data belongs to this
                    // component.
                    LinkReader reader({}, source, at->Path() + ": " + component->info->name, *this, top,
                                      component->owner);
                    component->Describe(reader);
                }
}

}  // namespace engine
