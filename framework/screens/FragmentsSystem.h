#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Object.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentOptions.h"
#include "framework/uikit/Window.h"

namespace engine {
class Archive;
}

namespace framework {
class FragmentsController;

// Knows which template is shown for a key: "menu/BattleHistory" for "battle_history".
class ICustomFragmentProvider {
public:
    virtual ~ICustomFragmentProvider() = default;
    virtual std::string GetCustomFragment(const std::string& fragmentKey) const = 0;  // empty: not one of its own
};

class ExternalFragments : public ICustomFragmentProvider {
public:
    void Describe(engine::Archive& archive);

    std::string GetFragmentWithKey(const std::string& key) const { return GetCustomFragment(key); }
    std::string GetCustomFragment(const std::string& fragmentKey) const override;

private:
    std::map<std::string, std::string> customFragments;
};

// For custom fragments that take the data of their options.
class IDataInjectingFragment {
public:
    virtual ~IDataInjectingFragment() = default;
    virtual void Inject(const std::map<std::string, std::any>& data) = 0;
};

// The framework's own fragments: a template below screens/ for each kind that the game has.
using CoreFragments = std::map<std::string, std::string>;

// Opens fragments on one stack.
class FragmentsSystem {
public:
    using Options = std::shared_ptr<const FragmentOptions>;

    FragmentsSystem(FragmentsController& controller, const CoreFragments& coreFragments);

    // A template below screens/. Set the fragment's fields now: its OnStart sees them.
    template <class T = Fragment>
    T& Show(const std::string& name, Options options = {}) {
        T& fragment = Window::Open<T>(name, Root());
        Add(fragment, std::move(options));
        return fragment;
    }
    void ShowFragment(CoreFragmentKind kind, Options options = {});  // nothing when the game does without it
    void ShowCustomFragment(const std::string& fragmentKey, std::shared_ptr<const CustomFragmentOptions> options = {});
    bool CloseCurrentFragment();

    void AddCustomFragmentProvider(std::shared_ptr<const ICustomFragmentProvider> provider);
    void RemoveCustomFragmentProvider(const std::shared_ptr<const ICustomFragmentProvider>& provider);

private:
    engine::Object* Root() const;
    void Add(Fragment& fragment, Options options);

    const engine::Ref<FragmentsController> fragmentsController;
    const CoreFragments& coreFragments;
    std::vector<std::shared_ptr<const ICustomFragmentProvider>> customFragmentProviders;  // the first that knows it
};

// Makes the system of each panel that holds fragments.
class FragmentsSystemFactory {
public:
    FragmentsSystemFactory(const CoreFragments& coreFragments,
                           std::shared_ptr<const ICustomFragmentProvider> coreExternalFragments);

    std::unique_ptr<FragmentsSystem> Create(FragmentsController& controller) const;

    engine::Event<FragmentsSystem&> FragmentsSystemBuilding;  // for those who bring fragments of their own

private:
    const CoreFragments& coreFragments;
    const std::shared_ptr<const ICustomFragmentProvider> coreExternalFragments;
};

}  // namespace framework
