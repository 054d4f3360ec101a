/*
 * Carries a question about spending currency, together with one handler for each outcome. The
 * fields are const, so the question and its handlers can't change while the alert is shown.
 */
#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "foundation/Protected.h"
#include "framework/alerts/GameAlert.h"

namespace framework {

class PurchaseConfirmationAlert : public GameAlert {
public:
    // Without whatFor the string stays empty, and the controller then leaves the template's text
    // alone.
    PurchaseConfirmationAlert(foundation::PDouble currencyAmount, foundation::Block<> onSuccess,
                              foundation::FailBlock onFail, std::string whatFor = {})
        : CurrencyAmount(currencyAmount),
          SuccessHandler(std::move(onSuccess)),
          FailHandler(std::move(onFail)),
          WhatFor(std::move(whatFor)) {}

    std::string Template() const override { return "common/SpendCrystals"; }

    const foundation::PDouble CurrencyAmount;
    const foundation::Block<> SuccessHandler;
    const foundation::FailBlock FailHandler;
    const std::string WhatFor;  // the final text of the question; empty: the template's own
};

}  // namespace framework
