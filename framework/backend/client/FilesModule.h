#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "framework/backend/client/FilesState.h"
#include "framework/backend/content/ContentFolder.h"

namespace framework::zelk {
class State;

// Downloads the numbers, texts and records that the backend has published. Each version has its own folder, and is used
// only when it is complete.
class FilesModule : public Module {
public:
    explicit FilesModule(const State& client) : client(client) {}

    std::string Abbreviation() const override { return "f"; }
    std::string SaveKey() const override { return "files_state"; }
    FilesState* ModuleState() override { return &state; }
    // If the game was updated since the last start, deletes all downloads, because the new version ships newer content.
    void DropOtherAppVersions();
    void UseNextVersion();  // uses the last download, and deletes the other ones from these services
    // False: new versions are used only from the next start on, so that nothing changes during a battle.
    void UpdateRuntimeReplaceAllowed(bool allowed) { state.IsRuntimeReplaceAllowed = allowed; }

    void AddParametersToServerGlobalRequestParameters(remote::RequestVersionCheck& launch) override;
    engine::Task<foundation::AsyncResult<>> ProcessServerGlobalResponse(const remote::Launch& answer) override;

    std::optional<std::filesystem::path> GetFilePath(const std::string& fileName) const;
    std::optional<std::string> GetFile(const std::string& fileName) const;

    engine::Event<> onChanged;

private:
    ContentFolder FolderOf(const FilesVersion& version) const;
    engine::Task<foundation::AsyncResult<std::filesystem::path>> DownloadArchive(std::string url) const;
    engine::Task<bool> ProcessReceivedArchive(std::filesystem::path archive, ContentFolder folder,
                                              remote::ContentNews news) const;

    const State& client;
    FilesState state;
};

}  // namespace framework::zelk
