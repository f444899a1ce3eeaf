// Which picture, icon or object stands for what: templates don't name their files, these tables do.
#pragma once

#include <string>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// What an asset is used for. Ids above 0 are those of the card game, here and below.
enum class Representations : std::int32_t {
    AREA = -4,
    AVATAR = -3,
    ICON = -2,
    WORLD = -1,
    CARD = 1,
    QUEST = 2,
};

// In which surroundings an asset is used.
enum class Contexts : std::int32_t {
    WORLD_EDITOR = -1,
    DEFAULT = 0,
    CARD_GAME = 1,
};

}  // namespace driftpeak::core

template <>
struct common::EnumRow<driftpeak::core::Representations> {
    driftpeak::core::Representations id;
    std::string_view enumName;
    double resourceNameId;
    std::string_view path;     // the folder with the files of this use
    std::string_view linkage;  // the name by which such a file defines its picture
};

template <>
struct common::EnumRow<driftpeak::core::Contexts> {
    driftpeak::core::Contexts id;
    std::string_view enumName;
    std::string_view path;  // a folder within that of the picture's use
};

namespace driftpeak::core {

inline constexpr common::EnumRow<Representations> REPRESENTATIONS[] = {
    ENUM_ROW(Representations, AREA, 1300118348, "asset/area", "ace"),
    ENUM_ROW(Representations, AVATAR, 1298929599, "asset/avatar", "obj"),
    ENUM_ROW(Representations, ICON, 0, "asset/icon", "icon"),
    ENUM_ROW(Representations, WORLD, 0, "asset/world", "obj"),
    ENUM_ROW(Representations, CARD, 0, "asset/cards", "card"),
    ENUM_ROW(Representations, QUEST, 0, "asset/questicons", "icon"),
};
constexpr auto EnumRows(Representations) { return std::span(REPRESENTATIONS); }

inline constexpr common::EnumRow<Contexts> CONTEXTS[] = {
    ENUM_ROW(Contexts, WORLD_EDITOR, "worldeditor"),
    ENUM_ROW(Contexts, DEFAULT, "default"),
    ENUM_ROW(Contexts, CARD_GAME, "cardgame"),
};
constexpr auto EnumRows(Contexts) { return std::span(CONTEXTS); }

enum class AssetTypes : std::int32_t {
    ANIMATION_ASSET = -1,
    GENERIC = 0,
};
inline constexpr common::EnumRow<AssetTypes> ASSET_TYPES[] = {
    ENUM_ROW(AssetTypes, ANIMATION_ASSET, 1306780768),
    ENUM_ROW(AssetTypes, GENERIC, 1306780770),
};
constexpr auto EnumRows(AssetTypes) { return std::span(ASSET_TYPES); }

struct Asset : platform::Record {
    RECORD(Asset)
    std::int32_t id = 0;
    AssetTypes assetTypeId{};
    Representations representationId{};
    Contexts contextId{};
    std::string path;  // the path below these two folders, with the file's extension
};
struct AnimationAsset : Asset {
    RECORD(AnimationAsset)
    bool autoplay = false;
    std::int32_t loopTime = 0;
    double startPosition = platform::UNSET;
};

struct ItemTemplateToAsset : platform::Record {
    RECORD(ItemTemplateToAsset)
    std::int32_t id = 0;
    std::int32_t itemTemplateId = 0;
    std::int32_t assetId = 0;
};
struct AvatarTemplateToAsset : platform::Record {
    RECORD(AvatarTemplateToAsset)
    std::int32_t id = 0;
    std::int32_t avatarTemplateId = 0;
    std::int32_t assetId = 0;
};

void RegisterAssetRecords();

}  // namespace driftpeak::core
