#include "app/PlayScript.h"

#include <algorithm>
#include <cstdint>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/phone/PhoneScript.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/run/AppState.h"
#include "services/LocalService.h"

namespace app {

using engine::Clock;

struct PlayScript::Line {
    void Describe(engine::Archive& archive) {
        archive("frame", frame)("tap", tap)("pause", pause)("phone", phone)("service", service)("call", call);
        archive("answer", answer)("times", times);
    }

    std::uint64_t frame = 0;
    std::string tap;
    float pause = 0;  // seconds in the background
    std::string phone, service, call;
    engine::Json answer;
    int times = 1;
};

PlayScript::PlayScript(engine::App& app, const std::filesystem::path& file)
    : finger(app), away(std::make_shared<double>(0)) {
    const std::optional<std::string> text = engine::Files::Get().Read(file);
    if (!text)
        throw engine::Error(file.string() + ": there is no such script");
    std::vector<Line> read;
    engine::ReadRecord(engine::ParseJson(*text, file.string()), read, file.string());
    for (Line& line : read)  // sorted by frame; lines of the same frame keep their order
        lines.insert(std::upper_bound(lines.begin(), lines.end(), line,
                                      [](const Line& a, const Line& b) { return a.frame < b.frame; }),
                     std::move(line));

    if (app.Options().step > 0) {
        Clock& clock = Clock::Get();
        const auto from = [&clock, away = away](double begin) {
            return [&clock, away, begin] { return begin + clock.RealTime() + *away; };
        };
        clock.ReadDevice(from(clock.Utc()), from(clock.SinceBoot()));
    }
    while (next < lines.size() && lines[next].frame == 0)
        Play(lines[next++]);
    // Runs after the layout, when widgets are where the player sees them.
    eachFrame = app.Every(engine::Phase::EndOfFrame, [this] {
        if (std::exchange(pressed, false))
            finger.Release();
        while (next < lines.size() && lines[next].frame <= Clock::Get().Frame())
            Play(lines[next++]);
    });
}

PlayScript::~PlayScript() = default;

void PlayScript::Play(const Line& line) {
    if (!line.phone.empty())
        engine::PhoneScript().Next(line.phone, line.answer, line.times);
    if (!line.service.empty())
        services::Local(line.service).script.Next(line.call, line.answer, line.times);
    if (line.pause > 0)
        Pause(line.pause);
    if (!line.tap.empty()) {
        finger.Press(finger.Find(line.tap).pixels.Center());
        pressed = true;
    }
}

void PlayScript::Pause(float seconds) {
    engine::AppState::Get().SetPaused(true);
    *away += seconds;
    engine::AppState::Get().SetPaused(false);
}

}  // namespace app
