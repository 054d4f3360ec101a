#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

// Reads a JSON tree without ever failing. If a member is missing, the result is a view of nothing, and values are
// converted as far as possible.
class JsonView {
public:
    JsonView() = default;
    JsonView(const Json& tree) : tree(&tree) {}  // the tree must exist as long as the view

    JsonView operator[](std::string_view member) const;
    JsonView operator[](std::size_t index) const;
    JsonView operator[](const char* member) const { return (*this)[std::string_view(member)]; }
    JsonView operator[](int index) const { return (*this)[static_cast<std::size_t>(index)]; }

    bool Exists() const { return tree; }  // also true for null
    bool HasValue() const;
    bool IsObject() const;
    bool IsArray() const;

    // These return `otherwise` only if the value is missing or null. Read as a number, the text "12" gives 12, and a
    // text that is no number gives 0.
    int Int(int otherwise = 0) const;
    std::int64_t Long(std::int64_t otherwise = 0) const;
    double Double(double otherwise = 0) const;
    bool Bool(bool otherwise = false) const;
    std::string Text(std::string otherwise = {}) const;

    // The members of an object, or the items of an array with empty names.
    std::vector<std::pair<std::string_view, JsonView>> Items() const;
    const Json& Tree() const;

private:
    const Json* tree = nullptr;
};

}  // namespace engine
