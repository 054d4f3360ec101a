#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "foundation/patching/JsonPointer.h"

namespace foundation {

enum class PatchOperationType { Add, Remove, Replace, Copy, Move, Test };
enum class PatchOperationError { None, AddFail, RemoveFail, ReplaceFail, CopyFail, MoveFail, TestFail };

// How one step of a patch ended.
struct PatchOperationResult {
    PatchOperationError error = PatchOperationError::None;
    std::string message;

    bool IsSuccess() const { return error == PatchOperationError::None; }
    std::string AsString() const;  // of a failure
};

// One step of a patch. Each kind is a class of its own in PatchOperations.h.
class PatchOperation {
public:
    virtual ~PatchOperation() = default;

    virtual bool IsValid() const = 0;  // the patch says all that it needs
    virtual PatchOperationType Type() const = 0;
    PatchOperationResult Execute(engine::Json& document) const;

    // False, or none: the array has no such place.
    static bool InsertInArray(engine::Json& array, const JsonPointerNode& node, engine::Json value);
    static std::optional<engine::Json> TakeFromArray(engine::Json& array, const JsonPointerNode& node);
    static bool RemoveFromArray(engine::Json& array, const JsonPointerNode& node);
    static bool ReplaceInArray(engine::Json& array, const JsonPointerNode& node, engine::Json value);

protected:
    virtual PatchOperationResult Change(engine::Json& document) const = 0;  // which is not null

    PatchOperationResult Insert(engine::Json& document, const JsonPointer& path, engine::Json value) const;
    // Why nothing stands there that could be removed or replaced; none: something does.
    std::optional<std::string> WhyNotFound(engine::Json& document, const JsonPointer& path) const;
    PatchOperationResult Fail(std::string message) const;
    static engine::Json* ParentOf(const JsonPointer& path, engine::Json& document);  // none for what stands nowhere
};

}  // namespace foundation
