#pragma once

#include <memory>
#include <string>

#include "engine/base/Json.h"

namespace foundation {

enum class JsonPatchError { None, InvalidPatch, OperationFail };

class JsonPatchResult {
public:
    JsonPatchResult(engine::Json result, JsonPatchError error, std::string message);

    const engine::Json& Result() const { return *result; }  // use it only after a success: else it is patched halfway
    JsonPatchError Error() const { return error; }
    const std::string& Message() const { return message; }
    bool IsSuccess() const { return error == JsonPatchError::None; }
    std::string StringResult() const;

private:
    std::shared_ptr<const engine::Json> result;
    JsonPatchError error;
    std::string message;
};

// Applies patches in the manner of RFC 6902 to a copy of a document. They differ from the standard in this:
// names of operations match in any letter case, add, copy and move never overwrite a member, the document itself is
// never replaced, and test compares single values as texts.
class JsonPatcher {
public:
    static JsonPatchResult ApplyTo(const engine::Json& target, const engine::Json& patchData);
    static JsonPatchResult ApplyTo(const std::string& target, const std::string& patchData);  // throws for broken texts
};

}  // namespace foundation
