/*
 * Stores calls described in data and carries them out when an event is raised. The event's
 * argument is turned into JSON once, and each call without a value of its own receives it.
 */
#include "engine/widgets/BoundEvent.h"

#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/data/Log.h"
#include "engine/objects/CallAction.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"

namespace engine {

void BoundCall::Describe(Archive& archive) {
    archive("target", target)("operation", operation);
    // A missing value is described as null, so a value of null counts as none and the event's
    // argument is used.
    Json given = value ? *value : Json();
    archive("value", given);
    value = given.is_null() ? nullptr : std::make_shared<const Json>(std::move(given));
}

void DescribeBoundCalls(Archive& archive, std::vector<BoundCall>& calls) { archive.Any(calls); }

void RunBoundCalls(const std::vector<BoundCall>& calls, const BoundArgument& argument) {
    Json own;
    std::visit(
        [&](const auto& value) {
            if constexpr (!std::is_same_v<std::decay_t<decltype(value)>, std::monostate>)
                own = value;
        },
        argument);
    for (const BoundCall& call : calls) {
        const Ref<Object> target = call.target;
        if (!target)
            continue;
        try {
            CallAction(*target, call.operation, call.value ? *call.value : own);
        } catch (...) {
            // The call may have destroyed its target, so the reference is tested again.
            ReportException("Calling " + call.operation + " of " + (target ? target->name : "a destroyed object"));
        }
    }
}

}  // namespace engine
