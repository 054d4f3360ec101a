#pragma once

#include <string>

namespace foundation {

// The page that the rating prompt opens.
struct RateData {
    std::string appId;  // the id of the game in the store
};

// Functions of the phone's system that the framework uses.
namespace NativeUtils {

constexpr char DefaultRegion[] = "RU";  // used if the device has no region

void ShareUrl(const std::string& url, const std::string& textShare, const std::string& caption);
// Replaces very long words, such as links that contain keys, by "...", so that the text can be shown on the screen.
std::string WithoutLongWords(const std::string& text);
void SendEmail(const std::string& mail, const std::string& subject, const std::string& text);

void OpenStore(const std::string& storeId);          // opens the page of a developer
void OpenApplicationStore(const std::string& link);  // opens the page of an application; `link` is its id
void OpenRate(const RateData& rateData);
bool IsApplicationInstalled(const std::string& urlscheme);
// If the application isn't installed, opens its page in the store.
void OpenApplication(const std::string& urlscheme, const std::string& link);
// Opens `link` if no application can open `urlscheme`.
void OpenUrl(const std::string& urlscheme, const std::string& link);

std::string GetOSVersion();
std::string GetBundleVersion();  // empty if unknown
std::string GetLocaleRegion();   // for example "US"

void RestartApplication();  // happens at the end of the frame; save everything important before

}  // namespace NativeUtils
}  // namespace foundation
