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

// All texts of one language.
class Texts {
public:
    explicit Texts(std::string languageCode);
    ~Texts();

    // "KEY": "text", or by number "KEY": {"one": "{0} day", "other": "{0} days"}. A key that is there already gets the
    // new text. What is no text is left out, with a warning that names the source.
    void Add(const JsonView& more, std::string_view source);

    // The form for value 0. None: there is no such text, or it was never written.
    const std::string* Find(std::string_view key, std::span<const TextValue> values) const;

private:
    using Forms = std::vector<std::pair<std::string, std::string>>;  // "one", "few"; "other" comes first
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    struct Close {
        void operator()(UPluralRules* rules) const;
    };

    std::string FormFor(std::int64_t number) const;

    std::string code;
    std::unordered_map<std::string, Forms, Hash, std::equal_to<>> texts;
    mutable std::unique_ptr<UPluralRules, Close> rules;  // read when a number needs them
};

}  // namespace engine
