#include "foundation/patching/JsonPatch.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "foundation/patching/PatchOperationFactory.h"

namespace foundation {

JsonPatch::JsonPatch(const engine::Json& data) {
    if (!data.is_array())
        return;
    for (const engine::Json& element : data) {
        std::unique_ptr<PatchOperation> operation = PatchOperationFactory::GetOperation(element);
        if (!operation)
            return;
        operations.push_back(std::move(operation));
    }
    isValid = true;
}

}  // namespace foundation
