#include "framework/backend/client/FilesModule.h"

#include <algorithm>
#include <exception>

#include "engine/base/Error.h"
#include "engine/core/Answer.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "engine/data/Zip.h"
#include "engine/web/RequestKey.h"
#include "framework/backend/FailCode.h"
#include "framework/backend/client/FileCodec.h"
#include "framework/backend/client/Logger.h"
#include "framework/backend/client/State.h"
#include "framework/backend/network/NetworkFileRequest.h"

namespace framework::zelk {

using engine::Files;
using foundation::AsyncResult;
namespace fs = std::filesystem;

namespace {

// The digest that a server sends begins with what it has drawn for it.
bool Fits(const std::string& hash, const std::string& md5) {
    const std::string rand = hash.substr(0, hash.find('-'));
    return hash == engine::ContentKey(rand, engine::Secrets::Get().Of(remote::backend.name), md5);
}

}  // namespace

void FilesModule::DropOtherAppVersions() {
    if (state.currentAppVersion == state.lastAppVersion)
        return;
    std::error_code ignored;
    fs::remove_all(Files::Get().Path(engine::Root::Data, "zelk/files"), ignored);
    state = FilesState();
}

void FilesModule::AddParametersToServerGlobalRequestParameters(remote::CheckVersion& launch) {
    launch.contentVersion = state.ActiveVersion.Number;
    launch.contentGroup = state.ActiveVersion.Group;
}

engine::Task<AsyncResult<>> FilesModule::ProcessServerGlobalResponse(const remote::Launch& answer) {
    if (!answer.info || !answer.info->files || state.IsUpdating)
        co_return AsyncResult<>();
    const remote::ContentNews news = *answer.info->files;
    FilesVersion newest;
    newest.Number = news.version;
    newest.Group = news.group;
    if (!newest.IsNewerThenVersion(state.ActiveVersion)) {
        if (ValidateResources(newest.ResourceDirectory(), news))
            co_return AsyncResult<>();
        if (newest.Number == state.ActiveVersion.Number)
            state.ActiveVersion = FilesVersion();  // somebody has changed it: what was shipped serves until it is back
    }

    Logger::LogMessage("Start downloading next archive...");
    state.IsUpdating = true;
    const AsyncResult<fs::path> archive = co_await DownloadArchive(news.zip);
    AsyncResult<> result(archive.ErrorCodeOrDefault(), archive.ErrorMessage());
    if (archive.Success())
        try {
            ProcessReceivedArchive(archive.Result(), news);
            state.ActiveVersion = newest;
            onChanged.Raise();
        } catch (const std::exception&) {  // no reason to keep anybody from playing with what there is
            engine::ReportException("Content " + std::to_string(newest.Number) + " cannot be used");
        }
    std::error_code ignored;
    if (archive.Success())
        fs::remove(archive.Result(), ignored);
    state.IsUpdating = false;
    co_return result;
}

engine::Task<AsyncResult<fs::path>> FilesModule::DownloadArchive(std::string url) const {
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

void FilesModule::ProcessReceivedArchive(const fs::path& archive, const remote::ContentNews& news) {
    Logger::LogMessage("Files module start processing received archive...");
    if (!Fits(news.hash, engine::Md5OfFile(archive)))
        throw engine::Error("There is difference in hashes. Archive may be corrupted or changed.");
    FilesVersion version;
    version.Number = news.version;
    version.Group = news.group;
    const fs::path fresh = version.BaseDirectory().string() + ".unpacked";
    engine::Unpack(archive, fresh);
    EncryptFiles(fresh / "Resources");
    if (!ValidateResources(fresh / "Resources", news))
        throw engine::Error("The archive lacks files that were announced.");
    fs::remove_all(version.BaseDirectory());
    fs::rename(fresh, version.BaseDirectory());
}

bool FilesModule::ValidateResources(const fs::path& folder, const remote::ContentNews& news) const {
    std::error_code error;
    return fs::is_directory(folder, error) && std::ranges::all_of(news.files, [&](const remote::ContentFile& file) {
               try {
                   Files::CheckName(file.name);
                   const fs::path path = folder / file.name;
                   const std::optional<std::string> bytes =
                       IsEncrypted(path) ? FileCodec::DecodeFileByPath(path) : Files::Get().Read(path);
                   return bytes && Fits(file.hash, engine::Md5(*bytes));
               } catch (const engine::Error& wrong) {
                   Logger::LogMessage(wrong.what());
                   return false;
               }
           });
}

bool FilesModule::IsEncrypted(const fs::path& file) const {
    const std::vector<std::string>& extensions = client.Configuration.FilesToEncryptExtensions;
    return client.Configuration.EncryptFiles &&
           std::ranges::find(extensions, file.extension().string()) != extensions.end();
}

void FilesModule::EncryptFiles(const fs::path& folder) const {
    fs::create_directories(folder);
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && IsEncrypted(entry.path()))
            Files::Replace(entry.path(), FileCodec::Encode(Files::Get().Read(entry.path()).value_or("")), "_crypt");
}

std::optional<fs::path> FilesModule::GetFilePath(const std::string& fileName) const {
    return client.UseLocalFiles ? std::nullopt : state.GetFilePath(fileName);
}

std::optional<std::string> FilesModule::GetFile(const std::string& fileName) const {
    const std::optional<fs::path> path = GetFilePath(fileName);
    if (!path)
        return {};
    return IsEncrypted(*path) ? FileCodec::DecodeFileByPath(*path) : Files::Get().Read(*path);
}

}  // namespace framework::zelk
