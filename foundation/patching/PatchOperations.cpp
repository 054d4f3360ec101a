#include "foundation/patching/PatchOperations.h"

#include <nlohmann/json.hpp>
#include <utility>

namespace foundation {
using engine::Json;

namespace {

std::optional<JsonPointer> ReadPointer(engine::JsonView text) {
    if (!text.HasValue())
        return {};
    return JsonPointer::Parse(text.Text());
}

std::shared_ptr<const Json> ReadValue(engine::JsonView value) {
    return value.Exists() ? std::make_shared<const Json>(value.Tree()) : nullptr;
}

// Returns nothing for null, because null doesn't equal any text, not even an empty one.
std::optional<std::string> ScalarText(const Json& value) {
    if (value.is_null())
        return {};
    return engine::JsonView(value).Text();
}

}  // namespace

PatchAddOperation::PatchAddOperation(engine::JsonView members)
    : path(ReadPointer(members["path"])), value(ReadValue(members["value"])) {}

PatchOperationResult PatchAddOperation::Change(Json& document) const { return Insert(document, *path, *value); }

PatchRemoveOperation::PatchRemoveOperation(engine::JsonView members) : path(ReadPointer(members["path"])) {}

PatchOperationResult PatchRemoveOperation::Change(Json& document) const {
    if (auto why = WhyNotFound(document, *path))
        return Fail(*std::move(why));
    PatchMoveOperation::TakeAtPath(document, *path);
    return {};
}

PatchReplaceOperation::PatchReplaceOperation(engine::JsonView members)
    : path(ReadPointer(members["path"])), value(ReadValue(members["value"])) {}

PatchOperationResult PatchReplaceOperation::Change(Json& document) const {
    if (auto why = WhyNotFound(document, *path))
        return Fail(*std::move(why));
    *path->LastNode().FindIn(*ParentOf(*path, document)) = *value;
    return {};
}

PatchCopyOperation::PatchCopyOperation(engine::JsonView members)
    : fromPath(ReadPointer(members["from"])), toPath(ReadPointer(members["path"])) {}

std::optional<Json> PatchCopyOperation::GetCopyAtPath(Json& document, const JsonPointer& pointer) {
    const Json* source = pointer.Traverse(document);
    return source ? std::optional(*source) : std::nullopt;
}

PatchOperationResult PatchCopyOperation::Change(Json& document) const {
    auto copy = GetCopyAtPath(document, *fromPath);
    return copy ? Insert(document, *toPath, *std::move(copy)) : Fail("Element to copy not found");
}

PatchMoveOperation::PatchMoveOperation(engine::JsonView members)
    : fromPath(ReadPointer(members["from"])), toPath(ReadPointer(members["path"])) {}

std::optional<Json> PatchMoveOperation::TakeAtPath(Json& document, const JsonPointer& pointer) {
    if (pointer.Nodes().empty())
        return document;
    Json* parent = ParentOf(pointer, document);
    if (parent && parent->is_array())
        return TakeFromArray(*parent, pointer.LastNode());
    Json* found = parent ? pointer.LastNode().FindIn(*parent) : nullptr;
    if (!found)
        return {};
    Json taken = std::move(*found);
    parent->erase(pointer.LastNode().node);
    return taken;
}

PatchOperationResult PatchMoveOperation::Change(Json& document) const {
    auto taken = TakeAtPath(document, *fromPath);
    return taken ? Insert(document, *toPath, *std::move(taken)) : Fail("Node to move not found");
}

PatchTestOperation::PatchTestOperation(engine::JsonView members)
    : path(ReadPointer(members["path"])), value(ReadValue(members["value"])) {}

PatchOperationResult PatchTestOperation::Change(Json& document) const {
    const Json* found = path->Traverse(document);
    if (!found)
        return Fail("Element to test not found");
    return ScalarText(*found) == ScalarText(*value) ? PatchOperationResult() : Fail("Value comparison failed");
}

}  // namespace foundation
