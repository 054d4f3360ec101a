#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {
class Fragment;
class FragmentOptions;
class ScrollButtonControl;

// Manages the fragments of one panel as a stack. Only the top one is visible and can be used.
class FragmentsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void AddFragment(Fragment& fragment);
    void Close(Fragment* fragment);
    bool CloseCurrent();
    void CloseAll();
    void CloseOthers();
    void BackRequest();  // goes one step back within the current fragment, or closes it
    void Ended(Fragment& fragment) { Close(&fragment); }

    int FragmentsCount() const { return static_cast<int>(fragments.size()); }
    Fragment* CurrentFragment() const { return fragments.empty() ? nullptr : fragments.back(); }
    bool Showed() const { return showed; }

    engine::Event<int> FragmentsCountChanged;
    engine::Event<> Closed;  // raised when the last fragment was closed and has faded out

private:
    void Focus();
    void Cover();
    void Hide();
    static void SetOpaqueBackground(const Fragment& fragment);

    std::vector<Fragment*> fragments;
    engine::Ref<ScrollButtonControl> scrollControl;
    bool showed = false;
};

}  // namespace framework
