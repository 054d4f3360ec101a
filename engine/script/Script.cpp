#include "engine/script/Script.h"

#include <deque>
#include <nlohmann/json.hpp>
#include <utility>

namespace engine {

struct Script::Answers {
    std::deque<Json> next;
    std::optional<Json> always;
};

Script::Script() = default;
Script::~Script() = default;

void Script::Next(std::string operation, Json answer, int times) {
    Answers& of = answers[std::move(operation)];
    if (times <= 0)
        of.always = std::move(answer);
    else
        of.next.insert(of.next.end(), static_cast<std::size_t>(times), answer);
}

std::optional<Json> Script::Take(std::string_view operation) {
    const auto found = answers.find(operation);
    if (found == answers.end())
        return {};
    Answers& of = found->second;
    if (of.next.empty())
        return of.always;
    std::optional<Json> answer = std::move(of.next.front());
    of.next.pop_front();
    return answer;
}

void Script::Note(std::string_view operation, const Json& details) {
    constexpr std::ptrdiff_t kept = 1000;  // limited, because a game may run for days
    if (std::ssize(calls) >= 2 * kept)
        calls.erase(calls.begin(), calls.end() - kept);
    Json& call = calls.emplace_back(Json{{"call", operation}});
    for (const auto& [name, value] : details.items())
        call[name] = value;
}

}  // namespace engine
