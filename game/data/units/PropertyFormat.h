#pragma once

#include <string>

namespace game {

// Formats a value for the castle's menus: with at most two decimals and a decimal comma in every language.
class PropertyFormat {
public:
    virtual ~PropertyFormat() = default;
    virtual std::string Format(float value) const;
};

// Shows hits per second. The value itself is the seconds between two hits.
class FormatAttackSpeed : public PropertyFormat {
public:
    std::string Format(float value) const override;
};

class FormatSec : public PropertyFormat {
public:
    std::string Format(float value) const override;
};

}  // namespace game
