#pragma once

#include <string>

namespace foundation {

struct RateData {
    std::string appId;
};

namespace NativeUtils {

constexpr char DefaultRegion[] = "RU";

void ShareUrl(const std::string& url, const std::string& textShare, const std::string& caption);
// Replaces very long words, such as links that contain keys, by "...".
std::string WithoutLongWords(const std::string& text);
void SendEmail(const std::string& mail, const std::string& subject, const std::string& text);

void OpenStore(const std::string& storeId);          // opens the page of the developer with this id
void OpenApplicationStore(const std::string& link);  // opens the page of the application with this id
void OpenRate(const RateData& rateData);
bool IsApplicationInstalled(const std::string& urlscheme);
// If the application can't be opened, opens its page in the store.
void OpenApplication(const std::string& urlscheme, const std::string& link);
// Opens `link` instead if no application can open `urlscheme`. Does nothing if `urlscheme` is empty.
void OpenUrl(const std::string& urlscheme, const std::string& link);

std::string GetOSVersion();
std::string GetBundleVersion();
std::string GetLocaleRegion();

void RestartApplication();  // happens at the end of the frame; save everything important before

}  // namespace NativeUtils
}  // namespace foundation
