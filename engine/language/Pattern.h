#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A regular expression. It finds matches anywhere in a text, unless the pattern itself says where.
class Pattern {
public:
    explicit Pattern(std::string_view pattern);
    ~Pattern();

    bool FoundIn(std::string_view text) const;
    std::optional<std::string> Group(std::string_view text, std::string_view name) const;

private:
    struct Compiled;

    const std::unique_ptr<const Compiled> compiled;
};

}  // namespace engine
