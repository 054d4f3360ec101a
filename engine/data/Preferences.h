#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "engine/base/Json.h"

namespace engine {

// Small settings that belong to this device and not to a player's save. They are written to the disk when Flush is
// called, when the game goes to the background, and when it ends. If writing fails, it is tried again the next time.
class Preferences {
public:
    static Preferences& Get();

    Preferences();
    explicit Preferences(std::filesystem::path file);
    ~Preferences();

    // These return `otherwise` if the key is missing or its value has another type.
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
