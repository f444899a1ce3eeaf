// Glows over the cards of the player's hand that can still be laid. Lessons use it.
#pragma once

#include "driftpeak/module/cardgame/feedback/animation/GlowAnimBO.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"

namespace driftpeak::screen::cardgame {

// Lets the glow go round three places in the player's hand and skips those whose card is gone. The
// places are set once, in `OnCreated`; after that, each hand event only replaces the list of
// flags, whose entries must stand in the same order as the places.
class CardGlowAnim : public GlowAnimBO {
public:
    explicit CardGlowAnim(DuelSession& session)
        : GlowAnimBO(session, "cardgametutorials_card_glow_anim", {.delay = 900}) {}

protected:
    void OnCreated() override {
        // Creates the timer that `StartAnim` needs.
        GlowAnimBO::OnCreated();
        constexpr platform::Point OFFSET{-6, -7.5};
        const CardGamePositioner& positioner = mSession.layers->positioner;
        const platform::Point hand = positioner.PositionOf(ECardGameContainer::LOCAL_PLAYER_HAND);
        std::vector<platform::Point> positions;
        for (std::size_t i = 0; i < 3; ++i)
            positions.push_back({hand.x + OFFSET.x, hand.y + OFFSET.y + positioner.HandCardPosition(i).y});
        // Marks all three places as free to glow, which holds until the first event arrives.
        UpdatePosList(std::move(positions));
        mSession.flowEvents->AddEventListener(
            GameFlowEvent::PLAYER_CARDS_IN_HAND_UPDATED,
            {this, [this](const GameFlowEvent& event) {
                 const auto& cards = event.EventData().isCardInHand;
                 UpdateGlowList(std::vector<bool>(cards.begin(), cards.end()));
             }});
    }
};

}  // namespace driftpeak::screen::cardgame
