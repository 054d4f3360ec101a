#include "tools/program/Publishing.h"

#include <cstdio>
#include <string>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/phone/Device.h"
#include "services/Publish.h"
#include "tools/checks/ContentCheck.h"

namespace tools {

static std::filesystem::path ServicesIn(const std::filesystem::path& data) {
    if (!std::filesystem::exists(data / "services/services.db"))
        throw engine::Error(data.string() + ": no services have ever run with this folder as their --data");
    return data / "services";
}

static std::string Version() { return engine::Device::Get().Data().version; }

void PublishContent(const std::filesystem::path& data) {
    const std::filesystem::path folder = ServicesIn(data), content = engine::App::Get().Options().content;
    std::string faults;
    for (const std::string& fault : CheckContent())
        faults += "\n" + fault;
    if (!faults.empty())
        throw engine::Error("Nothing is published. Players would miss something:" + faults);
    services::Publish(content, folder, Version());
    std::printf("Games of version %s have the numbers, texts and records of %s from their next start on.\n",
                Version().c_str(), std::filesystem::absolute(content).c_str());
}

void WithdrawContent(const std::filesystem::path& data) {
    services::Withdraw(ServicesIn(data), Version());
    std::printf("Games of version %s use what they have brought from their next start on.\n", Version().c_str());
}

}  // namespace tools
