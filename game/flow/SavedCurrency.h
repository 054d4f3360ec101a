#pragma once

#include <string>

#include "game/flow/CurrencyController.h"

namespace game {

// Money that the player keeps. Its text in the save carries a check: who edits it has nothing, and the log says so.
class SavedCurrency : public Currency {
protected:
    explicit SavedCurrency(std::string key);

    void SaveValue() override;

private:
    const std::string key;
};

}  // namespace game
