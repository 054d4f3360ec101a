/*
 * Turns the command line into one task and hands it to the game to run. While the line is read,
 * the task options only store a function in game.begin and adjust the settings around it; the
 * tasks themselves are left to app::Play at the end. The stored functions refer to local variables
 * of main, so these must outlive the call of app::Play. If several task options are handled, the
 * last one replaces game.begin, but settings made by the others remain.
 */
#include <cstdio>
#include <exception>
#include <filesystem>
#include <functional>
#include <optional>
#include <utility>

#include "app/Classes.h"
#include "app/Play.h"
#include "engine/data/TempFolder.h"
#include "engine/run/AppState.h"
#include "engine/run/CommandLine.h"
#include "engine/run/ContentFolder.h"
#include "tools/program/ClanTalk.h"
#include "tools/program/Duel.h"
#include "tools/program/Gallery.h"
#include "tools/program/PackPages.h"
#include "tools/program/Publishing.h"

int main(int count, char** texts) {
    try {
        app::PlayOptions game;
        game.run.scene = "Start";
        tools::DuelOptions duel;
        engine::CommandLine line("castles_tools",
                                 "Usage: castles_tools --duel|--clan|--gallery DIR|--pack|--publish DATA [options]\n");
        // Captures the duel's options by reference, so --track and --pace also count when they
        // come after --duel.
        line.Add("duel", "", "plays a duel by itself; start two games with this option and the same --services",
                 [&](const std::string&) { game.begin = [&] { tools::FightDuel(duel); }; });
        line.Add("clan", "", "joins a clan and chats; start two games with this option and the same --services",
                 [&](const std::string&) { game.begin = &tools::TalkInClan; });
        line.Add("track", "FILE", "records the duel as this device sees it",
                 [&](const std::string& text) { duel.track = text; });
        line.Add("pace", "N", "plays a duel without a window N times faster than real time",
                 [&](const std::string& text) { duel.pace = engine::CommandLine::Positive(text); });
        // A data folder for this run alone, because the developer's own game may be running.
        std::optional<engine::TempFolder> playground;
        bool isForRelease = false;
        line.Add("gallery", "DIR",
                 "saves pictures of all screens in all languages and sizes, and lists texts that do not fit",
                 [&](const std::string& text) {
                     game.PlayHeadless();
                     playground.emplace();
                     // Copies the text, because the reference belongs to the option's handler and
                     // the function runs after that has returned.
                     game.begin = [text] { tools::MakeGallery(text); };
                 });
        line.Add("pack", "", "packs the game's pictures into pages", [&](const std::string&) {
            game.PlayHeadless();
            game.begin = [] {
                tools::PackPages();
                engine::AppState::Get().Quit();
            };
        });
        std::filesystem::path published;
        // Wraps a task that needs no window: it gets its own data folder, and the game quits as
        // soon as the task returns.
        const auto work = [&](const std::function<void()>& todo) {
            game.PlayHeadless();
            playground.emplace();
            isForRelease = true;
            game.begin = [todo] {
                todo();
                engine::AppState::Get().Quit();
            };
        };
        // Takes the path by reference because it is still empty here; it is filled once all
        // options are read. DATA is the folder of the services, not the one this run uses for
        // itself.
        line.Add("publish", "DATA",
                 "publishes the numbers of --content to all games that use the services with this data folder",
                 [&](const std::string& data) { work([&, data] { tools::PublishContent(published, data); }); });
        line.Add("withdraw", "DATA", "withdraws them, so that the games use their own numbers again",
                 [&](const std::string& data) { work([data] { tools::WithdrawContent(data); }); });
        game.AddTo(line);
        if (const std::optional<int> code = line.Read(count, texts))
            return *code;
        // Comes after reading, so the temporary folder replaces a data folder chosen by any
        // option.
        if (playground)
            game.run.data = playground->Path();
        // The exchange hands the chosen content folder to the task and puts the default back for
        // the run itself.
        if (isForRelease)  // runs with the content of the release, as the players' games do
            published = engine::ContentFolder(std::exchange(game.run.content, engine::AppOptions().content));
        // Without a task, prints the help and returns 2; exceptions return 1.
        if (!game.begin) {
            std::fputs(line.Help().c_str(), stderr);
            return 2;
        }
        app::RegisterClasses();
        return app::Play(game);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "castles_tools: %s\n", error.what());
        return 1;
    }
}
