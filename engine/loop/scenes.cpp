/*
 * Finds scene templates by name, makes their nodes and has them destroyed again. Load hands the
 * template to the AssetLoader, whose callback puts it into m_Coming; Run then makes the nodes
 * through Open, once allowActivation permits. Unload turns to the World right away, but its
 * operation is finished only by the next Run. The caller shares the SceneOperation with the system
 * and learns the outcome from progress and failed.
 */
#include "engine/loop/scenes.h"

#include <strings.h>

#include "engine/assets/bundle.h"
#include "engine/assets/template.h"
#include "engine/base/log.h"
#include "engine/loop/system.h"
#include "engine/scene/world.h"

namespace eng {
namespace {

bool SameName(const std::string& a, const std::string& b) {
    return strcasecmp(a.c_str(), b.c_str()) == 0;
}

bool IsScene(const AssetSource& source) {
    if (source.file.Extension() != ".ui") return false;
    return AssetStore::Instance().templates.Open(source.file).Find(source.file.part)->word == "scene";
}

std::optional<AssetSource> FindScene(const std::string& name) {
    AssetStore& store = AssetStore::Instance();
    // Packaged scenes come first and hide one of the same name in a bundle.
    for (const TemplateEntry* entry : store.templates.AllShared()) {
        if (entry->word == "scene" && SameName(entry->name, name)) return AssetStore::SourceOf(*entry);
    }
    for (const auto& bundle : Bundle::AllOpen()) {
        if (bundle->Destroyed()) continue;
        for (const AssetSource& source : bundle->Content()) {
            // The names are compared first because IsScene opens the template.
            if (SameName(source.Name(), name) && IsScene(source)) return source;
        }
    }
    return {};
}

// Works after the assets, so that a scene is made in the step in which it has arrived.
class SceneSystem final : public System {
public:
    SceneSystem() { s_Instance = this; }
    ~SceneSystem() override { s_Instance = nullptr; }
    static SceneSystem& Instance() { return *s_Instance; }

    std::shared_ptr<SceneOperation> Load(const std::string& name) {
        auto operation = std::make_shared<SceneOperation>();
        const auto source = FindScene(name);
        if (!source) {
            LogError("there is no scene {}", name);
            // A failed operation counts as done, so a routine that awaits it goes on and has to
            // look at failed itself.
            operation->failed = true;
            return operation;
        }
        AssetLoader::Instance().Load({*source}, [this, name, operation](const AssetList& assets) {
            operation->failed = !assets[0];
            if (operation->failed) return;
            operation->progress = 0.9f;
            m_Coming.push_back({name, operation, assets[0]->As<Template>()});
        });
        return operation;
    }

    std::shared_ptr<SceneOperation> Unload(const std::string& name) {
        auto operation = std::make_shared<SceneOperation>();
        // Takes the oldest when a scene is open twice. One that still waits in m_Coming isn't open
        // and can't be unloaded yet.
        const auto found =
            std::find_if(m_Open.begin(), m_Open.end(), [&](const auto& scene) { return SameName(scene.name, name); });
        if (found == m_Open.end()) {
            LogError("the scene {} is not open", name);
            operation->failed = true;
            return operation;
        }
        World::Instance().DestroyScene(found->number);
        m_Open.erase(found);
        m_Going.push_back(operation);
        return operation;
    }

    void Run() override {
        for (const auto& operation : std::exchange(m_Going, {}))
            operation->progress = 1;
        // The list is taken out before the loop, because scenes that allowActivation holds back
        // are put into m_Coming again; they stay at 0.9 and are asked anew in the next Run.
        for (Coming& scene : std::exchange(m_Coming, {})) {
            if (scene.operation->allowActivation) {
                Open(scene);
            } else {
                m_Coming.push_back(std::move(scene));
            }
        }
    }

private:
    struct Coming {
        std::string name;
        std::shared_ptr<SceneOperation> operation;
        std::shared_ptr<Template> content;
    };
    struct OpenScene {
        std::string name;
        uint32_t number;
    };

    void Open(const Coming& scene) {
        World& world = World::Instance();
        // Entered before Make and left there if Make fails, so that Unload can still find the
        // scene and clear away what was made before the error.
        m_Open.push_back({scene.name, ++m_LastNumber});
        const uint32_t present = std::exchange(world.scene, m_LastNumber);
        try {
            scene.content->Make();
            scene.operation->progress = 1;
        } catch (const std::exception& error) {
            LogError("the scene {} can't be made: {}", scene.name, error.what());
            scene.operation->failed = true;
        }
        // Needed after an error too: otherwise roots made later would carry this scene's number
        // and go when it is unloaded.
        world.scene = present;
    }

    static inline SceneSystem* s_Instance = nullptr;

    std::vector<Coming> m_Coming;
    std::vector<OpenScene> m_Open;
    std::vector<std::shared_ptr<SceneOperation>> m_Going;
    uint32_t m_LastNumber = 1;  // the one that new roots belong to
};

}  // namespace

std::unique_ptr<System> MakeScenes(const AppOptions&) {
    return std::make_unique<SceneSystem>();
}

std::shared_ptr<SceneOperation> Scenes::Load(std::string_view name) {
    return SceneSystem::Instance().Load(std::string(name));
}

std::shared_ptr<SceneOperation> Scenes::Unload(std::string_view name) {
    return SceneSystem::Instance().Unload(std::string(name));
}

}  // namespace eng
