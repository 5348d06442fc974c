// The nodes of a UITreeView: branches, which open and close, and leaves. A form derives its own and shows the datum:
//
//     class FriendLeaf final : public UITreeNodeLeafRender {
//         void SetData(const Value& value) override;  // calls the base's first
//     };
//     ENG_CLASS(FriendLeaf, UITreeNodeLeafRender)
#pragma once

#include <string>
#include <vector>

#include "engine/base/error.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "ui/framework/names.h"

namespace CUI::UI {

// An entry that is clicked and shows a datum.
class UIItemRender : public Button {
public:
    Value data;

    virtual void SetSelected(bool) {}
    virtual void SetData(const Value& value) { data = value; }
    virtual void ShowEffect() {}

    const Value& GetData() const { return data; }
    template <class T>
    T GetData() const;  // none when there is no datum; one of another type is an error
};

class UITreeNodeRender : public UIItemRender {
public:
    std::string key;
    bool isLeaf = false;
    int depth = 0;  // 0 for the root
    Ref<UITreeNodeRender> parent;
    std::vector<Ref<UITreeNodeRender>> childNodes;
    Ref<Node> childContainer;

    bool IsOpen() const { return m_IsOpen; }
    virtual void SetIsOpen(bool isOpen) { m_IsOpen = isOpen; }

private:
    bool m_IsOpen = false;
};

// With a label for the datum as a text, and something that is shown while it is selected. Any of them may be missing.
class UITreeNodeLeafRender : public UITreeNodeRender {
public:
    Ref<Node> selectObj;
    Ref<TextBase> label;

    void SetData(const Value& value) override;
    void SetSelected(bool isSelected) override;
};

class UITreeNodeTrunkRender : public UITreeNodeLeafRender {
public:
    Ref<Node> openTips;  // shown while it is open
    Ref<Node> closeTips;

    void SetIsOpen(bool isOpen) override;
};

template <class T>
T UIItemRender::GetData() const {
    if (!data.Empty() && !data.Is<T>()) throw Error(Describe() + " shows a datum of another type");
    return data.Get<T>();
}

}  // namespace CUI::UI
