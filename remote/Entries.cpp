/*
 * Takes a named part of an answer as raw Json first, so that its shape can be looked at before
 * typed values are filled.
 */
#include "remote/Entries.h"

#include <nlohmann/json.hpp>
#include <string>

#include "engine/base/Error.h"
#include "engine/data/AnswerReader.h"
#include "engine/data/Log.h"

namespace remote {

void ForEachEntry(engine::Archive& archive, std::string_view name,
                  const std::function<void(engine::Archive& entry)>& read) {
    engine::Json told;
    archive(name, told);
    for (const auto& [key, entry] : engine::JsonView(told).Items())
        try {
            // Each entry has its own reader inside the try, so an engine::Error ends only this
            // entry and the loop goes on.
            engine::AnswerReader reader(entry, name);
            read(reader);
        } catch (const engine::Error& error) {
            engine::Log(engine::LogLevel::Warning, std::string(error.what()) + "; the entry is left out.");
        }
}

bool IsTable(engine::Archive& archive, std::string_view name) {
    engine::Json told;
    archive(name, told);
    return told.is_object();
}

}  // namespace remote
