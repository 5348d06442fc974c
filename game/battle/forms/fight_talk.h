// A box that types lines over the stage, one after the other, while the first actor waits.
#pragma once

#include "config/rows/battle.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/texts/word_print_effect.h"

class FightTalk : public eng::Component {
public:
    void OnEnable() override;

protected:
    using Line = Velmark::Core::Model::StageDialogueCfg;

    virtual std::vector<const Line*> Lines() const = 0;
    virtual bool ShowSpeaker(const Line&) { return true; }  // false leaves the line out
    virtual void MarkEnded() = 0;

private:
    eng::Widget<eng::Text> m_DialogTxt{this, "m_dialogTxt"};

    void PlayNextLine();
    void Finish();

    WordPrintEffect m_CurDialog;
    std::vector<const Line*> m_DialogsCfgList;
    size_t m_Index = 0;
};

// Between the fighters of a main stage.
class FightPlotPop final : public FightTalk {
    eng::Widget<eng::Text> m_RolenameTxt{this, "m_rolenameTxt"};
    eng::Widget<eng::RawImage> m_RoleImageL{this, "m_roleImageL"};
    eng::Widget<eng::RawImage> m_RoleImageR{this, "m_roleImageR"};

    std::vector<const Line*> Lines() const override;
    bool ShowSpeaker(const Line& line) override;
    void MarkEnded() override;
};

// Before an exhibition. Nobody is shown.
class FightShowPlotPop final : public FightTalk {
    std::vector<const Line*> Lines() const override;
    void MarkEnded() override;
};
