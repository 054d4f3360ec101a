#include "foundation/patching/JsonPointer.h"

#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "foundation/BigInteger.h"

namespace foundation {
using engine::Json;

namespace {

std::optional<std::int64_t> Number(const std::string& text) {
    const std::optional<BigInteger> number = BigInteger::Parse(text);
    if (!number || *number != number->ToLong())
        return {};
    return number->ToLong();
}

}  // namespace

bool JsonPointerNode::IsValidIndex() const { return IsEndOfArray() || Number(node).value_or(-1) >= 0; }

std::int64_t JsonPointerNode::AsIndex() const { return Number(node).value_or(0); }

Json* JsonPointerNode::FindIn(Json& parent) const {
    if (parent.is_object()) {
        const auto member = parent.find(node);
        return member != parent.end() ? &*member : nullptr;
    }
    if (!parent.is_array() || IsEndOfArray() || !IsValidIndex())
        return nullptr;
    const auto index = static_cast<std::size_t>(AsIndex());
    return index < parent.size() ? &parent[index] : nullptr;
}

JsonPointer JsonPointer::Parse(std::string_view text) {
    std::vector<JsonPointerNode> nodes;
    for (const std::string_view node : engine::Split(text, Separator))
        nodes.push_back({std::string(node)});
    return JsonPointer(std::move(nodes));
}

std::optional<JsonPointer> JsonPointer::Parent() const {
    if (nodes.empty())
        return {};
    return JsonPointer({nodes.begin(), nodes.end() - 1});
}

std::string JsonPointer::ToString() const {
    std::string text;
    for (const JsonPointerNode& node : nodes) {
        if (&node != nodes.data())
            text += Separator;
        text += node.node;
    }
    return text;
}

Json* JsonPointer::Traverse(Json& document) const {
    if (document.is_null())
        return nullptr;
    Json* here = &document;
    for (const JsonPointerNode& node : nodes)
        // If the pointer begins with a slash, its first part is empty and is skipped.
        if (here && !(&node == nodes.data() && node.node.empty()))
            here = node.FindIn(*here);
    return here;
}

}  // namespace foundation
