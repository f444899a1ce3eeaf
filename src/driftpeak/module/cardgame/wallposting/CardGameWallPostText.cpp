/*
 * Builds the localization key for a duel's result from two words, then fills the names into the
 * localized text. A result or context without a word gives a null pointer, which ends in no text
 * at all rather than a wrong key.
 */
#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::screen::cardgame {

namespace {

const char* WordFor(EDuelResult result) {
    if (result == EDuelResult::WIN_RESULT) return "WIN";
    return result == EDuelResult::LOSE_RESULT ? "LOSE" : nullptr;
}

const char* WordFor(std::optional<ECardGameContext> context) {
    if (context == ECardGameContext::DUEL_FRIEND_BAR_CONTEXT) return "BAR";
    return context == ECardGameContext::DUEL_FRIEND_STORY_MAP_CONTEXT ? "STORY" : nullptr;
}

}  // namespace

std::optional<std::string> CardGameWallPostText::GetWallPostTextForResult(const DuelData& info,
                                                                          EDuelResult result, bool withName) {
    const char* const resultWord = WordFor(result);
    const char* const contextWord = WordFor(info.cardGameContext);
    if (!resultWord || !contextWord || !info.friendInfo) return std::nullopt;
    // A win in a duel from the story map, with the name, gives POST_WALL_WIN_FRIEND_STORY_NAME.
    const std::string key =
        std::string("POST_WALL_") + resultWord + "_FRIEND_" + contextWord + (withName ? "_NAME" : "");
    // The friend's name is handed over with or without withName; a text without [FFN] just stays
    // as it is.
    return FormatTextToAddPlayerAndFriendName(project::Localize(project::ELocalizationName::CARD_GAME, key),
                                              info.friendInfo->Name);
}

std::string CardGameWallPostText::FormatTextToAddPlayerAndFriendName(
    std::string text, const std::optional<std::string>& friendFirstName) {
    const project::FBUserBO* const user = project::IFacebookManagerMobile::FindOwnUser();
    // If the player's own user isn't found, the localized default name from the MAP texts takes
    // its place.
    boost::replace_first(
        text, "[PFN]",
        user ? user->first_name : project::Localize(project::ELocalizationName::MAP, "default_player_name"));
    if (friendFirstName) boost::replace_first(text, "[FFN]", *friendFirstName);
    return text;
}

}  // namespace driftpeak::screen::cardgame
