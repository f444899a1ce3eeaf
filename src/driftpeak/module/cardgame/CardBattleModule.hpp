// The screen on which every duel is played. Opened with a `DuelData`; without one, two decks of its own meet.
#pragma once

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::cardgame {

class CardBattleModule : public mobile::GlintModule {
public:
    CardBattleModule() : GlintModule(project::ELocalizationName::CARD_GAME) {}

    void SetData(const project::ModuleData& data) override;
    void OnDisconnectionEvent() override;
    void Back() override;
    // Null until the duel is created, and once the screen has closed.
    const std::shared_ptr<DuelSession>& Session() const { return mSession; }

    // Loads the pictures that all duels use, so that the first duel opens sooner. They stay for the next
    // ones.
    static void LoadPicturesAhead();

private:
    AssetLists CreateAssetList() const override;
    AssetLists CreateAssetListToUnload() const override;
    void InitQueue() override;
    void LoadPictures();
    void CreateContent() override;
    void InitComplete() override { LaunchUpdate(); }
    void Update(std::uint32_t) override;
    void FlushContent() override;

    DuelData mData;
    std::shared_ptr<DuelSession> mSession;
};

}  // namespace driftpeak::screen::cardgame
