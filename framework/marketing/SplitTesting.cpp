/*
 * Parses an experiment's value as JSON. The class only forwards to the free function, for callers
 * that need the converter interface.
 */
#include "framework/marketing/SplitTesting.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"

namespace framework {

engine::Json JsonValueConvert::Convert(const std::string& text) {
    return engine::ParseJson(text, "the value of an experiment");
}

engine::Json JsonValueConverter::Convert(const std::string& text) const { return JsonValueConvert::Convert(text); }

}  // namespace framework
