// Small helpers that every feature uses.
//
//     m_Hint = ToolKit::DelayCall(1.5f, Bind<&ShopUI::HideHint>(this));
//     ToolKit::StopDelayCall(m_Hint);
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "core/date_time.h"
#include "core/delay_manager.h"
#include "engine/base/math.h"
#include "engine/scene/node.h"

namespace eng {
struct PointerEvent;
}

class ToolKit {
public:
    // Calls fn once after t seconds of game time (or real time), or after -t frames when t is negative, but never
    // before the next frame. The result is the call's id. An ID that is given replaces the call that is pending under
    // it.
    static std::string DelayCall(float t, const DelegateEnums::NoneParam& fn, const std::string& ID = "",
                                 bool realTimeMode = false);
    static std::string DelayCall(float t, const DelegateEnums::DataParam& fn, const eng::Value& data,
                                 const std::string& ID = "", bool realTimeMode = false);
    static void StopDelayCall(const std::string& id);
    static void StopDelayCall(const DelegateEnums::NoneParam& fn);  // all that would call it
    static void StopDelayCall(const DelegateEnums::DataParam& fn);

    // Nodes. Children are placed at the parent's origin, on its layer.
    static eng::Node* AddChildIn(eng::Node* parent);
    static eng::Node* AddChildIn(eng::Node* parent, const eng::Node* asset);  // a copy of it, shown
    static void RemoveAllChild(eng::Node* node);
    static eng::Node* FindChildDeep(eng::Node* parent, std::string_view name);  // direct children first
    template <class T>
    static std::vector<T*> GetComponentsInChildren(eng::Node* node) {
        return node->Below<T>(true);
    }
    template <class T>
    static T* GetComponentInChildren(eng::Node* node) {
        const auto all = GetComponentsInChildren<T>(node);
        return all.empty() ? nullptr : all.front();
    }

    // Calls back when the widget, such as an input field, is chosen and when it is left.
    static void BindUIEvent(eng::Node* widget, eng::Callback<eng::PointerEvent&> uiEvent,
                            eng::Callback<eng::PointerEvent&> uiEventDe);

    // Lets a tip that is shown rise, stay, rise on while it fades, and hide where it was.
    static void ShowToastOfEverything(eng::Node* trans, eng::Vec3 originLocalPos, eng::Vec3 moveUpPos,
                                      float idleDuration = 2);

    static void PlayUISound(int32_t soundId);  // an id of SoundCfg
    static void ClearAllRes();                 // frees what no form shows any more

    // Texts. Names are limited by their width: a Chinese character is as wide as two Latin letters.
    static int GetStringLength(std::string_view text);
    static int GetNoSymbolCharactersLength(std::string_view text);         // without the Latin letters
    static std::string GetStringLastOneCharacters(std::string_view text);  // the last Chinese one
    static std::string GetChineseDigit(int32_t digit);                     // to ten, then Arabic
    static std::string GetStringMD5(std::string text);                     // of its small letters
    static std::string GetColorStringByColor(const eng::Color& color);     // [ff8000ff]

    // Random orders.
    static std::vector<int> GetTotalIndices(int num);
    static std::vector<int> GetRandomIndices(const std::vector<int>& arr);
    static std::vector<int> GetRandomIndicesOfNum(int total, int num);
    static int64_t GetRandomValueBySeed(int64_t seed);  // the next seed

    // Times. The server's seconds are read as the time of China, wherever the device is.
    static DateTime GetTimestampTime(double Timestamp);
    static std::string GetTimeString(int32_t second);    // 01:02:05
    static std::string GetTimeMSString(int32_t second);  // 02:05, whole hours dropped
    static std::string SecondToSF(uint64_t second);      // 1时2分
    static uint64_t SecondToH(uint64_t second) { return second / 3600; }
    static uint64_t SecondToM(uint64_t second) { return second / 60; }

    // Weeks begin on Monday.
    static int GetWeekByCurrentTime(const DateTime& time) { return GetChainDayOfWeek(time.DayOfWeek()) + 1; }
    static int GetChainDayOfWeek(int dayOfWeek) { return (dayOfWeek + 6) % 7; }  // from days that count from Sunday
    static bool IsSameWeek(const DateTime& a, const DateTime& b);

    static bool MemoryCompare(std::string_view b1, std::string_view b2) { return b2.ends_with(b1); }

    // A line into the text file of that name on the device.
    static void WriteFileToPhone(const std::string& str, const std::string& fileName, bool isOverride = true);
};
