#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace engine {

// The keys shared with servers: settings, outside the sources, and never in a log.
class Secrets {
public:
    enum class Missing { Refused, Drawn };  // Drawn: at random, and kept in the file; so are those of a damaged one

    static Secrets& Get();

    // Those of a release: secrets.json beside content/. Else the user's own, where game and local services find the
    // same without set-up.
    Secrets();
    explicit Secrets(std::filesystem::path file, Missing missing = Missing::Refused);

    const std::string& Of(std::string_view name);  // "clans", "backend"
    bool Has(std::string_view name) const { return values.contains(name); }
    void Keep(const std::map<std::string, std::string>& some);  // in the file, for all who read it
    const std::filesystem::path& File() const { return file; }  // empty: whoever has no home has none
    // For this run alone, and before its own: those of the services that it plays with.
    void Lend(std::map<std::string, std::string, std::less<>> others);
    void Hide(std::string value);  // for keys that arrive at run time, such as the player's own

private:
    void Read();
    void Draw(std::string_view name);
    void Change(const std::function<bool()>& change);  // false: nothing has to be written

    std::filesystem::path file;
    Missing missing = Missing::Refused;
    std::map<std::string, std::string, std::less<>> values, lent;
};

}  // namespace engine
