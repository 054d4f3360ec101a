#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

// The terms and the privacy policy: who plays from some countries must agree to them first.
class GDPRAlert : public Alert {
public:
    using SignIn = foundation::Block<foundation::Block<>, foundation::FailBlock>;

    explicit GDPRAlert(SignIn signInPostback) : SignInPostback(std::move(signInPostback)) {}

    std::string Template() const override { return "common/Consent"; }

    const SignIn SignInPostback;  // notes the agreement, and tells the alert how that went
};

}  // namespace framework
