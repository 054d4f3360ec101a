#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "foundation/patching/JsonPointer.h"

namespace foundation {

enum class PatchOperationType { Add, Remove, Replace, Copy, Move, Test };
enum class PatchOperationError { None, AddFail, RemoveFail, ReplaceFail, CopyFail, MoveFail, TestFail };

// The result of one operation of a patch.
struct PatchOperationResult {
    PatchOperationError error = PatchOperationError::None;
    std::string message;

    bool IsSuccess() const { return error == PatchOperationError::None; }
    std::string AsString() const;  // describes a failure
};

// One operation of a patch. Each kind has its own class in PatchOperations.h.
class PatchOperation {
public:
    virtual ~PatchOperation() = default;

    virtual bool IsValid() const = 0;  // true: the patch contains everything that the operation needs
    virtual PatchOperationType Type() const = 0;
    PatchOperationResult Execute(engine::Json& document) const;

    // These return false or nothing if the array has no such place.
    static bool InsertInArray(engine::Json& array, const JsonPointerNode& node, engine::Json value);
    static std::optional<engine::Json> TakeFromArray(engine::Json& array, const JsonPointerNode& node);
    static bool RemoveFromArray(engine::Json& array, const JsonPointerNode& node);
    static bool ReplaceInArray(engine::Json& array, const JsonPointerNode& node, engine::Json value);

protected:
    virtual PatchOperationResult Change(engine::Json& document) const = 0;  // the document is never null

    PatchOperationResult Insert(engine::Json& document, const JsonPointer& path, engine::Json value) const;
    // Returns the reason why there is no value to remove or replace, or nothing if there is one.
    std::optional<std::string> WhyNotFound(engine::Json& document, const JsonPointer& path) const;
    PatchOperationResult Fail(std::string message) const;
    static engine::Json* ParentOf(const JsonPointer& path, engine::Json& document);  // null if the parent doesn't exist
};

}  // namespace foundation
