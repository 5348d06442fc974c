// What a tour means on the screen. Each step is looked for anywhere below the one before, and only among what is shown.
//
//     "ConfirmBtn"    "GuildBuildUI/ConfirmBtn"    Saying("确定")    RowOf("Members", 2) / "KickBtn"
//     RowWith("Goods", "体力药水") / Saying("购买")
#pragma once

#include <string>
#include <vector>

namespace eng {
class Node;
}

namespace tours {

class Target {
public:
    Target(const std::string& nameOrPath);
    Target(const char* nameOrPath) : Target(std::string(nameOrPath)) {}

    friend Target operator/(Target above, const Target& below);
    friend Target Saying(const std::string& text);
    friend Target RowOf(Target list, int index);
    friend Target RowWith(Target list, const std::string& text);

    // All that it may mean, those of the topmost form first. Long lists are scrolled to the row that is asked for.
    std::vector<eng::Node*> Find() const;
    std::string Describe() const;

private:
    enum class Kind { Name, Text, Row, RowWith };
    struct Step {
        Kind kind;
        std::string text;
        int index = 0;
    };

    explicit Target(Step step) : m_Steps{std::move(step)} {}
    static std::vector<eng::Node*> Follow(const Step& step, const std::vector<eng::Node*>& from);

    std::vector<Step> m_Steps;
};

Target operator/(Target above, const Target& below);

// A text that contains this one, tags aside. Those that say nothing else come first.
Target Saying(const std::string& text);

// Of a long list, a ListPool, the content of a scroll view, or else the shown children of the node. From 0.
Target RowOf(Target list, int index);
Target RowWith(Target list, const std::string& text);

int CountRows(eng::Node* list);

}  // namespace tours
