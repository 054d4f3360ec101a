#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "foundation/patching/JsonPointer.h"

namespace foundation {

enum class PatchOperationType { Add, Remove, Replace, Copy, Move, Test };
enum class PatchOperationError { None, AddFail, RemoveFail, ReplaceFail, CopyFail, MoveFail, TestFail };

struct PatchOperationResult {
    PatchOperationError error = PatchOperationError::None;
    std::string message;

    bool IsSuccess() const { return error == PatchOperationError::None; }
    std::string AsString() const;
};

class PatchOperation {
public:
    virtual ~PatchOperation() = default;

    virtual bool IsValid() const = 0;
    virtual PatchOperationType Type() const = 0;
    PatchOperationResult Execute(engine::Json& document) const;

    static bool InsertInArray(engine::Json& array, const JsonPointerNode& node, engine::Json value);
    static std::optional<engine::Json> TakeFromArray(engine::Json& array, const JsonPointerNode& node);
    static bool RemoveFromArray(engine::Json& array, const JsonPointerNode& node);
    static bool ReplaceInArray(engine::Json& array, const JsonPointerNode& node, engine::Json value);

protected:
    virtual PatchOperationResult Change(engine::Json& document) const = 0;

    PatchOperationResult Insert(engine::Json& document, const JsonPointer& path, engine::Json value) const;
    std::optional<std::string> WhyNotFound(engine::Json& document, const JsonPointer& path) const;
    PatchOperationResult Fail(std::string message) const;
    static engine::Json* ParentOf(const JsonPointer& path, engine::Json& document);
};

}  // namespace foundation
