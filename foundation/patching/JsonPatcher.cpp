#include "foundation/patching/JsonPatcher.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"
#include "foundation/patching/JsonPatch.h"

namespace foundation {
using engine::Json;

JsonPatchResult::JsonPatchResult(Json result, JsonPatchError error, std::string message)
    : result(std::make_shared<const Json>(std::move(result))), error(error), message(std::move(message)) {}

std::string JsonPatchResult::StringResult() const { return engine::WriteJson(*result); }

JsonPatchResult JsonPatcher::ApplyTo(const Json& target, const Json& patchData) {
    Json document = target;
    const JsonPatch patch(patchData);
    if (!patch.IsValid())
        return {std::move(document), JsonPatchError::InvalidPatch, {}};
    for (const auto& operation : patch.Operations())
        if (const PatchOperationResult result = operation->Execute(document); !result.IsSuccess())
            return {std::move(document), JsonPatchError::OperationFail, result.AsString()};
    return {std::move(document), JsonPatchError::None, {}};
}

JsonPatchResult JsonPatcher::ApplyTo(const std::string& target, const std::string& patchData) {
    return ApplyTo(engine::ParseJson(target, "patched document"), engine::ParseJson(patchData, "patch"));
}

}  // namespace foundation
