/*
 * Draws the plate first, then its optional light and sparks, and the two lines of text on top. One
 * text format serves both lines: it is moved down and enlarged for the value after the title has
 * been made. The icon comes last, since its place depends on how wide the value's text turns out.
 */
#include "driftpeak/module/guild/InformationTag.hpp"

#include "driftpeak/module/guild/GuildParts.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;
using project::EScale9Definition;

void InformationTag::OnCreated() {
    constexpr double RIM = 6;
    constexpr double GAP = 6;
    constexpr double ICON = 32;
    DisplayContainer::OnCreated();
    SetTouchable(false);
    const platform::Rectangle plate{0, 0, mSize.x, mSize.y};
    AddChild(Assets().GetScale9Image(mContent.isGolden ? EScale9Definition::GUILD_BG_TEAM_INFO_GOLD01
                                                       : EScale9Definition::GUILD_BG_TEAM_INFO01,
                                     mSize.x, mSize.y));
    if (mContent.hasBacklight) AddBacklight(*this, "guild_backlight", plate);
    if (mContent.hasSparkles) AddSparkles(*this, "guild_sparkle", plate);

    // A plate 62 high leaves 50 inside the rims, so each line gets 25.
    const double half = (mSize.y - 2 * RIM) / 2;
    utils::GlintTextFormat line{.x = RIM,
                                .y = RIM,
                                .width = mSize.x - 2 * RIM,
                                .height = half,
                                .size = 24,
                                .color = mContent.isGolden ? GOLDEN_VALUE : PLAIN_VALUE};
    AddChild(utils::TextFieldFromFormat(line, mContent.title));
    line.y += half;
    line.size = 26;
    const auto icon = mContent.icon.empty() ? nullptr : Assets().GetImage(mContent.icon);
    if (icon) {
        // An icon 64 high is scaled by 0.5. Its width is read after that, to keep enough room for
        // it beside the value.
        icon->SetScale(ICON / icon->Height());
        line.width -= icon->Width() + GAP;
    }
    const auto value = AddChild(utils::TextFieldFromFormat(line, mContent.value));
    if (!icon) return;
    // The bounds count from the field's own corner, hence the added X. The icon thus follows the
    // text itself and not the end of the field.
    const platform::Rectangle text = value->TextBounds();
    AddChild(icon)->SetPosition(value->X() + text.x + text.width + GAP, line.y + (half - icon->Height()) / 2);
}

}  // namespace driftpeak::screen::guild
