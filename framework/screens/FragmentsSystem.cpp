#include "framework/screens/FragmentsSystem.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Enums.h"
#include "framework/screens/FragmentsController.h"

namespace framework {

void ExternalFragments::Describe(engine::Archive& archive) { archive.Any(customFragments); }

std::string ExternalFragments::GetCustomFragment(const std::string& fragmentKey) const {
    const auto found = customFragments.find(fragmentKey);
    return found == customFragments.end() ? std::string() : found->second;
}

FragmentsSystem::FragmentsSystem(FragmentsController& controller, const CoreFragments& coreFragments)
    : fragmentsController(&controller), coreFragments(coreFragments) {}

engine::Object* FragmentsSystem::Root() const { return fragmentsController->Owner(); }

void FragmentsSystem::Add(Fragment& fragment, Options options) {
    fragment.System = this;
    fragment.Options = std::move(options);
    fragmentsController->AddFragment(fragment);
}

void FragmentsSystem::ShowFragment(CoreFragmentKind kind, Options options) {
    if (const auto found = coreFragments.find(engine::NameOf(kind)); found != coreFragments.end())
        Show(found->second, std::move(options));
}

void FragmentsSystem::ShowCustomFragment(const std::string& fragmentKey,
                                         std::shared_ptr<const CustomFragmentOptions> options) {
    for (const auto& provider : customFragmentProviders)
        if (const std::string name = provider->GetCustomFragment(fragmentKey); !name.empty()) {
            auto& fragment = Show(name, options);
            if (auto* taker = dynamic_cast<IDataInjectingFragment*>(&fragment); taker && options)
                taker->Inject(options->Data);
            return;
        }
}

bool FragmentsSystem::CloseCurrentFragment() { return fragmentsController && fragmentsController->CloseCurrent(); }

void FragmentsSystem::AddCustomFragmentProvider(std::shared_ptr<const ICustomFragmentProvider> provider) {
    if (provider)
        customFragmentProviders.push_back(std::move(provider));
}

void FragmentsSystem::RemoveCustomFragmentProvider(const std::shared_ptr<const ICustomFragmentProvider>& provider) {
    const auto found = std::find(customFragmentProviders.begin(), customFragmentProviders.end(), provider);
    if (found != customFragmentProviders.end())
        customFragmentProviders.erase(found);
}

FragmentsSystemFactory::FragmentsSystemFactory(const CoreFragments& coreFragments,
                                               std::shared_ptr<const ICustomFragmentProvider> coreExternalFragments)
    : coreFragments(coreFragments), coreExternalFragments(std::move(coreExternalFragments)) {}

std::unique_ptr<FragmentsSystem> FragmentsSystemFactory::Create(FragmentsController& controller) const {
    auto system = std::make_unique<FragmentsSystem>(controller, coreFragments);
    system->AddCustomFragmentProvider(coreExternalFragments);
    FragmentsSystemBuilding.Raise(*system);
    return system;
}

}  // namespace framework
