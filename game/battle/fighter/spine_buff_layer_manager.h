// The marks of buffs around the fighters: small figures from data/Android/spinebuff/, each once on a fighter.
#pragma once

#include <map>

#include "engine/scene/node.h"

class SpineBuffLayerManager final : public eng::Component {
public:
    void LoadSpineBuff(const std::string& name, eng::Node* trans, int roleId);  // on the layer of that node
    void RemoveBuff(int roleId, const std::string& removeName);
    void ShowMarks(bool isShow);  // those that are worn now; in a close-up they would cover faces
    void Clear();                 // the wave is over

private:
    struct Mark {
        eng::Lifetime wanted;  // one that is removed while it loads never comes
        eng::Ref<eng::Node> node;
    };

    void SetBuffTrans(eng::Node* buff, int roleId);

    std::map<int, std::map<std::string, Mark>> buffEffectsDic;  // by fighter and name
};
