#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace foundation {

// One step of a pointer: the name of a member or the place of an element, exactly as written.
struct JsonPointerNode {
    std::string node;

    bool IsEndOfArray() const { return node == "-"; }
    bool IsValidIndex() const;     // a number from 0 on, or the end of the array
    std::int64_t AsIndex() const;  // 0 for what is no number

    engine::Json* FindIn(engine::Json& parent) const;  // none when the parent has no such member or element
};

// The way to a value in a document: "/arenas/3/gold". Unlike RFC 6901 it knows no escapes, and the first slash may
// be left out.
class JsonPointer {
public:
    static constexpr char Separator = '/';

    JsonPointer() = default;
    explicit JsonPointer(std::vector<JsonPointerNode> nodes) : nodes(std::move(nodes)) {}
    static JsonPointer Parse(std::string_view text);

    const std::vector<JsonPointerNode>& Nodes() const { return nodes; }
    std::optional<JsonPointer> Parent() const;  // none for the document itself
    const JsonPointerNode& LastNode() const { return nodes.back(); }
    std::string ToString() const;

    engine::Json* Traverse(engine::Json& document) const;  // none when there is no such value

private:
    std::vector<JsonPointerNode> nodes;
};

}  // namespace foundation
