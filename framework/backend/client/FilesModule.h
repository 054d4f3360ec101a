#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "framework/backend/client/FilesState.h"
#include "framework/backend/content/ContentFolder.h"

namespace framework::zelk {
class State;

// Keeps the game's content as the backend last published it: numbers, texts and records that go before the shipped
// ones, but only at the services that published them. Each version has a folder of its own, and is used only when it is
// there as a whole.
class FilesModule : public Module {
public:
    explicit FilesModule(const State& client) : client(client) {}

    std::string Abbreviation() const override { return "f"; }
    std::string SaveKey() const override { return "files_state"; }
    FilesState* ModuleState() override { return &state; }
    void DropOtherAppVersions();  // a new version of the game brings newer content than it could have downloaded
    void UseNextVersion();        // what arrived during the last run; deletes all others
    // False: the game has read its content, and a battle must not change half-way. What arrives waits for the next
    // start.
    void UpdateRuntimeReplaceAllowed(bool allowed) { state.IsRuntimeReplaceAllowed = allowed; }

    void AddParametersToServerGlobalRequestParameters(remote::RequestVersionCheck& launch) override;
    // Ends when the newest content is there. What was there before stays as long as nothing better is.
    engine::Task<foundation::AsyncResult<>> ProcessServerGlobalResponse(const remote::Launch& answer) override;

    std::optional<std::filesystem::path> GetFilePath(const std::string& fileName) const;
    std::optional<std::string> GetFile(const std::string& fileName) const;  // its text

    engine::Event<> onChanged;  // there is another version

private:
    ContentFolder FolderOf(const FilesVersion& version) const;
    engine::Task<foundation::AsyncResult<std::filesystem::path>> DownloadArchive(std::string url) const;
    engine::Task<bool> ProcessReceivedArchive(std::filesystem::path archive, ContentFolder folder,
                                              remote::ContentNews news) const;

    const State& client;
    FilesState state;
};

}  // namespace framework::zelk
