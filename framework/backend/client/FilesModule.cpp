#include "framework/backend/client/FilesModule.h"

#include <exception>
#include <utility>

#include "engine/core/Answer.h"
#include "engine/core/InBackground.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "framework/backend/client/FailCode.h"
#include "framework/backend/client/State.h"
#include "framework/backend/network/Logger.h"
#include "framework/backend/network/NetworkFileRequest.h"
#include "remote/Backend.h"

namespace framework::zelk {

using engine::Files;
using foundation::AsyncResult;
namespace fs = std::filesystem;

void FilesModule::DropOtherAppVersions() {
    if (state.currentAppVersion == state.lastAppVersion)
        return;
    std::error_code ignored;
    fs::remove_all(Files::Get().Path(engine::Root::Data, "zelk/files"), ignored);
    state = FilesState();
}

void FilesModule::UseNextVersion() {
    if (state.Here().Next) {
        const FilesVersion last = std::exchange(state.Here().Active, *std::exchange(state.Here().Next, {}));
        Logger::LogMessage("Files version update from " + std::to_string(last.Number) + " to " +
                           std::to_string(state.Here().Active.Number));
    }
    std::error_code ignored;
    const fs::path active = state.Here().Active.BaseDirectory();
    std::vector<fs::path> others;
    for (fs::directory_iterator entry(active.parent_path(), ignored), end; entry != end; entry.increment(ignored))
        if (entry->path() != active)
            others.push_back(entry->path());
    for (const fs::path& other : others)
        fs::remove_all(other, ignored);
}

void FilesModule::AddParametersToServerGlobalRequestParameters(remote::RequestVersionCheck& launch) {
    const FilesVersion newest = state.Here().Next.value_or(state.Here().Active);
    launch.contentVersion = newest.Number;
    launch.contentGroup = newest.Group;
}

ContentFolder FilesModule::FolderOf(const FilesVersion& version) const {
    const Configuration& configuration = client.Configuration;
    return {version.BaseDirectory(), engine::Secrets::Get().Of(remote::backend.name),
            configuration.EncryptFiles ? configuration.FilesToEncryptExtensions : std::vector<std::string>()};
}

engine::Task<AsyncResult<>> FilesModule::ProcessServerGlobalResponse(const remote::Launch& answer) {
    if (!answer.info || !answer.info->files || state.IsUpdating)
        co_return AsyncResult<>();
    const struct Updating {
        explicit Updating(bool& flag) : flag(flag) { flag = true; }
        ~Updating() { flag = false; }
        bool& flag;
    } updating(state.IsUpdating);
    const remote::ContentNews news = *answer.info->files;
    FilesVersion newest;
    newest.Number = news.version;
    newest.Group = news.group;
    const ContentFolder folder = FolderOf(newest);
    if (!newest.IsNewerThenVersion(state.Here().Next.value_or(state.Here().Active))) {
        if (co_await engine::InBackground([=] { return folder.ValidateResources(news); }))
            co_return AsyncResult<>();
        // The active version's files were changed on this device, so the shipped ones are used until the download has
        // ended.
        if (newest == state.Here().Active && state.IsRuntimeReplaceAllowed)
            state.Here().Active = FilesVersion();
    }

    const AsyncResult<fs::path> archive = co_await DownloadArchive(news.zip);
    if (!archive.Success())
        co_return AsyncResult<>(archive.ErrorCodeOrDefault(), archive.ErrorMessage());
    if (co_await ProcessReceivedArchive(archive.Result(), folder, news)) {
        state.Here().Next = newest;
        onChanged.Raise();
        if (state.IsRuntimeReplaceAllowed || newest == state.Here().Active)
            UseNextVersion();
    }
    co_return AsyncResult<>();
}

engine::Task<AsyncResult<fs::path>> FilesModule::DownloadArchive(std::string url) const {
    Logger::LogMessage("Start downloading next archive...");
    return engine::Answer<AsyncResult<fs::path>>([url](engine::Done<AsyncResult<fs::path>> done) {
        const auto request = std::make_shared<NetworkFileRequest>(
            "zelk_archive_{0}.tmp", url, [done](const fs::path& file) { done(file); },
            [done](std::int64_t code, const std::string& why) {
                done({code == 0 ? static_cast<std::int64_t>(FailCode::NetworkRequest) : code, why});
            });
        request->RequestTimeout = 60;
        request->Start();
    });
}

engine::Task<bool> FilesModule::ProcessReceivedArchive(fs::path archive, ContentFolder folder,
                                                       remote::ContentNews news) const {
    Logger::LogMessage("Files module start processing received archive...");
    bool isFilled = false;
    try {
        co_await engine::InBackground([=] { folder.Fill(archive, news); });
        isFilled = true;
    } catch (const std::exception&) {
        engine::ReportException("Content " + std::to_string(news.version) + " cannot be used");
    }
    std::error_code ignored;
    fs::remove(archive, ignored);
    co_return isFilled;
}

std::optional<fs::path> FilesModule::GetFilePath(const std::string& fileName) const {
    return client.UseLocalFiles ? std::nullopt : state.GetFilePath(fileName);
}

std::optional<std::string> FilesModule::GetFile(const std::string& fileName) const {
    const std::optional<fs::path> path = GetFilePath(fileName);
    return path ? FolderOf(state.Here().Active).ReadText(*path) : std::nullopt;
}

}  // namespace framework::zelk
