#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A regular expression. What stands anywhere in the text counts, unless the pattern says where.
class Pattern {
public:
    explicit Pattern(std::string_view pattern);  // throws for what is none
    ~Pattern();

    bool FoundIn(std::string_view text) const;
    std::optional<std::string> Group(std::string_view text, std::string_view name) const;  // of the first place

private:
    struct Compiled;

    const std::unique_ptr<const Compiled> compiled;
};

}  // namespace engine
