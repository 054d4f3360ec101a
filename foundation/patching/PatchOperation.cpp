#include "foundation/patching/PatchOperation.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Enums.h"

namespace foundation {
using engine::Json;

namespace {

// The error messages for a place that isn't found, in the order of PatchOperationType.
struct Wording {
    const char *noParent, *noIndex, *noContainer, *noEnd;
};
constexpr Wording wordings[] = {
    {"No object to insert to", "Fail array insert at index ", "Can't insert in ", ""},
    {"No object to remove from", "Fail array remove at index ", "Can't remove from ", "Can't remove from end of array"},
    {"No object to replace in", "Fail array replace at index ", "Can't replace in ", "Can't replace end of array"},
    {"No object to copy to", "Fail array copy to index ", "Can't copy to ", ""},
    {"No object to move to", "Fail array move to index ", "Can't move to ", ""},
};

const Wording& Words(PatchOperationType type) { return wordings[static_cast<int>(type)]; }

}  // namespace

std::string PatchOperationResult::AsString() const {
    return "Patch operation fail - " + engine::NameOf(error) + ": " + message;
}

PatchOperationResult PatchOperation::Execute(Json& document) const {
    return document.is_null() ? Fail("Target is null") : Change(document);
}

PatchOperationResult PatchOperation::Fail(std::string message) const {
    return {static_cast<PatchOperationError>(static_cast<int>(Type()) + 1), std::move(message)};
}

Json* PatchOperation::ParentOf(const JsonPointer& path, Json& document) {
    Json* parent = path.Parent()->Traverse(document);
    return parent && !parent->is_null() ? parent : nullptr;
}

bool PatchOperation::InsertInArray(Json& array, const JsonPointerNode& node, Json value) {
    const auto index = node.IsEndOfArray() ? array.size() : static_cast<std::size_t>(node.AsIndex());
    if (index > array.size())
        return false;
    array.insert(array.begin() + static_cast<std::ptrdiff_t>(index), std::move(value));
    return true;
}

std::optional<Json> PatchOperation::TakeFromArray(Json& array, const JsonPointerNode& node) {
    Json* found = node.FindIn(array);
    if (!found)
        return {};
    Json taken = std::move(*found);
    array.erase(static_cast<std::size_t>(node.AsIndex()));
    return taken;
}

bool PatchOperation::RemoveFromArray(Json& array, const JsonPointerNode& node) {
    return TakeFromArray(array, node).has_value();
}

bool PatchOperation::ReplaceInArray(Json& array, const JsonPointerNode& node, Json value) {
    Json* found = node.FindIn(array);
    if (found)
        *found = std::move(value);
    return found;
}

PatchOperationResult PatchOperation::Insert(Json& document, const JsonPointer& path, Json value) const {
    Json* parent = ParentOf(path, document);
    if (!parent)
        return Fail(Words(Type()).noParent);
    const JsonPointerNode& key = path.LastNode();
    if (parent->is_object()) {
        if (parent->contains(key.node))
            return Fail(key.node + " already exists");
        (*parent)[key.node] = std::move(value);
        return {};
    }
    if (!parent->is_array())
        return Fail(Words(Type()).noContainer + path.ToString());
    if (!key.IsValidIndex())
        return Fail("Invalid index");
    return InsertInArray(*parent, key, std::move(value)) ? PatchOperationResult()
                                                         : Fail(Words(Type()).noIndex + key.node);
}

std::optional<std::string> PatchOperation::WhyNotFound(Json& document, const JsonPointer& path) const {
    Json* parent = ParentOf(path, document);
    if (!parent)
        return Words(Type()).noParent;
    const JsonPointerNode& key = path.LastNode();
    if (key.FindIn(*parent))
        return {};
    if (parent->is_object())
        return "No node " + key.node + " in target";
    if (!parent->is_array())
        return Words(Type()).noContainer + path.ToString();
    if (!key.IsValidIndex())
        return "Invalid index";
    return key.IsEndOfArray() ? Words(Type()).noEnd : Words(Type()).noIndex + key.node;
}

}  // namespace foundation
