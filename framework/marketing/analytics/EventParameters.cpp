/*
 * Stores an event's values by name and turns them into JSON, nested ones included. Add and Set
 * both look a name up first, but Add keeps the value it finds while Set replaces it.
 */
#include "framework/marketing/analytics/EventParameters.h"

#include <nlohmann/json.hpp>

namespace framework {

using engine::Json;

// A value cannot directly contain the type that is itself made of values, so it holds a pointer.
// Copies share the nested parameters, which is why they are const.
EventValue::EventValue(EventParameters nested) : value(std::make_shared<const EventParameters>(std::move(nested))) {}

Json EventValue::ToJson() const {
    return std::visit(
        [](const auto& plain) -> Json {
            // True only for the pointer to nested parameters. Every other type converts to JSON by
            // itself.
            if constexpr (requires { plain->ToJson(); })
                return plain->ToJson();
            else
                return plain;
        },
        value);
}

bool EventParameters::Add(const std::string& name, EventValue value) {
    if (Find(name))
        return false;
    members.emplace_back(name, std::move(value));
    return true;
}

void EventParameters::Set(const std::string& name, EventValue value) {
    // Find returns a pointer to const, but Set is not const and may change its own members.
    if (const EventValue* known = Find(name))
        *const_cast<EventValue*>(known) = std::move(value);
    else
        members.emplace_back(name, std::move(value));
}

const EventValue* EventParameters::Find(const std::string& name) const {
    for (const auto& [known, value] : members)
        if (known == name)
            return &value;
    return nullptr;
}

Json EventParameters::ToJson() const {
    Json object = Json::object();
    // Should the list constructor have been given a name twice, the later value ends up in the
    // JSON, whereas Find returns the first.
    for (const auto& [name, value] : members)
        object[name] = value.ToJson();
    return object;
}

}  // namespace framework
