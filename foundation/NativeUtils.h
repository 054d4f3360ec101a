#pragma once

#include <string>

namespace foundation {

// What the rating prompt opens.
struct RateData {
    std::string appId;  // the game's own, in the store
};

// What the framework asks of the phone's system.
namespace NativeUtils {

constexpr char DefaultRegion[] = "RU";  // of a device that tells none

void ShareUrl(const std::string& url, const std::string& textShare, const std::string& caption);
std::string WithoutLongWords(const std::string& text);  // for the screen: replaces the keys in a link by "..."
void SendEmail(const std::string& mail, const std::string& subject, const std::string& text);

void OpenStore(const std::string& storeId);          // the page of a maker
void OpenApplicationStore(const std::string& link);  // the page of an application, by its id
void OpenRate(const RateData& rateData);
bool IsApplicationInstalled(const std::string& urlscheme);
void OpenApplication(const std::string& urlscheme, const std::string& link);  // or, where it is missing, its store page
void OpenUrl(const std::string& urlscheme, const std::string& link);          // the second when nobody takes the first

std::string GetOSVersion();
std::string GetBundleVersion();  // empty when unknown
std::string GetLocaleRegion();   // "US"

void RestartApplication();  // at the end of the frame: what must not be lost has been saved before

}  // namespace NativeUtils
}  // namespace foundation
