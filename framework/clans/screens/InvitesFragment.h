#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/marketing/referrals/RewardInformation.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Button;
class Object;
class Text;
}  // namespace engine

namespace framework {
class ReferralsFeature;
class Rows;

class InvitesFragment : public ClanFragment, public HasNews {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::Invites; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    int News() const override;

private:
    std::string LoaderTitle() const override { return TitleText(); }
    engine::Task<> LoadInvitations();
    std::vector<std::string> Friends() const;
    void FillView();
    void FillClanCode();
    void ShareClanCode();

    engine::Ref<engine::Text> linkText, rewardText, clanCodeDescription;
    engine::Ref<engine::Button> linkCodeButton, clanCodeButton;
    engine::Ref<engine::Object> clanCodeContainer, noEventsCap;
    engine::Ref<engine::Object> availableRoot, collectedRoot, uncollectedRoot;
    engine::Ref<Rows> available, collected, uncollected;
    std::shared_ptr<RewardInformation> rewardInformation;
};

}  // namespace framework
