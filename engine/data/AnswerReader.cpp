/*
 * Checks the kind of the present JSON value before JsonReader goes into it, so a nested value of
 * the wrong kind counts as having no fields, items or keys. At the top the decision is left to
 * JsonReader. Single values are read through JsonView.
 */
#include "engine/data/AnswerReader.h"

#include <nlohmann/json.hpp>

namespace engine {

bool AnswerReader::Enter(std::string_view name) { return (IsAtTop() || Here().is_object()) && JsonReader::Enter(name); }

std::size_t AnswerReader::Items(std::size_t now) {
    return IsAtTop() || Here().is_null() || Here().is_array() ? JsonReader::Items(now) : 0;
}

std::size_t AnswerReader::Keys(std::size_t now) {
    return IsAtTop() || Here().is_null() || Here().is_object() ? JsonReader::Keys(now) : 0;
}

void AnswerReader::Value(bool& value) { value = JsonView(Here()).Bool(value); }
void AnswerReader::Value(std::int64_t& value) { value = JsonView(Here()).Long(value); }
void AnswerReader::Value(double& value) { value = JsonView(Here()).Double(value); }
void AnswerReader::Value(std::string& value) { value = JsonView(Here()).Text(std::move(value)); }

}  // namespace engine
