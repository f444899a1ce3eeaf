/*
 * Prepares a duel for the map: its face, its description, its stars and the popup that offers it.
 * What is shown depends on the node's record, which tells whether the duel is completed and which
 * stars are earned. OfferDuel picks one of two popups, and both report the choice as a star number
 * through the same handler. Subclasses join in through GetDuelData and CompleteIntro.
 */
#include "driftpeak/module/map/node/DuelNode.hpp"

#include <algorithm>

#include "driftpeak/duel/EDuelNodeRulesId.hpp"
#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"
#include "driftpeak/module/map/MapTexts.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/worldmap/Characters.hpp"
#include "scrollingengine2d/main/ScrollingEngine2D.hpp"

namespace driftpeak::screen::map {

using project::ELocalizationName;
using project::IScreens;
using project::Localize;
using project::StarCompletionTypes;

// The base class must take the properties first, as the character is read from them. Nodes for
// friends can have the type DUEL too, so the virtual GetDuelData tells them apart.
void DuelNode::SetPropertyList(const Properties& properties) {
    XMLNode::SetPropertyList(properties);
    // Only plain duels show a face: friends have pictures of their own, and lessons a label in its place.
    if (Type() == NodeTypes::DUEL && !GetDuelData().isFriendDuel)
        AddFace("maplibrary_face" + std::to_string(Character()));
}

// Once the duel is completed, the list is empty and the node locks no others.
XMLNode::Names DuelNode::NodeLocked() const {
    return BDStoryNode()->completed ? Names() : GetNodeNames("nodelocked");
}

DuelData DuelNode::GetDuelData() const {
    DuelData duel = XMLNode::GetDuelData();
    duel.rules = GetList("Rules");
    return duel;
}

void DuelNode::ShowUnknown() {
    AddOverlay("maplibrary_unknown", 0, 0);
    mIsUnknown = true;
}

// Sorts a copy, so the record keeps its own order. Stars with the same starOrder stay in the order
// of the record.
std::vector<std::shared_ptr<project::StoryNodeStar>> DuelNode::Stars() const {
    auto stars = BDStoryNode()->storyStars;
    std::ranges::stable_sort(stars, {}, &project::StoryNodeStar::starOrder);
    return stars;
}

// The first star sits at y = 20, the next at 37, the third at 54. Frame 1 is for an earned star,
// frame 0 for one still open.
void DuelNode::ShowStars() {
    constexpr double STAR_DISTANCE = 17;
    for (double y = 20; const auto& star : Stars()) {
        const auto clip = AddOverlay("maplibrary_duelstar", 2, y);
        clip->SetCurrentFrame(star->completionType == StarCompletionTypes::FULLY_COMPLETED ? 1 : 0);
        y += STAR_DISTANCE;
    }
}

std::optional<NodeDescription> DuelNode::Describe() const {
    NodeDescription description{.name = project::CharacterName(Character()), .energyCost = EnergyCost()};
    // Leaves before the speech, the portrait and the stars are filled in, so that they stay
    // hidden.
    if (mIsUnknown) {
        description.text = "????";
        return description;
    }
    description.text = Speech();
    description.picture = project::PortraitPath(Character());
    // With two of three stars earned, the text is "2/3". It stays unset before the duel is
    // completed, or if the node has no stars.
    const auto stars = Stars();
    if (BDStoryNode()->completed && !stars.empty())
        description.stars = std::to_string(std::ranges::count(stars, StarCompletionTypes::FULLY_COMPLETED,
                                                              &project::StoryNodeStar::completionType)) +
                            "/" + std::to_string(stars.size());
    return description;
}

// The map must give each duel at least one characterid, as front() needs an entry.
std::int32_t DuelNode::Character() const { return GetIntegerList("characterid").front(); }

std::string DuelNode::Speech() const {
    return cardgame::CardGameWallPostText::FormatTextToAddPlayerAndFriendName(
        Localize(ChapterSection(BDStoryNode()->storyMapId), GetList("stringid").front()));
}

std::int32_t DuelNode::CardSeriesLimit() const { return Parent()->CardSeriesLimit(); }

// A completed duel with a single rule still gets the intro, and so can be played again as the
// plain duel.
void DuelNode::OfferDuel(const AcceptedHandler& onAccepted) {
    const bool hasStars = GetList("Rules").size() > 1;  // the first rule is that of the plain duel
    if (BDStoryNode()->completed && hasStars) return ShowStarDuelPopup(onAccepted);
    ShowDuelIntroPopup(onAccepted);
}

void DuelNode::ShowDuelIntroPopup(const AcceptedHandler& onAccepted) {
    const auto intro = std::make_shared<DuelInfoPopupData>();
    intro->characterId = Character();
    intro->characterName = project::CharacterName(intro->characterId);
    intro->text = Speech();
    intro->energyCost = EnergyCost();
    intro->cardSeriesLimitation = CardSeriesLimit();
    // Comes after the defaults, so that a subclass can overwrite them.
    CompleteIntro(*intro);
    IScreens::Current().ShowPopup(intro, {this, [onAccepted](const project::PopupAnswer& answer) {
                                              if (answer.Get<bool>() == true) onAccepted(0);
                                          }});
}

void DuelNode::ShowStarDuelPopup(const AcceptedHandler& onAccepted) {
    const auto data = std::make_shared<DuelStarPopupData>();
    data->cardSeriesLimitation = CardSeriesLimit();
    data->energyCost = EnergyCost();
    const auto stars = Stars();
    for (std::size_t i = 0; const std::int32_t id : GetIntegerList("Rules")) {
        // Counts before an unknown rule is skipped, so the numbers of the others don't shift: if
        // the second of four rules is unknown, the popup offers 0, 2 and 3.
        const std::size_t star = i++;
        const auto* const rule = duel::EDuelNodeRulesId::GetRule(id);
        if (!rule) continue;
        // Star 0 is the plain duel and never counts as earned. Star 1 belongs to stars[0], star 2
        // to stars[1]; a rule beyond the last recorded star counts as not earned.
        const bool isEarned = star > 0 && star <= stars.size() &&
                              stars[star - 1]->completionType == StarCompletionTypes::FULLY_COMPLETED;
        data->duelStars.push_back({.starId = static_cast<std::int32_t>(star),
                                   .title = Localize(ELocalizationName::DUELSTAR, rule->Title()),
                                   .rules = Localize(ELocalizationName::DUELSTAR, rule->Description()),
                                   .isEarned = isEarned});
    }
    IScreens::Current().ShowPopup(data, {this, [onAccepted](const project::PopupAnswer& answer) {
                                             // Tests whether there is an answer, not its value, so
                                             // 0 for the plain duel is passed on as well.
                                             if (const auto star = answer.Get<std::int32_t>())
                                                 onAccepted(*star);
                                         }});
}

}  // namespace driftpeak::screen::map
