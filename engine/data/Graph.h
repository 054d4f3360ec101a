#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// An old format for objects (MS-NRBF), as far as one kind of file needs it: a root object with a list of elements that
// hold texts. Everything else in such a file is refused.
struct GraphShape {
    std::string library;              // the program that the classes belong to
    std::string root, member;         // class and only field of the root
    std::string element;              // class of the elements
    std::vector<std::string> fields;  // their texts
};
using GraphRow = std::vector<std::optional<std::string>>;  // one text for each field

std::string WriteGraph(const GraphShape& shape, const std::vector<GraphRow>& rows);
std::vector<GraphRow> ReadGraph(const GraphShape& shape, std::string_view bytes);  // throws where it is broken

}  // namespace engine
