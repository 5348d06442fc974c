// Tables about texts, forms, unlocks, icons, sounds and numbered parameters.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// A text by number, and where it is shown.
CONFIG_ROW(TextCfg, {
    std::string Open;
    std::string Title;
    std::string Content;
    int ClickAction;  // 1 quits, 2 leads back to the begin screen
    IntList Area;     // 1 marquee, 3 alert, 4 toast
    int Priority;
    std::string Color;
    int Lifetime;
    int PopCD;  // milliseconds
    int BlackList;
});

// What the player reads for an error code of the server.
CONFIG_ROW(ErrorCodeCfg, { std::string Desc; });

// The three currencies of the header bar.
CONFIG_ROW(UIHeaderCfg, {
    Key HeaderId;
    int Currency1 REFERS_TO(ItemsCfg.Id);
    int Currency2 REFERS_TO(ItemsCfg.Id);
    int Currency3 REFERS_TO(ItemsCfg.Id);
    int FormId1 REFERS_TO(UIFormsTableCfg.Id);
    int FormId2 REFERS_TO(UIFormsTableCfg.Id);
    int FormId3 REFERS_TO(UIFormsTableCfg.Id);
    int AddFormId1 REFERS_TO(UIFormsTableCfg.Id);
    int AddFormId2 REFERS_TO(UIFormsTableCfg.Id);
    int AddFormId3 REFERS_TO(UIFormsTableCfg.Id);
});

// A form by the number that links and tasks use; 10001 is the main screen.
CONFIG_ROW(UIFormsTableCfg, {
    std::string Name;
    int SystemID REFERS_TO(SystemOpenCfg.Id);
    int FormType;
    int HelpId REFERS_TO(HelpCfg.Id);
    int SocialMenu;
    int HeaderId REFERS_TO(UIHeaderCfg.Id);
    int BgId;
    int TabId;  // the tab that a link opens
    int Parms1;
});

// Kinds of pop-ups that wait for each other.
CONFIG_ROW(UIPopEventCfg, {
    std::string EventName;
    int FormsID;
    int Priority;
});

// Widgets that appear or unlock with the player's level.
CONFIG_ROW(UIWidgetsTableCfg, {
    Key WidgetId;
    std::string HostForms;
    std::string WidgetPath;  // the widget's name
    int ShowLevel;
    int UnlockLevel;
    std::string UnlockText;
});

// Systems that open with the player's level.
CONFIG_ROW(SystemOpenCfg, {
    Key SystemId;
    std::string Name;
    int Icon;
    int WidgetId REFERS_TO(UIWidgetsTableCfg.Id);
    int Desc;
    int Priority;
    int EffectType;
    int OpenLevel;
    int IsDisplay;  // 0 opens it silently
});

// What a new player starts with.
CONFIG_ROW(PlayerInitCfg, {
    std::string Desc;
    int CardID REFERS_TO(CardCfg.Id);
    int SystemHeadID REFERS_TO(HeadIconCfg.Id);
    int HeadEdgeID;
    int Level;
    int Exp;
    int Cash;
    int Gold;
    int Coin;
    int PlotReviewID REFERS_TO(PlotReviewPartCfg.Id);
});

// A picture by number. Large pictures come from the content server.
CONFIG_ROW(IconsCfg, {
    std::string Atlas;
    std::string Sprite;
    int LargeSizeID REFERS_TO(IconsCfg.Id);
});

// Patterns for random names: which pool gives each part.
CONFIG_ROW(NameRandomSortCfg, {
    std::string Area1;
    std::string Area2;
    std::string Area3;
    std::string Area4;
    std::string Area5;
});

// One entry for each pool of random names.
CONFIG_ROW(NameRandomExtractCfg, {
    std::string FamilyName;
    std::string FirstName1;
    std::string FirstName2;
    std::string Symbol;
    std::string Number;
    std::string English;
});

// Head pictures of players.
CONFIG_ROW(HeadIconCfg, {
    int Sex;  // 1, 2, 3 both, 4 after the others
    int Icon REFERS_TO(IconsCfg.Id);
    int BindCardID REFERS_TO(CardCfg.Id);
});

// Comments that fly over the result of a battle.
CONFIG_ROW(DanmuShowCfg, {
    std::string Content;
    int Type;  // 1 win, 2 loss
});

// Numbered parameters.
CONFIG_ROW(ConfCfg, {
    int Value;
    std::string Name;
});

// Help pages.
CONFIG_ROW(HelpCfg, {
    std::string Desc;
    std::string Tittle;
    std::string Content;
});

// Sounds of the interface.
CONFIG_ROW(SoundCfg, {
    std::string Desc;
    int64_t SoundId;  // the sound event
    std::string SoundName;
});

// Steps of the tutorial, in the order in which they run.
CONFIG_ROW(NewGuideXCfg, {
    std::string Desc;
    int TrunkID;
    int TrunkOverTag;
    int Force;
    int CatVis;
    int CatPos;
    int ArrowPos;  // 1 above, 2 below, 3 left, 4 right; 5 and 6 as 1 and 2, with the text left of the arrow
    std::string PanelName;
    std::string BtnName;
    int PreConditionType;
    int PreConditionParam1;
    std::string PreConditionParam2;
});

// Numbered parameters of the chat.
CONFIG_ROW(ChatConfCfg, {
    int Value;
    std::string Name;
});

// Mails that the server sends by number.
CONFIG_ROW(MailTemplateCfg, {
    Key TemplateID;
    std::string Sender;
    std::string Title;
    std::string Content;
});

// The client does not load the tables below.

CONFIG_ROW(AccountCfg, {
    int GroupID;
    std::string Desc;
    int Card;
    int Level;
    int Hp;
    int Speed;
    int Attack;
    int Defend;
    int Hit;
    int Evade;
    int Crit;
    int Tenacity;
    int StateHit;
    int StateEvade;
    int BaseSkillID;
    int BaseSkillLevel;
    int UltimateSkillID;
    int UltimateSkillLevel;
    int PassiveSkillID;
    int PassiveSkillLevel;
});

CONFIG_ROW(GameSettingCfg, {
    std::string Desc;
    int IntParam;
});

CONFIG_ROW(GiftCodeCfg, {
    std::string Code;
    std::string Desc;
    int DropID;
});

CONFIG_ROW(HolidayCfg, {
    int Year;
    int Month;
    int Day;
    int IsHoliday;
    int IsSpecially;
});

}  // namespace Velmark::Core::Model
