#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/phone/PhoneService.h"

namespace engine {

class Links : public PhoneService<Links> {
public:
    virtual void Share(std::string title, std::string text) = 0;
    virtual void Mail(std::string to, std::string subject, std::string text) = 0;
    virtual bool CanOpen(std::string_view url) const = 0;
    virtual bool Open(std::string url) = 0;
    virtual void OpenStorePage(std::string appId) = 0;
    virtual void OpenMakerPage(std::string makerId) = 0;

    Event<const std::string&> onStorePage;  // raised if there is no store; gives the id of the app or its maker
    // Raised if there may be no mail program. Gives what the player can copy instead: for Share the text, for Mail the
    // address.
    Event<const std::string&> onLetter;
};

}  // namespace engine
