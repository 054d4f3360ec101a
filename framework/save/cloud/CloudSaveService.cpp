#include "framework/save/cloud/CloudSaveService.h"

#include "engine/core/InBackground.h"
#include "engine/data/Preferences.h"
#include "framework/save/cloud/GamesServiceCloudSaveProvider.h"

namespace framework {

using engine::Preferences;
using foundation::AsyncResult;

namespace {
constexpr const char* playerIdKey = "plrId";
}

CloudSaveService::CloudSaveService(std::shared_ptr<const SaveCodec> codec)
    : provider(std::make_unique<GamesServiceCloudSaveProvider>()), codec(std::move(codec)) {}
CloudSaveService::~CloudSaveService() = default;

void CloudSaveService::SavePlayerId(const std::string& playerId) {
    Preferences::Get().Set(playerIdKey, playerId);
    Preferences::Get().Flush();
}

std::string CloudSaveService::GetSavedPlayerId() { return Preferences::Get().GetText(playerIdKey); }

engine::Task<AsyncResult<>> CloudSaveService::Save(framework::Save save) {
    SavePlayerId(provider->PlayerId());
    const SaveMetaInfo meta = save.SaveMetaInfoOrFallback().value_or(SaveMetaInfo());
    EncodedSave encoded = co_await engine::InBackground([save, codec = codec] { return codec->EncodeSave(save); });
    co_return co_await provider->Save(std::move(encoded), meta);
}

engine::Task<ISaveService::Loaded> CloudSaveService::Load(SaveLoadOptions options) {
    const AsyncResult<EncodedSave> encoded = co_await provider->Load(options);
    if (!encoded.Success())
        co_return Loaded(encoded.ErrorCodeOrDefault(), encoded.ErrorMessage());
    co_return Loaded(codec->DecodeSave(encoded.Result()));
}

bool CloudSaveService::CanResolve() const {
    const auto* resolver = dynamic_cast<const ISupportsResolution*>(provider.get());
    return resolver && resolver->CanResolve();
}

engine::Task<SaveSelectionType> CloudSaveService::Resolve(std::optional<framework::Save> localSave) {
    auto* resolver = dynamic_cast<ISupportsResolution*>(provider.get());
    co_return resolver ? co_await resolver->Resolve(std::move(localSave)) : SaveSelectionType::None;
}

}  // namespace framework
