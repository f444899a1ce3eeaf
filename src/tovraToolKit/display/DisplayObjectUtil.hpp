// What is done to whole display trees, or to objects of different branches: stopping clips, taking touches,
// lining objects up, and listing what is there.
#pragma once

#include <cstddef>
#include <string>

#include "platform/display/DisplayContainer.hpp"

namespace tovra::DisplayObjectUtil {

// Stops each clip of the tree, its top included unless told otherwise, at the frame that it shows.
void StopAll(platform::DisplayObject& top, bool stopsTop = true);
// Stops all clips at one frame, counted from 0. Shorter clips stop at their last frame.
void StopAnimRecursive(platform::DisplayObject& top, std::size_t frame = 0);

// Lets an object take the touches of its whole tree: what is in it hears none.
void EnableMouseProperties(platform::DisplayObject& object);

// Where the object's content begins in its parent's space: the corner of its bounds, moved on by the place of
// its first child.
platform::Point GetParentOffset(const platform::DisplayObject& object);

// Move an object to where an edge, or the middle, of another one lies on the stage. No parent of the first
// may be scaled or turned.
void AlignLeft(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset = 0);
void AlignRight(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset = 0);
void AlignTop(platform::DisplayObject& object, const platform::DisplayObject& reference, double offset = 0);
void AlignBottom(platform::DisplayObject& object, const platform::DisplayObject& reference,
                 double offset = 0);
void AlignCenterHorizontal(platform::DisplayObject& object, const platform::DisplayObject& reference);
void AlignCenterVertical(platform::DisplayObject& object, const platform::DisplayObject& reference);

// Texts for people to read, an object a line. The first has the names of all that is in a container, each a
// tab further in than its parent.
std::string TraceDisplayList(const platform::DisplayContainer& container, std::size_t depth = 0);
// These two have class and name, "[Quad gate]". One goes from the object up to the top of its tree, the other
// down into all branches, each a blank further in than its parent.
std::string TraceAncestors(const platform::DisplayObject& object);
std::string TraceDescendants(const platform::DisplayObject& object);

}  // namespace tovra::DisplayObjectUtil
