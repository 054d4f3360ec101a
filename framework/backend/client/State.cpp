#include "framework/backend/client/State.h"

#include "engine/phone/Device.h"
#include "framework/backend/client/NativeAdapter.h"

namespace framework::zelk {

State::State()
    : DeviceId(NativeAdapter::DeviceId()),
      DeviceOSVersion(NativeAdapter::DeviceOSVersion()),
      CurrentLocale(NativeAdapter::CurrentLocale()) {
    const engine::DeviceData device = engine::Device::Get().Data();
    AppName = device.product;
    AppId = device.package;
    AppVersion = device.version;
    DeviceModel = device.model;
}

void State::Describe(engine::Archive& archive) {
    if (!archive.Reading())  // only written: the file may come from a backup of another device or version
        archive("model", DeviceModel)("system", DeviceOS)("version", SDKVersion);
    bool notFirstSave = !FirstSave;
    archive("not_first_save", notFirstSave)("use_local_files", LocalFilesNext);
    FirstSave = !notFirstSave;
}

std::string State::ActiveModulesString() const {
    std::string letters;
    for (const std::unique_ptr<Module>& module : Modules)
        if (const ModuleState* state = module->ModuleState(); state && state->isActive)
            letters += module->Abbreviation();
    return letters;
}

}  // namespace framework::zelk
