// Pictures are drawn for the pixels that they take, which is slow for large ones. Whoever knows what comes next lets
// other threads do it meanwhile: behind a loading screen, or while the step before is shown.
//
//     DrawAhead(stage);                    // all below it, also what is hidden, as large as it stands there
//     DrawAhead(fighter, 2.5f);            // and as large as a close-up shows it
//     DrawAhead(nextBackdrop, m_Backdrop->node);
//
// Nothing depends on it: what isn't ready when it is shown is drawn then.
#pragma once

#include <memory>

namespace eng {

class Node;
class Sprite;
class Texture;

// Sizes are taken at the end of the frame, after the layout. What was drawn stays when the node goes.
void DrawAhead(Node* root, float zoom = 1);

// As an Image or a RawImage on that node would show it.
void DrawAhead(std::shared_ptr<const Sprite> sprite, Node* place);
void DrawAhead(std::shared_ptr<const Texture> texture, Node* place);

// For loading screens that want to stay until all is ready. It ends by itself, at once where nothing is shown.
bool IsDrawingAhead();

}  // namespace eng
