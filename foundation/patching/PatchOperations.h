/*
 * Declares six operations on one JSON document: add, remove, replace, copy, move and test. Each is
 * built from the members of its JSON description, and IsValid is true only if it holds the paths
 * and value it needs. Change gets the document to work on and is const, so an operation stays as
 * it was when it is applied.
 */
#pragma once

#include <memory>

#include "engine/data/JsonView.h"
#include "foundation/patching/PatchOperation.h"

namespace foundation {

class PatchAddOperation : public PatchOperation {
public:
    explicit PatchAddOperation(engine::JsonView members);
    // Asks only whether a value is held, not what it is, so a held JSON null passes.
    bool IsValid() const override { return path && value; }
    PatchOperationType Type() const override { return PatchOperationType::Add; }

protected:
    PatchOperationResult Change(engine::Json& document) const override;

private:
    std::optional<JsonPointer> path;
    // Const, so Change can read the value but not alter it through this pointer.
    std::shared_ptr<const engine::Json> value;
};

class PatchRemoveOperation : public PatchOperation {
public:
    explicit PatchRemoveOperation(engine::JsonView members);
    // An optional turns into a bool only explicitly, so a lone path needs has_value(), while && in
    // the other classes converts by itself.
    bool IsValid() const override { return path.has_value(); }
    PatchOperationType Type() const override { return PatchOperationType::Remove; }

protected:
    PatchOperationResult Change(engine::Json& document) const override;

private:
    std::optional<JsonPointer> path;
};

class PatchReplaceOperation : public PatchOperation {
public:
    explicit PatchReplaceOperation(engine::JsonView members);
    bool IsValid() const override { return path && value; }
    PatchOperationType Type() const override { return PatchOperationType::Replace; }

protected:
    PatchOperationResult Change(engine::Json& document) const override;

private:
    std::optional<JsonPointer> path;
    std::shared_ptr<const engine::Json> value;
};

class PatchCopyOperation : public PatchOperation {
public:
    explicit PatchCopyOperation(engine::JsonView members);
    bool IsValid() const override { return fromPath && toPath; }
    PatchOperationType Type() const override { return PatchOperationType::Copy; }

    // The optional keeps "no result" apart from a JSON null that was found.
    static std::optional<engine::Json> GetCopyAtPath(engine::Json& document, const JsonPointer& pointer);

protected:
    PatchOperationResult Change(engine::Json& document) const override;

private:
    // Both are needed: with a source but no target, IsValid is false.
    std::optional<JsonPointer> fromPath, toPath;
};

// Moves a value to another place. If it can't be inserted there, it has already been removed from the old place.
class PatchMoveOperation : public PatchOperation {
public:
    explicit PatchMoveOperation(engine::JsonView members);
    bool IsValid() const override { return fromPath && toPath; }
    PatchOperationType Type() const override { return PatchOperationType::Move; }

    // Static, so it works from its arguments alone and needs no valid operation.
    static std::optional<engine::Json> TakeAtPath(engine::Json& document, const JsonPointer& pointer);

protected:
    PatchOperationResult Change(engine::Json& document) const override;

private:
    std::optional<JsonPointer> fromPath, toPath;
};

// Checks that a value is the expected one. Single values are compared as texts, so 1 and "1" are equal. Lists and
// objects count as empty texts.
class PatchTestOperation : public PatchOperation {
public:
    explicit PatchTestOperation(engine::JsonView members);
    bool IsValid() const override { return path && value; }
    PatchOperationType Type() const override { return PatchOperationType::Test; }

protected:
    PatchOperationResult Change(engine::Json& document) const override;

private:
    std::optional<JsonPointer> path;
    std::shared_ptr<const engine::Json> value;
};

}  // namespace foundation
