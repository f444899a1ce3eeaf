// Duels against friends who play the game too, once a day each. The computer plays their decks.
#pragma once

#include "driftpeak/module/arena/OnlineDuelModule.hpp"
#include "driftpeak/module/duelground/DuelGroundView.hpp"
#include "driftpeak/module/hud/PlayerInfoBar.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::screen::duelground {

class DuelGroundModule : public arena::OnlineDuelModule {
public:
    DuelGroundModule() : OnlineDuelModule(project::ELocalizationName::DUELGROUND, ELayer::HUD) {}

private:
    using FriendPointer = std::shared_ptr<project::FriendData>;

    AssetLists CreateAssetList() const override;
    void CreateContent() override;
    void InitComplete() override;
    void Back() override { mPlayerBar->Back(); }

    void FetchDeck(const FriendPointer& opponent);
    void StartDuel(const FriendPointer& opponent, const std::string& deck);

    std::shared_ptr<PlayerInfoBar> mPlayerBar;
    std::shared_ptr<platform::Timer> mTimer;
};

}  // namespace driftpeak::screen::duelground
