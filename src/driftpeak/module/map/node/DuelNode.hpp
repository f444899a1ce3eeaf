// A node with a duel. Once it is won, it offers harder ones, for a star each.
#pragma once

#include "driftpeak/module/map/node/XMLNode.hpp"
#include "driftpeak/module/map/popup/DuelPopups.hpp"

namespace driftpeak::screen::map {

class DuelNode : public XMLNode {
public:
    DuelNode(std::string name, VisualPointer visual, NodeTypes type = NodeTypes::DUEL)
        : XMLNode(std::move(name), std::move(visual), type) {}

    void SetPropertyList(const Properties& properties) override;
    Names NodeLocked() const override;
    DuelData GetDuelData() const override;
    std::optional<NodeDescription> Describe() const override;
    // Hides who waits here, until the player can reach the node.
    void ShowUnknown() override;
    // Marks the opponent who rules the chapter.
    void ShowCrown() { AddOverlay("maplibrary_crown", 25, -18); }
    // Shows the stars that can be earned here, and which of them the player has.
    void ShowStars();

    // Asks the player whether they want the duel or, if they have won it before, which of its challenges. The
    // handler gets the number of a star, or 0 for the plain duel. It isn't called if the player doesn't want
    // to duel.
    using AcceptedHandler = platform::Callback<void(std::int32_t star)>;
    void OfferDuel(const AcceptedHandler& onAccepted);

protected:
    virtual void CompleteIntro(DuelInfoPopupData&) const {}

private:
    void ShowDuelIntroPopup(const AcceptedHandler& onAccepted);
    void ShowStarDuelPopup(const AcceptedHandler& onAccepted);
    // The node's stars, sorted by their order.
    std::vector<std::shared_ptr<project::StoryNodeStar>> Stars() const;
    std::int32_t CardSeriesLimit() const;
    // Who waits here, as the map tells it. In duels against friends, another character plays.
    std::int32_t Character() const;
    std::string Speech() const;

    bool mIsUnknown = false;
};

}  // namespace driftpeak::screen::map
