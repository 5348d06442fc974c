/*
 * Fills a full-screen page with sample data for the list, tree, grid and drag controls. InitUI
 * sets everything up once; after that the page changes through callbacks: a kind toggle rebuilds
 * the songs, a click on a cell goes through the shared context to the list's handler, and a
 * dropped card trades places with another. The item classes only draw the data they are handed and
 * their selected state.
 */
#include "debug/gallery_lists_ui.h"

#include <numeric>

#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/msg_center.h"

namespace CUI::View {
namespace {

struct Song {
    std::string name, singer;
    int heat;
};

class GallerySong final : public CustomToggle, public IPoolItem<Song> {
    Widget<Text> m_Name{this, "Name"};
    Widget<Text> m_Singer{this, "Singer"};
    Widget<Text> m_Heat{this, "Heat"};

    // Sets all three texts, so an item bound to another song shows nothing of the earlier one.
    void BindData(const Song& song) override {
        m_Name->SetText(song.name);
        m_Singer->SetText(song.singer);
        m_Heat->SetText(std::to_string(song.heat));
    }
};

class GalleryRank final : public UI_TreeTableItem {
    Widget<Text> m_Label{this, "Label"};
    Widget<Node> m_On{this, "On"};

    void UpdateSelectState() override {
        // Entries that aren't parents are indented by one full-width space.
        m_Label->SetText((data->isParent ? "" : "　") + data->name);
        m_On->SetActive(SelectState());
    }
};

class GalleryTicket final : public VirtualCell<int, CellContext>, public PointerClickHandler {
    Widget<Text> m_Label{this, "Label"};
    Widget<Node> m_On{this, "On"};

    void UpdateContent(const int& number) override {
        m_Label->SetText("第 " + std::to_string(number) + " 张门票");
        // Selection is kept in the context, not in the cell, so a cell that gets another index
        // must compare again whenever its content is updated.
        m_On->SetActive(index == context->SelectedIndex);
    }
    // Only reports the index; what the click does is decided by the handler set in FillStore.
    void OnPointerClick(PointerEvent&) override { context->OnCellClicked(index); }
};

class GalleryThing final : public VirtualCell<int, GridCellContext>, public PointerClickHandler {
    Widget<Text> m_Num{this, "Num"};
    Widget<Node> m_On{this, "On"};

    void UpdateContent(const int& number) override {
        m_Num->SetText(std::to_string(number));
        m_On->SetActive(index == context->SelectedIndex);
    }
    void OnPointerClick(PointerEvent&) override { context->OnCellClicked(index); }
};

class GalleryTickets final : public CommonScrollList<int> {};

class GalleryBag final : public CommonGridView<int> {
    void SetupCellTemplate() override {}
};

// Counts from 1, so the cell at index 0 shows number 1. The last number must not be negative, as
// it is cast to an unsigned size.
std::vector<int> NumbersTo(int last) {
    std::vector<int> numbers(static_cast<size_t>(last));
    std::iota(numbers.begin(), numbers.end(), 1);
    return numbers;
}

}  // namespace
}  // namespace CUI::View

// The cells and lists are registered under eng::Component and eng::CellList, not under the
// templates they derive from.
ENG_CLASS(GalleryListsUI, BaseFullScreen)
ENG_CLASS(GallerySong, CustomToggle)
ENG_CLASS(GalleryRank, UI_TreeTableItem)
ENG_CLASS(GalleryTicket, eng::Component)
ENG_CLASS(GalleryThing, eng::Component)
ENG_CLASS(GalleryTickets, eng::CellList)
ENG_CLASS(GalleryBag, eng::CellList, FIELD(cellsPerRow), FIELD(cellAcross), FIELD(gapAcross))

namespace CUI::View {

void GalleryListsUI::InitUI() {
    m_Back->onClickCustom = [] { UIStackMgr::Instance().PopUIPrevious(UIType::FullScreen); };
    // Set before Create, so that a toggle switched on while the toggles are being made already
    // reaches ShowSongs.
    m_Kinds->E_OnNotifyToggleOn = Bind<&GalleryListsUI::ShowSongs>(this);
    m_Kinds->Create(4, Bind<&GalleryListsUI::NameKind>(this), {}, "Tab");
    // Each click builds the lines again with one more than before.
    m_TalkBtn->onClickCustom = {this, [this] { m_Lines->Create(m_Lines->mNum + 1); }};
    AddFriends();
    AddRanks();
    FillStore();
    for (size_t i = 0; i < m_Cards.Size(); ++i) {
        // Every card knows all three places and starts with its own number as index, which gives
        // each place one card.
        m_Cards[i]->Init({m_Places[0], m_Places[1], m_Places[2]}, static_cast<int>(i));
        m_Cards[i]->OnDragEnd = Bind<&GalleryListsUI::Swap>(this);
    }
}

void GalleryListsUI::NameKind(CustomToggle* kind) {
    // One name for each of the four toggles that InitUI creates; a higher id would read past the
    // end.
    const char* const names[] = {"全部", "新歌", "收藏", "演唱会"};
    kind->Label->SetText(names[kind->ToggleId()]);
    // The last kind can't be entered and answers with a toast instead.
    if (kind->ToggleId() == 3)
        kind->SetEnterState(EnterTriggerState::Disable, [] { MsgCenter::ShowToast("等级不够"); });
}

void GalleryListsUI::ShowSongs(CustomToggle* kind) {
    const std::vector<Song> songs = {{"月光独舞", "温晴", 18462},  {"第一盏灯", "夏弥", 9600},
                                     {"全场合唱", "陆开川", 7420}, {"凌晨三点的便利店", "米粒", 3180},
                                     {"沉着登台", "顾南星", 2950}, {"安可之前", "谢幕乐队", 1640},
                                     {"雨天不打烊", "叶舟", 468}};
    // Each kind leaves out two more songs from the top: kind 0 shows all seven, kind 1 five and
    // kind 2 three.
    m_Songs->Create(songs | std::views::drop(2 * kind->ToggleId()), {}, "GallerySong");
}

void GalleryListsUI::AddFriends() {
    const std::pair<const char*, std::vector<const char*>> groups[] = {
        {"好友", {"阿树", "奶盖", "林小满"}}, {"协会", {"今晚不睡", "打歌少女"}}, {"黑名单", {}}};
    for (const auto& [group, names] : groups) {
        // The group must exist before its names, which refer to it by its text. That text is both
        // key and label here, so texts have to be unique across the tree.
        m_Friends->AddNode("", group, group, false);
        for (const char* name : names)
            m_Friends->AddNode(group, name, name, true);
    }
    m_Friends->SetNodeOpen("好友", true);
}

// The tree is built completely before Init receives it, and an item is shown only after that.
void GalleryListsUI::AddRanks() {
    const auto root = std::make_shared<UI_TreeTableData>();
    auto* people = root->AddChild(true, "个人榜", 0);
    people->AddChild(false, "实力", 1);
    people->AddChild(false, "等级", 2);
    people->AddChild(false, "粉丝", 3);
    root->AddChild(true, "艺人协会榜", 100);
    m_Ranks->Init(root);
    m_Ranks->ShowItem(1);
}

void GalleryListsUI::FillStore() {
    // A clicked ticket is scrolled to the middle, whereas a click in the bag below only moves the
    // selection.
    m_Tickets->OnCellClicked(
        {this, [this](int index) { m_Tickets->ScrollTo(index, 0.2f, Ease::QuadOut, Alignment::Middle); }});
    m_Tickets->UpdateData(NumbersTo(5000));
    m_Bag->OnCellClicked({this, [this](int index) { m_Bag->UpdateSelection(index); }});
    m_Bag->UpdateContents(NumbersTo(500));
}

// Sends the card that occupies the target place to where the dragged one started, so no two cards
// share a place. If the card from place 0 is dropped on 2, the one at 2 goes to 0. If no other
// card is there, nothing moves.
void GalleryListsUI::Swap(int index, Drag2DHandler* card) {
    for (size_t i = 0; i < m_Cards.Size(); ++i) {
        Drag2DHandler* other = m_Cards[i];
        // The dragged card is left out because it may already carry the new index itself.
        if (other == card || other->CurIndex() != index) continue;
        other->SetCurIndex(card->StartIndex);
        other->MoveTo(card->StartPos);
    }
}

}  // namespace CUI::View
