#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"

#include <boost/algorithm/string/replace.hpp>

#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::screen::cardgame {

std::string CardGameWallPostText::FormatTextToAddPlayerAndFriendName(
    std::string text, const std::optional<std::string>& friendFirstName) {
    const project::FBUserBO* const user = project::IFacebookManagerMobile::FindOwnUser();
    boost::replace_first(
        text, "[PFN]",
        user ? user->first_name : project::Localize(project::ELocalizationName::MAP, "default_player_name"));
    if (friendFirstName) boost::replace_first(text, "[FFN]", *friendFirstName);
    return text;
}

}  // namespace driftpeak::screen::cardgame
