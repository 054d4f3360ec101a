/*
 * Stands in for the phone's device information on a computer. The constructor collects the
 * system's data once and adds an id that is kept between runs. The queries return this data or
 * values from SDL and the clock, and the phone script can override several of them. Vibrate only
 * notes its call in the script.
 */
#include "engine/phone/Device.h"

#include <SDL.h>
#include <map>
#include <nlohmann/json.hpp>
#include <sys/utsname.h>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/base/Version.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/RandomKeys.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

// Joins language and country with an underscore, as in de_AT, or gives just de if there is no
// country. SDL ends its list with an entry whose language is null, so an empty list also falls
// back to en_US.
std::string PreferredLocale() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    if (!preferred || !preferred->language)
        return "en_US";
    return preferred->language + (preferred->country ? std::string("_") + preferred->country : std::string());
}

// Replaces the phone on a computer. The script's "device/data" overrides what it returns about itself.
class Computer : public Device {
public:
    Computer() {
        utsname system{};
        uname(&system);
        data = {.model = "Computer",
                .system = system.sysname,
                .systemVersion = system.release,
                .graphicsVersion = "OpenGL",
                .locale = App::Get().Options().window ? PreferredLocale() : "en_US",
                .product = "Castles",
                .package = "castles",
                .version = gameVersion,
                .build = "1"};
        std::map<std::string, std::string> kept;
        Recall("device", kept);
        // The index operator adds an empty id if none was recalled, so the first run makes an id
        // here and writes it at once; later runs find the same one.
        if (kept["id"].empty()) {
            kept["id"] = RandomKeys::Get().Hex(16);
            Remember("device", kept);
        }
        data.id = kept["id"];
    }

    // The script's record is read into a copy, so an override doesn't change the stored data.
    DeviceData Data() const override {
        DeviceData now = data;
        if (const std::optional<Json> other = PhoneScript().Take("device/data"))
            ReadRecord(JsonView(*other), now, "device/data");
        return now;
    }
    std::optional<std::string> OpeningLink() const override {
        const std::optional<Json> link = PhoneScript().Take("device/link");
        return link && link->is_string() ? std::optional(link->get<std::string>()) : std::nullopt;
    }
    std::string Clipboard() const override {
        if (const std::optional<Json> text = PhoneScript().Take("device/clipboard")) {
            if (!text->is_string())
                throw Error("The clipboard cannot be read.");
            return text->get<std::string>();
        }
        // SDL hands over the text's memory. It is freed on return, after the result has been
        // copied into the string.
        const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
        return text ? text.get() : "";
    }
    // The fraction of a millisecond is cut off: 1.2345 seconds give 1234.
    std::int64_t SinceBootMs() const override { return static_cast<std::int64_t>(Clock::Get().SinceBoot() * 1000); }
    bool HasNetwork() const override { return IsYes(PhoneScript().Take("device/network")); }
    bool CanVibrate() const override { return true; }
    void Vibrate(std::vector<int> offOnMs, int repeatFrom) override {
        AskPhone("device/vibrate", {{"offOnMs", offOnMs}, {"repeatFrom", repeatFrom}});
    }

private:
    DeviceData data;
};

}  // namespace

// A scripted "device/data" record uses these names as its keys.
void DeviceData::Describe(Archive& archive) {
    archive("id", id)("model", model)("system", system)("systemVersion", systemVersion);
    archive("graphicsVersion", graphicsVersion)("locale", locale);
    archive("product", product)("package", package)("version", version)("build", build);
}

template <>
std::unique_ptr<Device> PhoneService<Device>::StandIn() {
    return std::make_unique<Computer>();
}

}  // namespace engine
