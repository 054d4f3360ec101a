#pragma once

#include <utility>

#include "foundation/Block.h"
#include "foundation/Protected.h"
#include "framework/alerts/GameAlert.h"

namespace framework {

// May so many crystals be spent? One of the two is called, once.
class PurchaseConfirmationAlert : public GameAlert {
public:
    PurchaseConfirmationAlert(foundation::PDouble currencyAmount, foundation::Block<> onSuccess,
                              foundation::FailBlock onFail)
        : CurrencyAmount(currencyAmount), SuccessHandler(std::move(onSuccess)), FailHandler(std::move(onFail)) {}

    std::string Template() const override { return "common/SpendCrystals"; }

    const foundation::PDouble CurrencyAmount;
    const foundation::Block<> SuccessHandler;
    const foundation::FailBlock FailHandler;
};

}  // namespace framework
