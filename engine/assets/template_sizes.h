#pragma once

namespace eng {

class TemplateTree;

// Gives a meaning to the sides that a template leaves open: in a row, column or grid the group gives them, a picture
// has its natural size, and texts and groups take the size of their content.
void SettleSizes(TemplateTree& tree);

}  // namespace eng
