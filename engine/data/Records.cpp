/*
 * Reads the elements of a list one by one, each with its own reader. An element that throws costs
 * only a warning, and the loop goes on.
 */
#include "engine/data/Records.h"

#include <exception>

#include "engine/data/Log.h"

namespace engine {

void ForEachItem(JsonView list, std::string_view source, const std::function<void(JsonReader& item)>& read) {
    // A missing or null list is simply empty and gives no warning.
    if (list.HasValue() && !list.IsArray())
        Log(LogLevel::Warning, std::string(source) + ": expected a list. This entry was ignored.");
    if (!list.IsArray())
        return;
    int index = 0;
    for (const auto& [name, item] : list.Items())
        try {
            JsonReader reader(item, source, "[" + std::to_string(index++) + "]");
            read(reader);
        } catch (const std::exception& error) {
            Log(LogLevel::Warning, std::string(error.what()) + "; the element is left out.");
        }
}

}  // namespace engine
