#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Referable.h"

namespace engine {

class Archive;
class Object;

// A call that is described in data: {"target": "Menu/Store", "operation": "OpenStore", "value": 2}
struct BoundCall {
    void Describe(Archive& archive);

    Ref<Object> target;
    std::string operation;
    std::shared_ptr<const Json> value;  // if set, it replaces the event's own argument
};

using BoundArgument = std::variant<std::monostate, bool, std::int64_t, double, std::string>;

// If one call fails, its error is logged and the others still run.
void RunBoundCalls(const std::vector<BoundCall>& calls, const BoundArgument& argument);
void DescribeBoundCalls(Archive& archive, std::vector<BoundCall>& calls);

// An event whose handlers can also be set in data.
template <class... Args>
class BoundEvent : public Event<Args...> {
public:
    void Describe(Archive& archive) { DescribeBoundCalls(archive, calls); }

    void Raise(Args... args) const {  // runs `calls` in order, then the handlers that code connected
        if (!calls.empty())
            RunBoundCalls(std::vector(calls), ArgumentOf(args...));
        Event<Args...>::Raise(args...);
    }

    std::vector<BoundCall> calls;

private:
    static BoundArgument ArgumentOf() { return {}; }
    template <class T>
    static BoundArgument ArgumentOf(const T& value) {
        if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, std::string>)
            return value;
        else if constexpr (std::is_integral_v<T>)
            return static_cast<std::int64_t>(value);
        else if constexpr (std::is_floating_point_v<T>)
            return static_cast<double>(value);
        else
            return {};
    }
};

}  // namespace engine
