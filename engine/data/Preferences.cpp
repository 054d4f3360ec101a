/*
 * Holds the settings as one JSON object in memory, read from the file once at the start. Set and
 * Delete change only this object and mark it as changed; Flush writes the whole object, and does
 * nothing without a change. The destructor flushes, too.
 */
#include "engine/data/Preferences.h"

#include <nlohmann/json.hpp>
#include <type_traits>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Numbers.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Log.h"

namespace engine {

Preferences& Preferences::Get() { return Singles::Now().Of<Preferences>(); }

Preferences::Preferences() : Preferences(Files::Get().Path(Root::Data, "preferences.json")) {}

Preferences::Preferences(std::filesystem::path file)
    : file(std::move(file)), values(std::make_unique<Json>(Json::object())) {
    try {
        // The parameter `file` has been moved from, so the body must use the member.
        const std::optional<std::string> text = Files::Get().Read(this->file);
        if (!text)
            return;
        Json read = ParseJson(*text, this->file.string());
        // A blank file is parsed as null and so counts as damaged, too.
        if (!read.is_object())
            throw Error(this->file.string() + ": expected an object");
        *values = std::move(read);
    } catch (const Error& error) {
        // The damaged file is moved aside, because the next Flush would otherwise replace it.
        std::filesystem::path bad = this->file;
        bad += ".bad";
        std::error_code ignored;
        std::filesystem::rename(this->file, bad, ignored);
        Log(LogLevel::Warning, std::string(error.what()) + ". The file was renamed to " + bad.filename().string() +
                                   ", and the settings have their defaults.");
    }
}

Preferences::~Preferences() { Flush(); }

// The pointer leads into `values` and is valid only until the key is deleted.
const Json* Preferences::Find(std::string_view key) const {
    const auto found = values->find(std::string(key));
    return found == values->end() ? nullptr : &*found;
}

int Preferences::GetInt(std::string_view key, int otherwise) const {
    const Json* value = Find(key);
    // A whole number beyond the range of int is clamped by JsonView, not replaced by `otherwise`.
    return value && value->is_number_integer() ? JsonView(*value).Int() : otherwise;
}

float Preferences::GetFloat(std::string_view key, float otherwise) const {
    const Json* value = Find(key);
    return value && value->is_number_float() ? value->get<float>() : otherwise;
}

std::string Preferences::GetText(std::string_view key, std::string otherwise) const {
    const Json* value = Find(key);
    return value && value->is_string() ? value->get<std::string>() : otherwise;
}

void Preferences::Set(std::string_view key, std::variant<int, float, std::string> value) {
    // A new key starts as null, which equals none of the possible values, so it counts as a
    // change.
    Json& now = (*values)[std::string(key)];
    Json next = std::visit(
        [](const auto& held) -> Json {
            // Stored directly, 0.1f would be widened to a double and written as
            // 0.10000000149011612.
            if constexpr (std::is_same_v<std::decay_t<decltype(held)>, float>)
                return Shortest(held);
            else
                return held;
        },
        value);
    // The JSON library finds 5 and 5.0 equal. Without comparing the types, setting 5.0 over 5
    // would be dropped, and GetFloat would still return its default.
    if (now == next && now.is_number_float() == next.is_number_float())
        return;
    now = std::move(next);
    changed = true;
}

bool Preferences::Has(std::string_view key) const { return Find(key); }

void Preferences::Delete(std::string_view key) { changed |= values->erase(std::string(key)) > 0; }

// Invalid UTF-8 is replaced instead of making dump throw, which matters because the destructor
// calls this.
void Preferences::Flush() {
    if (!changed)
        return;
    // WriteJson would write 5.0 as 5, and the value would have another type when it is read again.
    changed = !Files::TryReplace(file, values->dump(4, ' ', false, Json::error_handler_t::replace) + "\n");
}

}  // namespace engine
