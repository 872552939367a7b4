#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/base/random.h"
#include "engine/drawing/sprite.h"
#include "engine/routines/routine.h"
#include "hidden_objects/framework/ho_task.h"

#include <functional>

class HOControllerBase;
class HODialogWinController;
class HOPagesBase;
class HOSmallNoteController;
class HOStageBase;
class HOZoneComponent;
class ItemPanelController;
class MiniTaskPanelController;
class TaskPanelController;

// What all hidden-object scenes share: it knows which one is played, leads finds and marks to it, owns the
// panels and the win window, and shows how found things leave.
class HOManager final : public Singleton<HOManager>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(HOManager, (Singleton<HOManager>),
                         (FindParticlePrefab, FindTextPrefab, MissclickPrefab, DialogWin, TaskPanel, ItemPanel,
                          MiniTaskPanel),
                         (), ())

public:
    using Callback = std::function<void()>;

    Ref<SceneObject> FindParticlePrefab, FindTextPrefab, MissclickPrefab;
    Ref<HODialogWinController> DialogWin;
    Ref<TaskPanelController> TaskPanel;
    Ref<ItemPanelController> ItemPanel;
    Ref<MiniTaskPanelController> MiniTaskPanel;

    static bool IsComplete();  // there is one, with all its parts

    // ---- what is played now

    static HOControllerBase* CurrentHO();
    static void SetCurrentHO(HOControllerBase* controller);
    static inline Ref<HOSmallNoteController> CurrentOpenedNote;
    static inline Event<> OnCurrentHoChanged, OnCurrentHoClosed;
    static void InvokeOnHoClose();

    static void TaskFound(SceneObject& sender);
    static void MarkExecute(const std::string& markName);
    static void Win();
    static void UpdateInputs();
    static void UpdateLockedTaskIndication();
    static void UpdateCells();  // of what panels show as pictures

    // ---- how found things leave. The thing itself is hidden by the caller, a copy is what is seen.

    static void HideSpriteWithFx(SceneObject& spriteGO, Callback functionEnd = {});
    static void ShowTaskTextWithHide(const SceneObject& spriteGO, const std::string& text);
    static void HideFlightToPanel(SceneObject& spriteGO, const Vec3& targetPosition, Callback functionEnd = {});
    static void BurstInto(const SceneObject& picture, const Asset<Sprite>& shape, float depth);
    static Component& EffectsHost(Component& thing);  // whoever plays on when the thing or its note is put away

    // ---- things of the scene. Input is that of an object and what is active below it; visible or not goes
    // for everything below, and hidden things stay active.

    static void SetInputGameObject(SceneObject* obj, bool isInput);
    static void SetInputImage(SceneObject* obj, bool isInput);  // of its pictures only
    static void SetVisibleGameObject(SceneObject* obj, bool isVisible);
    static void Reveal(SceneObject* obj);  // also if the scene keeps it switched off until then
    static void SetVisibleGameObjectWithoutChild(SceneObject& obj, bool isVisible);
    static void SetVisibleGameObjectByName(const std::string& name, bool isVisible);
    static void SetInputGameObjectByName(const std::string& name, bool isInput);    // of active ones
    static void SetActiveGameObjectByName(const std::string& name, bool isActive);  // likewise
    static void ConvertSpriteRendererToImage(SceneObject& obj);                     // and all that is active below it

    static SceneObject* FindObjectsByName(const std::string& name);  // inactive ones, too
    static SceneObject* FindGameObjectOnSceneByName(const std::string& name, SceneObject* rootForFind = nullptr);
    static SceneObject& FindGameObjectOnSceneByNameOrCreateIfNotFound(const std::string& objectName,
                                                                      const SceneObject* pattern, SceneObject* parent,
                                                                      const Vec3& localPosition,
                                                                      SceneObject* rootForFind = nullptr);
    static SceneObject* FindInSceneOf(const SceneObject& neighbour, const std::string& name);  // likewise

    // ---- tasks and marks

    static HOTask* GetTaskByTaskGameObject(std::vector<HOTask>& taskList, const SceneObject& obj);
    static bool IsGameObjectLockedByMarks(const SceneObject& obj, const std::vector<HOMark>& marks,
                                          const HOStageBase& stage);
    static bool IsMarkLockedByOtherMarks(const HOMark& mark, const std::vector<HOMark>& marks,
                                         const HOStageBase& stage);

    // ---- close-ups and notes that things lie in

    static std::vector<Ref<HOZoneComponent>> AddAndInitAndReturnWithounParentHOZones();
    static std::vector<Ref<HOZoneComponent>> AddAndInitAndReturnWithounParentHOZonesMiniHO(const SceneObject& miniHO);

    // ---- hints: each answer is a group of objects to point at together

    using HintGroups = std::vector<SceneObjects>;
    static SceneObjects GetHintInfo(bool& idResetHint);  // true if the hint is spent with that
    static HintGroups GetListHintGameObjectsForAvailableActionList(const std::vector<HOHintAction>& actions,
                                                                   const HOControllerBase& controller,
                                                                   HOPagesBase* pages);  // that things lie on, if any
    template <class Variant>
    static Variant GetOneHintVariant(const std::vector<Variant>& variants, bool isRandom);
    static SceneObjects GetOneHintVariant(const HintGroups& groups, bool isRandom);  // one in view, if there is any

    void Initialize() override;
    void Unload() override;

private:
    static Routine GoOnAfter(Ref<HOControllerBase> former, Ref<SceneObject> other);
    void TellWhetherPlaying(bool& isPlaying) { isPlaying |= CurrentHO() != nullptr; }
    void SeeWhatHasCome(SceneObject& doneBeside);
    void CloseOpenNote();
    void CloseNoteBeforeLeaving(bool& isClosing);

    Ref<HOControllerBase> _currentHO;
};

template <class Variant>
Variant HOManager::GetOneHintVariant(const std::vector<Variant>& variants, bool isRandom) {
    if (variants.empty()) return {};
    return variants[isRandom ? Random::Get().Range(0, static_cast<int>(variants.size())) : 0];
}
