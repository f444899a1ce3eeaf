// Long lists of cards that are dragged quickly, from one end to the other: small ones, and those of the shop.
#include <algorithm>

#include "Allocations.hpp"
#include "Row.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/shop/display/BuyCardShopDisplay.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "platform/base/Trace.hpp"
#include "support/GameContent.hpp"
#include "utils/card/ScrollableSmallCard.hpp"

namespace {

using driftpeak::project::CardTemplate;

// The layout of the list and the length computed in Drag both use this gap, so that the two agree.
constexpr double GAP = 4;
// How far the finger moves before each frame, about 33.3. A drag over 1200 thus takes about 36
// frames.
constexpr double STEP = 2000.0 / 60;

struct Figures {
    double longestFrame = 0;  // in milliseconds
    double allocations = 0;   // per frame, on average
};

using MakeEntry = mobile::ScrollerDataPointer (*)(const std::shared_ptr<const CardTemplate>& card);

// Has the shape of MakeEntry, like the function below, so that Drag can measure either kind of
// card in the same way.
mobile::ScrollerDataPointer MakeSmallCard(const std::shared_ptr<const CardTemplate>& card) {
    return std::make_shared<utils::CardScrollerData>(mobile::VisualOf<utils::ScrollableSmallCard>, 130, card);
}
mobile::ScrollerDataPointer MakeCardOnSale(const std::shared_ptr<const CardTemplate>& card) {
    return std::make_shared<driftpeak::screen::shop::BuyCardScrollerData>(card, 0, mobile::Assets());
}

// Puts up to cardCount cards in a list on the stage and pulls it to the left, drag after drag,
// until the finger has covered the length of the list. The inventory must hold at least one card,
// as the size of the first entry is read.
Figures Drag(test::GameContent& game, std::size_t cardCount, MakeEntry makeEntry) {
    std::vector<mobile::ScrollerDataPointer> entries;
    for (const auto& item : common::ManagerA::Require<driftpeak::project::InventoryManagerGame>()
                                .CacheLogic()
                                .GetItemTemplateByItemTypeId(driftpeak::core::ItemTypes::CARD))
        if (entries.size() < cardCount)
            entries.push_back(makeEntry(std::dynamic_pointer_cast<const CardTemplate>(item)));
    const auto list = game.runtime.stage->AddChild(platform::Make<utils::CardScroller>(mobile::ElementLayout{
        .width = 1300, .height = 430, .align = mobile::EElementAlign::LEFT, .gap = GAP}));
    list->SetDataProvider(entries);
    // Runs before anything is measured, so that setting up the list doesn't count as a frame.
    game.screen.Step(500);

    Figures figures;
    int frameCount = 0;
    constexpr double LEFT = 50, RIGHT = 1250;
    const double length = (entries.front()->visualSize + GAP) * static_cast<double>(cardCount);
    // Each round covers 1200. If an entry measures 130, 100 cards make 134 * 100 = 13400, which
    // takes 12 rounds, the last of them reaching past the end.
    for (double way = 0; way < length; way += RIGHT - LEFT) {
        game.runtime.stage->OnTouchBegan(0, {RIGHT, 80});
        for (double x = RIGHT; x > LEFT; x -= STEP, ++frameCount) {
            game.runtime.stage->OnTouchMoved(0, {x, 80});
            // Read after the touch has been handed over, so that the difference counts the
            // allocations of the frame without those of OnTouchMoved.
            const int before = bench::allocationCount;
            // A pixel is read, as the device must draw the frame for that: it would put off several frames,
            // and then draw them all at once.
            const auto frame = [&game] {
                game.screen.Step(test::TestRuntime::FRAME);
                return game.screen.ColorAt({0, 0});
            };
            figures.longestFrame = std::max(figures.longestFrame, bench::TimeOnce(frame) * 1000);
            figures.allocations += bench::allocationCount - before;
        }
        game.runtime.stage->OnTouchEnded(0, {LEFT, 80});
    }
    // Until here this was the sum over the frames of all rounds.
    figures.allocations /= frameCount;
    // The next call uses the same stage, so this list has to go first.
    list->Discard();
    return figures;
}

}  // namespace

int main() {
    platform::SetTraceSink([](std::string_view) {});
    test::GameContent game;
    const Figures some = Drag(game, 100, MakeSmallCard);
    const Figures all = Drag(game, 780, MakeSmallCard);
    bench::Row("List: the longest frame while all cards rush by", all.longestFrame, 16, "ms");
    // A ratio near 1 means that the allocations of a frame don't grow with the length of the list.
    bench::Row("List: allocations of a frame, against a list of 100 cards",
               all.allocations / some.allocations, 1.1);
    // The callback sets this once the shop's assets are there. Waiting for it keeps their loading
    // out of the frames measured below.
    bool isLoaded = false;
    mobile::AssetManagerWrapper::GetInstance().LoadList({mobile::EAssetListDefinition::SHOP},
                                                        [&](bool) { isLoaded = true; });
    game.runtime.RunUntil([&] { return isLoaded; });
    bench::Row("List: the longest frame while all cards of the shop rush by",
               Drag(game, 780, MakeCardOnSale).longestFrame, 16, "ms");
}
