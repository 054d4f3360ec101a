#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Reads and writes MS-NRBF, an old format for objects, in which the game still saves one file. Only files of this kind
// are supported: a root object with a list of elements, whose fields are texts.
struct GraphShape {
    std::string library;       // the program to which the classes belong
    std::string root, member;  // the root's class and its only field
    std::string element;
    std::vector<std::string> fields;
};
using GraphRow = std::vector<std::optional<std::string>>;

std::string WriteGraph(const GraphShape& shape, const std::vector<GraphRow>& rows);
std::vector<GraphRow> ReadGraph(const GraphShape& shape, std::string_view bytes);

}  // namespace engine
