/*
 * Turns the references of a component into pointers. Link takes a written reference, gets an
 * object from Find or from a template, and lets `pick` choose what fits the field. Search serves
 * the parts that a component looks up by name below its own object; it leaves the choice among
 * several candidates to PartSearch and refuses to guess between equally near ones.
 */
#include "engine/objects/LinkReader.h"

#include <functional>
#include <limits>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/objects/NodeReader.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"

namespace engine {

namespace {

// Finds the matching part that is nearest below an object. Parts that are switched off come last.
class PartSearch {
public:
    using Fits = std::function<Referable*(Object&)>;

    PartSearch(const Object& above, const Fits& fits) { Look(above, fits, 0); }

    Referable* part = nullptr;
    Object *place = nullptr, *equallyNear = nullptr;

private:
    void Look(const Object& above, const Fits& fits, int distance) {
        // A switched-off object adds 1000 for itself and for everything below it. So an active
        // part five levels down, at distance 5, wins over a switched-off child at 1001.
        constexpr int hidden = 1000;
        for (Object* child : above.Children()) {
            const int further = distance + 1 + (child->IsActiveSelf() ? 0 : hidden);
            // Objects as far away as the best find are still tested, because a second match there
            // makes the name ambiguous.
            Referable* found = further <= nearest ? fits(*child) : nullptr;
            if (found && further == nearest) {
                equallyNear = child;
            } else if (found) {
                part = found;
                place = child;
                // A tie at a greater distance no longer matters once something nearer is found.
                equallyNear = nullptr;
                nearest = further;
            }
            // Anything below is at least one step further, so it could neither win nor tie. This
            // also means that nothing below a match is searched.
            if (further < nearest)
                Look(*child, fits, further);
        }
    }

    int nearest = std::numeric_limits<int>::max();
};

}  // namespace

LinkReader::LinkReader(JsonView tree, std::string_view source, std::string path, NodeReader& nodes, Object* top,
                       Object* owner)
    : StrictReader(tree, source, std::move(path)), nodes(nodes), top(top), owner(owner) {}

Referable* LinkReader::Link(Referable* now, Referable* (*pick)(Object&)) {
    if (!Filled(true))
        return now;
    std::string path;
    Value(path);
    Object* object = nullptr;
    if (path.starts_with('@')) {
        // The result is a plain pointer into the template, so `named` holds a share of it to keep
        // its objects alive.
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
    Fail("\"" + path + "\" has no component that fits here; it has: " + Listed(there));
}

Referable* LinkReader::Search(std::string_view name, Referable* (*pick)(Object&), bool isNeeded) {
    const auto nearest = [&](const Object& above, const PartSearch::Fits& fits) {
        const PartSearch search(above, fits);
        if (search.equallyNear)
            Fail("\"" + std::string(name) + "\" may mean " + search.place->Path() + " or " +
                 search.equallyNear->Path() + "; name one by its path");
        return search.part;
    };
    const auto named = [](const Object& child, std::string_view step) { return SameLetters(child.name, step); };
    Object* above = owner;
    const std::vector<std::string_view> steps = Split(name, '/');
    // The steps before the last lead from object to object, and each may skip levels. For
    // "Panel/Title", `above` moves from the owner to the nearest "Panel"; if there is none, it
    // becomes null and the loop ends. The cast is valid because this `fits` returns nothing but
    // objects.
    for (std::size_t i = 0; above && i + 1 < steps.size(); ++i)
        above = static_cast<Object*>(
            nearest(*above, [&](Object& child) { return named(child, steps[i]) ? &child : nullptr; }));
    // A child of the right name counts only if it fits itself or has something fitting below it.
    // Otherwise the search goes on to other children of that name.
    Referable* part = !above ? nullptr : nearest(*above, [&](Object& child) -> Referable* {
        if (!named(child, steps.back()))
            return nullptr;
        Referable* itself = pick(child);
        return itself ? itself : nearest(child, pick);
    });
    if (!part && isNeeded)
        Fail("needs a child \"" + std::string(name) + "\" with a component that fits, or with a child that has one");
    return part;
}

std::shared_ptr<const Template> LinkReader::LoadTemplate() {
    std::string name;
    Value(name);
    return LoadTemplate(name);
}

std::shared_ptr<const Template> LinkReader::LoadTemplate(std::string_view name) const {
    AssetSource* assets = Singles::Now().Find<AssetSource>();
    if (!assets)
        Fail("names a template, but this run can't load assets");
    try {
        // The type asked for and the type of the cast must stay the same, since a static cast
        // checks nothing.
        return std::static_pointer_cast<const Template>(
            assets->Load("templates/" + std::string(name), typeid(Template)));
    } catch (const Error& error) {
        Fail(error.what());
    }
}

// Goes down exactly one level per step, unlike Search. Among siblings of the same name, the first
// one wins, and an empty path gives `top` itself.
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
        // Takes the slash away too: "Door/Handle" loses 5 characters and leaves "Handle". The last
        // step has no slash, so the length is capped.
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
