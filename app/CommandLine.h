#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace app {

// The options a program knows, and what each does.
class CommandLine {
public:
    using Use = std::function<void(const std::string& value)>;  // throws an engine::Error when the value does not fit

    // value: its name in the help text, such as "FILE"; empty: the option takes none.
    void Add(std::string name, std::string value, std::string help, Use use);

    // The code with which the program ends at once: 0 after --help, 2 after a wrong option. None: go on.
    std::optional<int> Read(int count, char** texts) const;

    std::string Help() const;

    // How values are read: the whole text must be one.
    static int Whole(const std::string& text, int least);
    static float Positive(const std::string& text);

private:
    struct Option {
        std::string name, value, help;
        Use use;
    };

    std::vector<Option> options;
};

}  // namespace app
