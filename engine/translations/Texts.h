#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/language/TextValue.h"

struct UPluralRules;

namespace engine {

class JsonView;

class Texts {
public:
    explicit Texts(std::string languageCode);
    ~Texts();

    // Adds texts: "KEY": "text", or with plural forms "KEY": {"one": "{0} day", "other": "{0} days"}. An existing key
    // gets the new text. Keys without a text are left out, with a warning that names the source.
    void Add(const JsonView& more, std::string_view source);

    // Returns the text, in the plural form for the first value. Returns null if there is no such text or it is empty.
    const std::string* Find(std::string_view key, std::span<const TextValue> values) const;

private:
    // The name of the plural form, such as "one" or "few", and the text; "other" comes first.
    using Forms = std::vector<std::pair<std::string, std::string>>;
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    struct Close {
        void operator()(UPluralRules* rules) const;
    };

    std::string FormFor(std::int64_t number) const;

    std::string code;
    std::unordered_map<std::string, Forms, Hash, std::equal_to<>> texts;
    mutable std::unique_ptr<UPluralRules, Close> rules;
};

}  // namespace engine
