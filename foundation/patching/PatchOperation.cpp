#include "foundation/patching/PatchOperation.h"

#include <nlohmann/json.hpp>

#include "engine/base/Enums.h"
#include "engine/data/JsonView.h"

namespace foundation {
using engine::Json;

namespace {

// How each kind of operation says that it found no place, in the order of the kinds.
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

std::optional<JsonPointer> ReadPointer(engine::JsonView text) {
    if (!text.HasValue())
        return {};
    return JsonPointer::Parse(text.Text());
}

// None for null, which equals no text, not even the empty one.
std::optional<std::string> ScalarText(const Json& value) {
    if (value.is_null())
        return {};
    return engine::JsonView(value).Text();
}

// Null for the parent of what stands nowhere.
Json* ParentOf(const JsonPointer& path, Json& document) {
    Json* parent = path.Parent()->Traverse(document);
    return parent && !parent->is_null() ? parent : nullptr;
}

Json TakeOut(Json& parent, const JsonPointerNode& node) {
    Json taken = std::move(*node.FindIn(parent));
    if (parent.is_object())
        parent.erase(node.node);
    else
        parent.erase(static_cast<std::size_t>(node.AsIndex()));
    return taken;
}

}  // namespace

std::optional<PatchOperation> PatchOperation::Read(const Json& element) {
    const engine::JsonView members(element);
    const std::optional<int> type = engine::EnumNames::Of<PatchOperationType>().ValueOf(members["op"].Text());
    const std::optional<JsonPointer> path = ReadPointer(members["path"]), from = ReadPointer(members["from"]);
    if (!type || !path)
        return {};

    PatchOperation operation;
    operation.type = static_cast<PatchOperationType>(*type);
    operation.path = *path;
    switch (operation.type) {
        case PatchOperationType::Remove:
            return operation;
        case PatchOperationType::Copy:
        case PatchOperationType::Move:
            if (!from)
                return {};
            operation.from = *from;
            return operation;
        default:
            if (!members["value"].Exists())
                return {};
            operation.value = std::make_shared<const Json>(members["value"].Tree());
            return operation;
    }
}

std::optional<std::string> PatchOperation::Execute(Json& document) const {
    if (document.is_null())
        return "Target is null";
    switch (type) {
        case PatchOperationType::Add:
            return Insert(document, *value);
        case PatchOperationType::Remove:
        case PatchOperationType::Replace: {
            Json* parent = ParentOf(path, document);
            if (!parent)
                return Words(type).noParent;
            if (const auto why = WhyNotFound(*parent))
                return why;
            if (type == PatchOperationType::Remove)
                TakeOut(*parent, path.LastNode());
            else
                *path.LastNode().FindIn(*parent) = *value;
            return {};
        }
        case PatchOperationType::Copy: {
            const Json* source = from.Traverse(document);
            return source ? Insert(document, *source) : "Element to copy not found";
        }
        case PatchOperationType::Move: {
            Json* parent = ParentOf(from, document);
            if (!parent || !from.LastNode().FindIn(*parent))
                return "Node to move not found";
            return Insert(document, TakeOut(*parent, from.LastNode()));
        }
        case PatchOperationType::Test:
            return Test(document);
    }
    return {};
}

std::optional<std::string> PatchOperation::Insert(Json& document, Json inserted) const {
    Json* parent = ParentOf(path, document);
    if (!parent)
        return Words(type).noParent;

    const JsonPointerNode& key = path.LastNode();
    if (parent->is_object()) {
        if (parent->contains(key.node))
            return key.node + " already exists";
        (*parent)[key.node] = std::move(inserted);
    } else if (parent->is_array()) {
        if (!key.IsValidIndex())
            return "Invalid index";
        const auto index = key.IsEndOfArray() ? parent->size() : static_cast<std::size_t>(key.AsIndex());
        if (index > parent->size())
            return Words(type).noIndex + key.node;
        parent->insert(parent->begin() + static_cast<std::ptrdiff_t>(index), std::move(inserted));
    } else {
        return Words(type).noContainer + path.ToString();
    }
    return {};
}

std::optional<std::string> PatchOperation::WhyNotFound(Json& parent) const {
    const JsonPointerNode& key = path.LastNode();
    if (key.FindIn(parent))
        return {};
    if (parent.is_object())
        return "No node " + key.node + " in target";
    if (!parent.is_array())
        return Words(type).noContainer + path.ToString();
    if (!key.IsValidIndex())
        return "Invalid index";
    return key.IsEndOfArray() ? Words(type).noEnd : Words(type).noIndex + key.node;
}

std::optional<std::string> PatchOperation::Test(Json& document) const {
    const Json* found = path.Traverse(document);
    if (!found)
        return "Element to test not found";
    if (ScalarText(*found) != ScalarText(*value))
        return "Value comparison failed";
    return {};
}

}  // namespace foundation
