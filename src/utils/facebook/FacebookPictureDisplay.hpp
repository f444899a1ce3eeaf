// The picture of a user of the social network, or one of the game's own for users who have none. Pictures on
// the web are fetched once a run.
#pragma once

#include <map>
#include <string>

#include "mobile/util/OneInstance.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Texture.hpp"
#include "platform/net/Network.hpp"

namespace utils {

// Keeps the pictures that have been fetched, by the users' ids.
class FacebookCache : public platform::Object, public mobile::OneInstance<FacebookCache> {
public:
    void StorePicture(const std::string& userId, platform::TexturePointer picture) {
        mPictures[userId] = std::move(picture);
    }
    // Null if the picture isn't there.
    platform::TexturePointer FindPicture(const std::string& userId) const {
        const auto picture = mPictures.find(userId);
        return picture == mPictures.end() ? nullptr : picture->second;
    }

private:
    std::map<std::string, platform::TexturePointer> mPictures;
};

class FacebookPictureDisplay : public platform::DisplayContainer {
public:
    static constexpr platform::Point CARD_GAME_PICTURE_SIZE{70, 70};
    static constexpr platform::Point MAP_PICTURE_SIZE{50, 50};
    static constexpr platform::Point LEADERBOARD_POPUP_SIZE{50, 50};
    static constexpr platform::Point STATS_POPUP_SIZE{70, 70};
    // In lists that scroll, a picture is fetched only when it has been there for so many milliseconds.
    static constexpr double LOAD_TIME_PICTURE = 400;

    static constexpr std::string_view NO_USER = "-1";

    // Takes the user's id. Without one, or with `NO_USER`, it shows the picture that stands for nobody.
    FacebookPictureDisplay(std::string userId, platform::Point size, double delay = 0)
        : mUserId(std::move(userId)), mSize(size), mDelay(delay) {}
    ~FacebookPictureDisplay() override;
    // Shows the player's own picture.
    static std::shared_ptr<FacebookPictureDisplay> GenerateOwnProfilePicture(platform::Point size);

protected:
    void OnCreated() override;

private:
    // One of the game's own pictures. Null if there is none of that name.
    platform::TexturePointer FindTexture(const std::string& name) const;
    void Fetch();
    void OnFetched(const platform::HttpResponse& response);
    void OnDecoded(const platform::TexturePointer& picture);
    void Show(const platform::TexturePointer& picture);

    const std::string mUserId;
    const platform::Point mSize;
    const double mDelay;
    std::shared_ptr<platform::NetworkCall> mCall;
};

}  // namespace utils
