#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace foundation {

// One part of a pointer: the name of a member or the index of an element, exactly as it was written.
struct JsonPointerNode {
    std::string node;

    bool IsEndOfArray() const { return node == "-"; }
    bool IsValidIndex() const;     // true: it is a number from 0 on, or means the end of the array
    std::int64_t AsIndex() const;  // 0 if it is no number

    engine::Json* FindIn(engine::Json& parent) const;  // null if the parent has no such member or element
};

// The path to a value in a document, such as "/arenas/3/gold". Unlike in RFC 6901, there are no escapes, and the first
// slash may be missing.
class JsonPointer {
public:
    static constexpr char Separator = '/';

    JsonPointer() = default;
    explicit JsonPointer(std::vector<JsonPointerNode> nodes) : nodes(std::move(nodes)) {}
    static JsonPointer Parse(std::string_view text);

    const std::vector<JsonPointerNode>& Nodes() const { return nodes; }
    std::optional<JsonPointer> Parent() const;  // nothing if the pointer is the document itself
    const JsonPointerNode& LastNode() const { return nodes.back(); }
    std::string ToString() const;

    engine::Json* Traverse(engine::Json& document) const;  // null if there is no such value

private:
    std::vector<JsonPointerNode> nodes;
};

}  // namespace foundation
