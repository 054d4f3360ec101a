#pragma once

#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/language/Culture.h"
#include "engine/language/TextValue.h"

namespace engine {

// Replaces the placeholders of a pattern by values. {{ and }} are written as braces.
//   {0}                        a plain number, or a text
//   {0:D2} {0:N0} {0:F1}       at least two digits; with groups; with one decimal
//   {0:00} {0:0.##} {0:0.}     a digit pattern: 0 is always shown, # only if needed
//   {0:+#;-#;0}                above, below and equal to zero, after rounding
//   {0:s}                      Unix seconds as 2024-03-09T14:05:33
// Never throws: a placeholder without a value, or one that is written wrongly, stays as it is. Halves are rounded away
// from zero.
std::string Format(std::string_view pattern, std::span<const TextValue> values,
                   const Culture& culture = Culture::Local());
std::string Format(std::string_view pattern, std::initializer_list<TextValue> values,
                   const Culture& culture = Culture::Local());

// Accepts blanks around the number, a sign, groups of digits and an exponent.
std::optional<double> ParseNumber(std::string_view text, const Culture& culture);

}  // namespace engine
