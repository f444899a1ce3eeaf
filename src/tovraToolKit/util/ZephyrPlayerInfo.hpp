// What the game runs in.
#pragma once

namespace tovra {

struct ZephyrPlayerInfo {
    // Whether that is a web page. Only a build for one sets it, before the game starts: then files come from
    // the content hosts, past the browser's stored copies.
    inline static bool isEmbeded = false;
};

}  // namespace tovra
