// The pictures of the cards, by the cards' template ids. They are loaded when a screen asks for them, and
// kept until it lets them go.
//
//     const auto pictures = platform::Make<CardAssetManager>();
//     pictures->LoadCards(ids, {this, [this] { … pictures->GetCardVisual(id) … }});
//
// `CardPictures()` is the one that screens share.
#pragma once

#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <vector>

#include "mobile/util/OneInstance.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/TextureStore.hpp"

namespace utils {

// The name of the picture's file, without folder and extension. Nothing if the card has no picture.
std::optional<std::string> GetCardPictureName(std::int32_t cardTemplateId);

class CardAssetManager : public platform::Object {
public:
    CardAssetManager() { mStore->KeepSmallerCopies(); }

    // Loads the pictures of cards. The handler is called when all are there or can't be had: before this
    // returns, if there is nothing to load.
    void LoadCards(std::span<const std::int32_t> cardTemplateIds, platform::Callback<void()> onLoaded);
    void RemoveCard(std::int32_t cardTemplateId);
    // Gives up all pictures. Handlers that still wait are called.
    void Clear();

    bool IsLoaded(std::int32_t cardTemplateId) const { return mLoaded.contains(cardTemplateId); }
    // The picture of a card. A chequered square if it isn't there.
    std::shared_ptr<platform::Image> GetCardVisual(std::int32_t cardTemplateId) const;

private:
    struct Request {
        std::set<std::int32_t> missing;
        platform::Callback<void()> onLoaded;
    };
    void OnLoaded(const std::vector<std::int32_t>& cardTemplateIds);

    const std::shared_ptr<platform::TextureStore> mStore = platform::Make<platform::TextureStore>();
    std::set<std::int32_t> mLoading;
    std::set<std::int32_t> mLoaded;
    std::vector<Request> mRequests;
};

class SharedCardAssetManager : public CardAssetManager, public mobile::OneInstance<SharedCardAssetManager> {};
inline CardAssetManager& CardPictures() { return SharedCardAssetManager::GetInstance(); }

}  // namespace utils
