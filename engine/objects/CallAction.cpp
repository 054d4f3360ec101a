#include "engine/objects/CallAction.h"

#include <nlohmann/json.hpp>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Visitor.h"
#include "engine/data/JsonArchive.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {

// Reads the value that data gives to an action, such as SetActive. If the action takes an object, the value is its path
// below the target, or below an object above the target.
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

class ActionSearch : public Visitor {
public:
    ActionSearch(Object& target, std::string_view wanted, const Json& value, bool onlyCheck)
        : target(target), wanted(wanted), value(value), onlyCheck(onlyCheck) {}

    void Run() {
        if (wanted == "SetActive") {
            detail::MemberCall<Object, bool> call(target, &Object::SetActive);
            return Found(wanted, call);
        }
        // A copy, because the action may change the list.
        const std::vector<Component*> components = target.Components();
        for (Component* component : components)
            if (component->Exists())
                Look(*component);
        if (!found)
            Fail("there is no action \"" + std::string(wanted) + "\"; known: " + Listed(known));
    }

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
        if (call.TakesValue() && !(onlyCheck && value.is_null())) {
            ActionValue argument(value, std::string(wanted), target);
            if (value.is_null())
                argument.Fail("needs a value");
            call.Read(argument);
        }
        if (!onlyCheck)
            call.Run();
    }

    [[noreturn]] void Fail(const std::string& why) const override { throw Error(target.Path() + ": " + why); }

private:
    Object& target;
    const std::string_view wanted;
    const Json& value;
    const bool onlyCheck;
    Component* at = nullptr;
    std::vector<std::string_view> known{"SetActive"};
    bool found = false;
};

// Finds faulty calls of actions in components. A call is three fields side by side: `target`, `operation` or `action`,
// and `value`.
class BoundActions : public Visitor {
public:
    void Look(Component& component) {
        user = &component;
        component.Describe(*this);
    }

    std::vector<std::string> broken;

    using Visitor::Value;
    bool Enter(std::string_view name) override {
        member = name;
        return true;
    }
    void Item(std::size_t, std::string&) override { member = {}; }
    void Value(std::string& value) override {
        if (member == "operation" || member == "action")
            action = value;
    }
    void Tree(Json& value) override {
        if (member == "value")
            Check(value);
    }
    Referable* Link(Referable* now, Referable* (*)(Object&)) override {
        if (member == "target")
            target = dynamic_cast<Object*>(now);
        return now;
    }

private:
    void Check(const Json& value) {
        const std::string name = std::exchange(action, {});
        Object* object = std::exchange(target, nullptr);
        if (!object || name.empty())
            return;
        try {
            CheckAction(*object, name, value);
        } catch (const Error& error) {
            broken.push_back(user->Owner()->Path() + ": " + std::string(user->ClassName()) + ": " + error.what());
        }
    }

    Component* user = nullptr;
    std::string_view member;
    std::string action;
    Object* target = nullptr;
};

}  // namespace

void CallAction(Object& target, std::string_view action, const Json& value) {
    ActionSearch(target, action, value, false).Run();
}

void CheckAction(Object& target, std::string_view action, const Json& value) {
    ActionSearch(target, action, value, true).Run();
}

std::vector<std::string> BrokenActions(const Object& top) {
    BoundActions bound;
    for (Component* component : top.GetBelow<Component>())
        bound.Look(*component);
    return std::move(bound.broken);
}

}  // namespace engine
