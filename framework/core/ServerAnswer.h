#pragma once

#include <cstdint>
#include <functional>

namespace framework {
class TimeModuleParams;

class ServerAnswer {
public:
    enum class End { Told, NotAvailable, AnswerNotCorrect };

    End end = End::NotAvailable;
    std::int64_t time = 0;  // Unix seconds

    // Asks the time service. The answer is accepted only if the service has signed it for this request.
    static void Ask(const TimeModuleParams& params, std::function<void(ServerAnswer)> done);
};

}  // namespace framework
