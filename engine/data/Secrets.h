#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace engine {

// The keys that the game shares with servers. They are read from a file, are not part of the sources, and never appear
// in a log.
class Secrets {
public:
    // Refuse: a missing or damaged file, or a missing key, is an Error. Create: missing keys, and those of a damaged
    // file, are created at random and saved in the file.
    enum class Missing { Refuse, Create };

    static Secrets& Get();

    // Reads secrets.json beside content/. Without this file, the keys are in the user's own folder, so that the game
    // and a services program on this computer share them.
    Secrets();
    explicit Secrets(std::filesystem::path file, Missing missing = Missing::Refuse);

    const std::string& Of(std::string_view name);
    bool Has(std::string_view name) const { return values.contains(name); }
    void Keep(const std::map<std::string, std::string>& some);  // saves keys in the file, for all programs that read it
    const std::filesystem::path& File() const { return file; }  // empty if the keys are in no file
    // Keys of the services with which this run plays. They are used instead of those in the file, and aren't saved.
    void Borrow(std::map<std::string, std::string, std::less<>> others);
    // Hides a key in the log. Call this for keys that the game receives while it runs, such as the player's own.
    void Hide(std::string value);

private:
    void Read();
    void Draw(std::string_view name);
    void Change(const std::function<bool()>& change);  // saves the file after `change`, unless that returns false

    std::filesystem::path file;
    Missing missing = Missing::Refuse;
    std::map<std::string, std::string, std::less<>> values, borrowed;
};

}  // namespace engine
