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
    // Whoever waits here doesn't speak yet.
    void ShowUnknown() override;
    // Whoever waits here rules the chapter.
    void ShowCrown() { AddOverlay("maplibrary_crown", 25, -18); }
    // The stars that the player has earned, and those that they haven't yet.
    void ShowStars();

    // Asks the player for the duel or, when they have won it before, which of its challenges they want.
    // Answers with a star, from 1, or 0 for the plain duel, and not at all when they don't want to.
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
    static std::string OpponentName(const DuelData& duel);
    static std::string Speech(const DuelData& duel);

    bool mIsUnknown = false;
};

}  // namespace driftpeak::screen::map
