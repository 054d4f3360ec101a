#pragma once

#include <string>

namespace game {

// How a value is shown in the castle's menus: with at most two decimals, behind a comma everywhere.
class PropertyFormat {
public:
    virtual ~PropertyFormat() = default;
    virtual std::string Format(float value) const;
};

// Players think in hits a second, not in seconds between two hits.
class FormatAttackSpeed : public PropertyFormat {
public:
    std::string Format(float value) const override;
};

class FormatSec : public PropertyFormat {
public:
    std::string Format(float value) const override;
};

}  // namespace game
