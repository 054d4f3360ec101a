#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "framework/alerts/Alert.h"

namespace framework {

class GDPRAlert : public Alert {
public:
    using SignIn = foundation::Block<foundation::Block<>, foundation::FailBlock>;

    explicit GDPRAlert(SignIn signInPostback) : SignInPostback(std::move(signInPostback)) {}

    std::string Template() const override { return "common/Consent"; }

    const SignIn SignInPostback;  // called when the player agrees; it calls the alert back with the result
};

}  // namespace framework
