#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "engine/base/Json.h"

namespace engine {

// Small settings of this device, never part of a save. Written by Flush, by a pause and at the end; what finds no room
// then is tried again the next time.
class Preferences {
public:
    static Preferences& Get();

    Preferences();  // preferences.json in the data folder
    explicit Preferences(std::filesystem::path file);
    ~Preferences();

    // A key that is missing or holds another type gives `otherwise`.
    int GetInt(std::string_view key, int otherwise = 0) const;
    float GetFloat(std::string_view key, float otherwise = 0) const;
    std::string GetText(std::string_view key, std::string otherwise = {}) const;
    void Set(std::string_view key, std::variant<int, float, std::string> value);
    bool Has(std::string_view key) const;
    void Delete(std::string_view key);
    void Flush();

private:
    const Json* Find(std::string_view key) const;

    std::filesystem::path file;
    std::unique_ptr<Json> values;
    bool changed = false;
};

}  // namespace engine
