#include "foundation/patching/JsonPatcher.h"

#include <nlohmann/json.hpp>
#include <optional>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/data/JsonText.h"
#include "foundation/patching/PatchOperation.h"

namespace foundation {
using engine::Json;

namespace {

// None when a single one is not complete: half a patch could leave a document that fits nobody.
std::optional<std::vector<PatchOperation>> ReadPatch(const Json& data) {
    if (!data.is_array())
        return {};
    std::vector<PatchOperation> operations;
    for (const Json& element : data) {
        const std::optional<PatchOperation> operation = PatchOperation::Read(element);
        if (!operation)
            return {};
        operations.push_back(*operation);
    }
    return operations;
}

}  // namespace

JsonPatchResult::JsonPatchResult(Json result, JsonPatchError error, std::string message)
    : result(std::make_shared<const Json>(std::move(result))), error(error), message(std::move(message)) {}

std::string JsonPatchResult::StringResult() const { return engine::WriteJson(*result); }

JsonPatchResult JsonPatcher::ApplyTo(const Json& target, const Json& patchData) {
    Json document = target;
    const auto operations = ReadPatch(patchData);
    if (!operations)
        return {std::move(document), JsonPatchError::InvalidPatch, {}};
    for (const PatchOperation& operation : *operations)
        if (const auto why = operation.Execute(document)) {
            return {std::move(document), JsonPatchError::OperationFail,
                    "Patch operation fail - " + engine::NameOf(operation.Type()) + "Fail: " + *why};
        }
    return {std::move(document), JsonPatchError::None, {}};
}

JsonPatchResult JsonPatcher::ApplyTo(const std::string& target, const std::string& patchData) {
    return ApplyTo(engine::ParseJson(target, "patched document"), engine::ParseJson(patchData, "patch"));
}

}  // namespace foundation
