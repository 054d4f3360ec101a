#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Text.h"
#include "engine/data/JsonView.h"

namespace framework::JsonValueExtensions {

// Accepts an enum value's name, in upper or lower case, or its number.
template <class E>
E EnumValueOrDefault(engine::JsonView token, E defaultValue) {
    const std::string text = token.Text();
    const engine::EnumNames& names = engine::EnumNames::Of<E>();
    if (const auto named = names.ValueOf(text))
        return static_cast<E>(*named);
    const auto number = engine::ToNumber<int>(text);
    return number && !names.NameOf(*number).empty() ? static_cast<E>(*number) : defaultValue;
}

}  // namespace framework::JsonValueExtensions
