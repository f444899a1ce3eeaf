// A round's replay on the screen, at its fullest: cards on all slots, and four clips that cover them.
#include "Allocations.hpp"
#include "Row.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "support/ScreenDuel.hpp"

using namespace driftpeak;
using namespace driftpeak::screen::cardgame;

namespace {

constexpr std::int32_t MONSTER = 92;
constexpr int FRAMES = 18;  // as long as the clips play

}  // namespace

int main() {
    test::ScreenDuel::Deck deck;
    deck.resize(15, MONSTER);
    test::ScreenDuel duel(deck, deck);
    DuelSession& session = *duel.session;
    VisualFeedbackData clips{.visualFeedback = ECardGameVisualFeedback::PLACE_AI_CARDS};
    for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
        const CardList cards = session.duel->Player(side).GameMat().Deck();
        for (int slot = 0; slot < NBR_CARD_SLOTS; ++slot) {
            const CardIndex card = cards[static_cast<std::size_t>(slot)].Index();
            session.cards->PlaceOnMat(card, slot);
            session.cards->ShowCardVisual(card);
            if (side == Side::OPPONENT && slot < 4) clips.cards.push_back({card, slot});
        }
    }

    // The picture is read back, as the device works behind the program's back.
    const auto playClips = [&] {
        session.feedback->PlayEffectVisual(clips, {});
        for (int i = 0; i < FRAMES; ++i) duel.screen.Step(test::TestRuntime::FRAME);
        return duel.screen.ColorAt({0, 0});
    };
    bench::Row("Replay: a frame with 12 cards and four clips", 1000 * bench::Time(playClips) / FRAMES, 6,
               "ms");
    const int first = bench::CountAllocations(playClips);
    for (int i = 0; i < 100; ++i) playClips();
    bench::Row("Replay: allocations of the 100th time, against the first",
               static_cast<double>(bench::CountAllocations(playClips)) / first, 1.01);
}
