#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace foundation {

struct JsonPointerNode {
    std::string node;

    bool IsEndOfArray() const { return node == "-"; }
    bool IsValidIndex() const;
    std::int64_t AsIndex() const;

    engine::Json* FindIn(engine::Json& parent) const;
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
    std::optional<JsonPointer> Parent() const;
    const JsonPointerNode& LastNode() const { return nodes.back(); }
    std::string ToString() const;

    engine::Json* Traverse(engine::Json& document) const;

private:
    std::vector<JsonPointerNode> nodes;
};

}  // namespace foundation
