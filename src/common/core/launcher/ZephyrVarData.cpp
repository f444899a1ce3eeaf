/*
 * Fills the launch data by walking tables that pair a parameter's key with a member pointer, so
 * another plain text parameter needs just a field and a row. The session comes as JSON text and is
 * read through a table of its own. A session that can't be read or a missing CDN list is logged,
 * and the start goes on with defaults.
 */
#include "common/core/launcher/ZephyrVarData.hpp"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "platform/Runtime.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/base/Text.hpp"
#include "platform/data/Json.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

namespace {

template <class Record>
struct Parameter {
    const char* key;
    std::string Record::*member;
};

constexpr Parameter<ZephyrVarData> PARAMETERS[] = {
    {"platform", &ZephyrVarData::platform},
    {"playerid", &ZephyrVarData::playerId},
    {"appurl", &ZephyrVarData::appUrl},
    {"version", &ZephyrVarData::version},
    {"locale", &ZephyrVarData::language},
    {"hosturl", &ZephyrVarData::hostUrl},
    {"callurl", &ZephyrVarData::callUrl},
    {"baseurl", &ZephyrVarData::baseUrl},
    {"sessiontoken", &ZephyrVarData::sessionToken},
};

constexpr Parameter<Session> SESSION_PARAMETERS[] = {
    {"user_id", &Session::userId},           {"session_key", &Session::sessionKey},
    {"secret", &Session::secretKey},         {"expires", &Session::expires},
    {"access_token", &Session::accessToken}, {"sig", &Session::signature},
    {"oauth_token", &Session::oauthToken},
};

// Gives an empty session if the text isn't JSON, or if its top level isn't an object.
Session ReadSession(const std::string& text) {
    Session session;
    const auto value = platform::ParseJson(text);
    const auto* const object = value ? value->TryGet<std::shared_ptr<platform::ValueObject>>() : nullptr;
    if (!object) {
        Log::Report("com.ziruvurizor.common.core.launcher.bol.Session::Session",
                    "Failed to parse session information, game will not start properly!", Log::CRITICAL, "",
                    true);
        return session;
    }
    // Set only once the text has proved readable, so a filled `sessionString` tells a good session
    // from a failed one.
    session.sessionString = text;
    // `ToText` also takes values that aren't strings, such as a numeric "user_id". Missing keys
    // leave their fields empty.
    for (const auto& [key, member] : SESSION_PARAMETERS)
        if (const platform::Value* const found = (*object)->Find(key)) session.*member = found->ToText();
    return session;
}

}  // namespace

// The random version is drawn first, and the loop below overwrites it if the page sends "version".
ZephyrVarData::ZephyrVarData(const LaunchParameters& parameters)
    : version(platform::NumberToText(platform::Runtime::Current().random.Next())) {
    // A key that is present but empty still replaces the default: "locale" given as "" leaves the
    // language empty, not "en".
    for (const auto& [key, member] : PARAMETERS)
        if (const auto found = parameters.find(key); found != parameters.end()) this->*member = found->second;
    if (const auto session = parameters.find("session");
        session != parameters.end() && !session->second.empty())
        sessionInfo = ReadSession(session->second);
    if (const auto hosts = parameters.find("cdnlist"); hosts != parameters.end()) {
        // "a~b" gives the two prefixes "a" and "b"; an empty parameter gives one empty prefix.
        boost::split(cdnList, hosts->second, boost::is_any_of("~"));
    } else {
        cdnList = {""};
        Log::Report("com.ziruvurizor.common.core.launcher.bol.ZephyrVarData::Init",
                    "Failed to load CDN list from zephyrvars, static content might not be loaded properly!",
                    Log::WARNING, "", true);
    }
}

}  // namespace common
