#include "engine/objects/CallAction.h"

#include <nlohmann/json.hpp>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/data/JsonArchive.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {

// A reference as a value is the path of an object from the target, or from the nearest one above that has it.
class ActionValue : public JsonReader {
public:
    ActionValue(const Json& value, std::string action, Object& target)
        : JsonReader(value, target.Path(), std::move(action)), target(target) {}

    Referable* Link(Referable*, Referable* (*pick)(Object&)) override {
        std::string path;
        Value(path);
        for (Object* above = &target; above; above = above->Parent())
            if (Object* object = path.empty() ? above : above->Child(path))
                if (Referable* found = pick(*object))
                    return found;
        Fail("there is no fitting object \"" + path + "\"");
    }

private:
    Object& target;
};

// Walks the descriptions, passes over all fields and runs the first action of the wanted name.
class ActionSearch : public Archive {
public:
    ActionSearch(Object& target, std::string_view wanted, const Json& value)
        : target(target), wanted(wanted), value(value) {}

    void Look(Component& component) {
        at = &component;
        component.Describe(*this);
    }
    Referable* ActionOwner(std::string_view name) override {
        known.push_back(name);
        return name == wanted && !found ? at : nullptr;
    }
    void Found(std::string_view, ActionCall& call) override {
        found = true;
        if (call.TakesValue()) {
            ActionValue argument(value, std::string(wanted), target);
            if (value.is_null())
                argument.Fail("needs a value");
            call.Read(argument);
        }
        call.Run();
    }
    void Check() const {
        if (!found)
            Fail("there is no action \"" + std::string(wanted) + "\"; known: " + Listed(known));
    }

    bool Reading() const override { return false; }
    bool Enter(std::string_view) override { return false; }
    void Leave() override {}
    bool Filled(bool) override { return false; }
    std::size_t Items(std::size_t) override { return 0; }
    void Item(std::size_t, std::string&) override {}
    void Value(bool&) override {}
    void Value(std::int64_t&) override {}
    void Value(double&) override {}
    void Value(std::string&) override {}
    void Tree(Json&) override {}
    Referable* Link(Referable* now, Referable* (*)(Object&)) override { return now; }
    void Shared(std::shared_ptr<const void>&, const std::type_info&) override {}
    [[noreturn]] void Fail(const std::string& why) const override { throw Error(target.Path() + ": " + why); }
    void Warn(const std::string&) const override {}

private:
    Object& target;
    const std::string_view wanted;
    const Json& value;
    Component* at = nullptr;
    std::vector<std::string_view> known{"SetActive"};
    bool found = false;
};

}  // namespace

void CallAction(Object& target, std::string_view action, const Json& value) {
    ActionSearch search(target, action, value);
    if (action == "SetActive") {
        detail::MemberCall<Object, bool> call(target, &Object::SetActive);
        search.Found(action, call);
        return;
    }
    const std::vector<Component*> components = target.Components();  // the action may change them
    for (Component* component : components)
        if (component->Exists())
            search.Look(*component);
    search.Check();
}

}  // namespace engine
