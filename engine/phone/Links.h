#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/phone/PhoneService.h"

namespace engine {

// The way to other applications.
class Links : public PhoneService<Links> {
public:
    virtual void Share(std::string title, std::string text) = 0;
    virtual void Mail(std::string to, std::string subject, std::string text) = 0;
    virtual bool CanOpen(std::string_view url) const = 0;  // is there an application for it?
    virtual bool Open(std::string url) = 0;                // false: refused, or nobody takes it
    virtual void OpenStorePage(std::string appId) = 0;     // a review prompt comes down to this
    virtual void OpenMakerPage(std::string makerId) = 0;

    Event<const std::string&> onStorePage;  // where no store can be opened: the page that would have come
    Event<const std::string&> onLetter;     // where perhaps nobody sends it: what the player can copy, text or address
};

}  // namespace engine
