/*
 * Carries the id of the block to reset and the price to the "live/ResetQuests" alert; neither can
 * change after construction.
 */
#pragma once

#include <string>
#include <utility>

#include "framework/alerts/Alert.h"

namespace framework {

class QuestsResetAlert : public Alert {
public:
    QuestsResetAlert(std::string blockId, int price) : BlockId(std::move(blockId)), ResetPrice(price) {}

    std::string Template() const override { return "live/ResetQuests"; }

    const std::string BlockId;
    const int ResetPrice;
};

}  // namespace framework
