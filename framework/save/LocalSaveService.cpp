#include "framework/save/LocalSaveService.h"

#include <exception>
#include <functional>
#include <string>

#include "engine/core/InBackground.h"
#include "foundation/Logger.h"

namespace framework {

using foundation::AsyncResult;
namespace Logger = foundation::Logger;

namespace {

constexpr const char* tag = "LocalSaveService";

AsyncResult<> Try(const std::function<void()>& write) {
    try {
        write();
        return {};
    } catch (const std::exception& error) {
        const std::string message = std::string("Save failed: ") + error.what();
        Logger::Warning(tag, message);
        return {-1, message};
    }
}

}  // namespace

LocalSaveService::LocalSaveService(std::shared_ptr<const SaveCodec> codec, const SaveValidator& validator)
    : codec(std::move(codec)), validator(validator), storage(std::make_shared<LocalSaveStorage>()) {}

engine::Task<AsyncResult<>> LocalSaveService::Save(framework::Save save) {
    co_return co_await engine::InBackground(
        [save = std::move(save), codec = codec, storage = storage, order = storage->Order()] {
            return Try([&] { storage->Save(order, codec->EncodeSave(save)); });
        });
}

engine::Task<AsyncResult<>> LocalSaveService::Save(EncodedSave encodedSave) {
    co_return co_await engine::InBackground(
        [save = std::move(encodedSave), storage = storage, order = storage->Order()] {
            return Try([&] { storage->Save(order, save); });
        });
}

AsyncResult<> LocalSaveService::SaveNow(const framework::Save& save) {
    return Try([&] { storage->Save(storage->Order(), codec->EncodeSave(save)); });
}

engine::Task<ISaveService::Loaded> LocalSaveService::Load(SaveLoadOptions) {
    const std::optional<EncodedSave> encoded =
        storage->Load([this](const EncodedSave& bytes) { return validator.Validate(codec->DecodeSave(bytes)); });
    if (!encoded) {
        Logger::Log(tag, "No local save");
        co_return Loaded(-1, "No local save");
    }
    try {
        co_return Loaded(codec->DecodeSave(*encoded));
    } catch (const std::exception& error) {
        const std::string message = std::string("Save load failed: ") + error.what();
        Logger::Warning(tag, message);
        co_return Loaded(-1, message);
    }
}

}  // namespace framework
