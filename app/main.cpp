#include <cstdio>
#include <exception>

#include "app/Classes.h"
#include "app/Play.h"
#include "engine/run/CommandLine.h"

int main(int count, char** texts) {
    try {
        app::PlayOptions options;
        options.run.scene = "Start";
        engine::CommandLine line("castles", "Usage: ./run [options]\n");
        options.AddTo(line);
        if (const std::optional<int> code = line.Read(count, texts))
            return *code;
        app::RegisterClasses();
        return app::Play(options);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "castles: %s\n", error.what());
        return 1;
    }
}
