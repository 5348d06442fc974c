// Turns the lines of one template into its tree.
#pragma once

#include "engine/assets/template_pointers.h"

namespace eng {

// What the lines of a file can name beside component classes.
class TemplateScope {
public:
    virtual const TextLine* FindStyle(std::string_view name) = 0;
    virtual std::shared_ptr<const TemplateTree> FindTemplate(std::string_view name) = 0;

protected:
    ~TemplateScope() = default;
};

class TemplateReader {
public:
    TemplateReader(TemplateTree& tree, TemplateScope& scope) : m_Tree(tree), m_Scope(scope) {}

    void Read(const TextLine& root);

private:
    void AddChild(size_t parent, const TextLine& line);
    void Fill(size_t node, std::span<const TextPart> parts, std::span<const TextLine> lines, size_t firstAsked = 0);
    void Become(size_t node, const TextValue& what);
    bool Has(size_t node, std::string_view type) const;
    void AddComponent(size_t node, const ClassInfo& type, const TextPlace& where);

    void ReadKey(size_t node, size_t firstAsked, const TextPart& part);
    bool ReadField(size_t component, std::string_view name, const TextValue& value);
    void ReadText(size_t node, const TextPart& part);

    TemplateTree& m_Tree;
    TemplateScope& m_Scope;
    TemplatePointers m_Pointers{m_Tree};
    std::vector<const TextLine*> m_Styles;  // those that are being applied
};

}  // namespace eng
