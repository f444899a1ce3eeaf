// How many of a booster's different cards the player has outside of decks: "12/112" on a gauge.
#pragma once

#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "mobile/display/ProgressionSprite.hpp"
#include "platform/text/TextField.hpp"

namespace driftpeak::screen::shop {

std::int32_t CountOwnedCards(const project::EBoosterPackInfo& pack);

class PackGauge : public platform::DisplayContainer {
public:
    struct Look {
        std::string_view back;
        std::string_view fill;
    };
    static constexpr Look SHORT{"shop_gauge_back", "shop_boosterpack_gauge"};
    static constexpr Look LONG{"shop_long_gauge_back", "shop_long_gauge"};

    PackGauge(const project::EBoosterPackInfo& pack, const Look& look) : mPack(pack), mLook(look) {}

    void Show(std::int32_t owned);
    // Shows how many cards the player has now.
    void Update() { Show(CountOwnedCards(mPack)); }
    // Shows how many cards the player has now: the number at once, while the gauge fills slowly.
    void Raise();

    // Read and set by the tween that fills the gauge.
    double Part() const { return mPart; }
    void SetPart(double part);

protected:
    void OnCreated() override;

private:
    void ShowNumber(std::int32_t owned);
    double PartOf(std::int32_t owned) const {
        return static_cast<double>(owned) / static_cast<double>(mPack.cardTemplateIds.size());
    }

    const project::EBoosterPackInfo& mPack;
    const Look& mLook;
    double mPart = 0;
    std::shared_ptr<mobile::ProgressionSprite> mFill;
    std::shared_ptr<platform::TextField> mNumber;
};

}  // namespace driftpeak::screen::shop
