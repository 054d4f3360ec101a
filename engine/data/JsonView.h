#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

// Walks a tree and never fails: what is not there is a view of nothing, and values are converted as far as they go.
class JsonView {
public:
    JsonView() = default;
    JsonView(const Json& tree) : tree(&tree) {}  // the tree must outlive the view

    JsonView operator[](std::string_view member) const;
    JsonView operator[](std::size_t index) const;
    JsonView operator[](const char* member) const { return (*this)[std::string_view(member)]; }
    JsonView operator[](int index) const { return (*this)[static_cast<std::size_t>(index)]; }

    bool Exists() const { return tree; }  // true for null, too
    bool HasValue() const;                // neither absent nor null
    bool IsObject() const;
    bool IsArray() const;

    // Only absent and null give `otherwise`; a text gives the number it spells, else 0.
    int Int(int otherwise = 0) const;
    std::int64_t Long(std::int64_t otherwise = 0) const;
    double Double(double otherwise = 0) const;
    bool Bool(bool otherwise = false) const;
    std::string Text(std::string otherwise = {}) const;

    std::vector<std::pair<std::string_view, JsonView>> Items() const;  // of an object or an array, in order
    const Json& Tree() const;                                          // null for nothing

private:
    const Json* tree = nullptr;
};

}  // namespace engine
