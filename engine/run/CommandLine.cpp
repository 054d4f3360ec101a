#include "engine/run/CommandLine.h"

#include <cmath>
#include <cstdio>
#include <getopt.h>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace engine {

void CommandLine::Add(std::string name, std::string value, std::string help, Use use) {
    options.push_back({std::move(name), std::move(value), std::move(help), std::move(use)});
}

std::string CommandLine::Help() const {
    std::string text = usage + "\n";
    for (const Option& one : options) {
        std::string left = "  --" + one.name + (one.value.empty() ? "" : " " + one.value);
        left.resize(std::max<std::size_t>(left.size() + 2, 26), ' ');
        text += left + one.help + "\n";
    }
    return text + "  --help                  this text\n";
}

std::optional<int> CommandLine::Read(int count, char** texts) const {
    constexpr int help = 1000;
    std::vector<option> known;
    for (std::size_t i = 0; i < options.size(); ++i)
        known.push_back({options[i].name.c_str(), options[i].value.empty() ? no_argument : required_argument, nullptr,
                         static_cast<int>(i)});
    known.push_back({"help", no_argument, nullptr, help});
    known.push_back({});

    const auto refuse = [this](const std::string& why) {
        std::fprintf(stderr, "%s: %s\nTry --help.\n", program.c_str(), why.c_str());
        return 2;
    };
    optind = 0;  // starts from the first argument, also if this is called again
    opterr = 0;
    for (int found; (found = getopt_long(count, texts, ":", known.data(), nullptr)) != -1;) {
        const std::string written = texts[std::max(optind - 1, 1)];
        if (found == help) {
            std::fputs(Help().c_str(), stdout);
            return 0;
        }
        if (found == ':')
            return refuse(written + " needs a value");
        if (found == '?')
            return refuse("there is no option " + written + ", or it takes no value");
        try {
            options[static_cast<std::size_t>(found)].use(optarg ? optarg : "");
        } catch (const Error& error) {
            return refuse("--" + options[static_cast<std::size_t>(found)].name + ": " + error.what());
        }
    }
    if (optind < count)
        return refuse(std::string("unexpected text \"") + texts[optind] + "\"");
    return {};
}

int CommandLine::Whole(const std::string& text, int least, int most) {
    const std::optional<int> number = ToNumber<int>(text);
    if (!number || *number < least || *number > most)
        throw Error("expected a whole number from " + std::to_string(least) +
                    (most < std::numeric_limits<int>::max() ? " to " + std::to_string(most) : std::string()) +
                    ", found \"" + text + "\"");
    return *number;
}

float CommandLine::Positive(const std::string& text) {
    const std::optional<float> number = ToNumber<float>(text);
    if (!number || !(*number > 0) || !std::isfinite(*number))
        throw Error("expected a number above 0, found \"" + text + "\"");
    return *number;
}

}  // namespace engine
