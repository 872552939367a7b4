#pragma once

#include "core/scene_transition.h"
#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "interface/open_paper.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class AchievementDataSlot;

// Something that the interface is to show or change as soon as its turn comes. Each ends exactly once,
// whatever becomes of those who carry it out.
class UIRequest : public std::enable_shared_from_this<UIRequest> {
public:
    explicit UIRequest(std::string requestName, std::function<void()> onComplete = {})
        : Id(std::move(requestName)), OnComplete(std::move(onComplete)) {}
    virtual ~UIRequest() = default;

    const std::string Id;
    std::function<void()> OnComplete;
    bool IsDone = false;

    void SetDone();   // without a word to whoever waits for it
    void Complete();  // and tells them

    // What completes the request when it is called, for somebody who takes a while. If they are gone or drop
    // it before, the request is lost, and whoever watches over it completes it.
    std::function<void()> Ending();
    bool IsLost() const { return !IsDone && _promise.expired(); }

private:
    std::weak_ptr<void> _promise;
};

using UIRequests = std::vector<std::shared_ptr<UIRequest>>;

enum class SetButtonMode {
    Additive,  // switches the buttons named
    Override   // shows the buttons named and no others
};

struct UIRequestBool final : UIRequest {
    UIRequestBool(std::string requestName, bool boolParam) : UIRequest(std::move(requestName)), BoolParam(boolParam) {}
    bool BoolParam;
};

struct UIRequestString final : UIRequest {
    UIRequestString(std::string requestName, std::string stringParam, std::function<void()> onComplete = {})
        : UIRequest(std::move(requestName), std::move(onComplete)), StringParam(std::move(stringParam)) {}
    std::string StringParam;
};

struct UIRequestGoToScene final : UIRequest {
    UIRequestGoToScene(std::string requestName, std::string sceneName)
        : UIRequest(std::move(requestName)), SceneName(std::move(sceneName)) {}
    std::string SceneName;
    std::string AskedIn = SceneTransition::CurrentSceneName();  // who has left there goes their own way
};

struct UIRequestGO final : UIRequest {
    UIRequestGO(std::string requestName, SceneObject& goParam) : UIRequest(std::move(requestName)), GOparam(goParam) {}
    Ref<SceneObject> GOparam;  // a tutorial's pattern
};

struct UIRequestPanel final : UIRequest {
    UIRequestPanel(std::string requestName, std::string panelName, bool state, std::function<void()> onComplete = {})
        : UIRequest(std::move(requestName), std::move(onComplete)), PanelName(std::move(panelName)), State(state) {}
    std::string PanelName;  // empty: the one that was shown last
    bool State;             // shown
};

struct UIRequestSetButtons final : UIRequest {
    UIRequestSetButtons(std::string requestName, SetButtonMode mode, bool state, std::vector<std::string> activeButtons)
        : UIRequest(std::move(requestName)), ActiveButtons(std::move(activeButtons)), Mode(mode), State(state) {}
    List<std::string> ActiveButtons;
    SetButtonMode Mode;
    bool State;
};

struct UIRequestVideo final : UIRequest {
    UIRequestVideo(std::string requestName, std::string scriptableObjectKey, bool isNeedFadeOverride, float fadeInTime,
                   float fadeOutTime, std::function<void()> onComplete)
        : UIRequest(std::move(requestName), std::move(onComplete)),
          ScriptableObjectKey(std::move(scriptableObjectKey)),
          IsNeedFadeOverride(isNeedFadeOverride),
          FadeInTime(fadeInTime),
          FadeOutTime(fadeOutTime) {}
    std::string ScriptableObjectKey;  // the film
    bool IsNeedFadeOverride;
    float FadeInTime, FadeOutTime;
};

struct UIRequestBbt final : UIRequest {
    UIRequestBbt(std::string requestName, std::string key, std::string table, bool state, bool isVoiceBbt,
                 std::function<void()> onGone = {}, std::string face = {}, Ref<SceneObject> about = {},
                 int papersBefore = OpenPaper::CountOpened())
        : UIRequest(std::move(requestName)),
          Key(std::move(key)),
          Table(std::move(table)),
          State(state),
          IsVoiceBbt(isVoiceBbt),
          OnGone(std::move(onGone)),
          Face(std::move(face)),
          About(std::move(about)),
          PapersBefore(papersBefore) {}
    std::string Key, Table;  // without a table, wherever the key is found
    bool State, IsVoiceBbt;
    std::function<void()> OnGone;  // the line has been read, or will never be
    std::string Face;              // who says it: "tobias/worried"
    Ref<SceneObject> About;        // what it mustn't cover; else what was pressed
    int PapersBefore;              // a letter opened since then is read first

    bool IsTooLate = false;  // the player has left the place of which it tells
    Subscription Leaving = SceneTransition::OnCovered.Listen([this] { IsTooLate = true; });
};

struct UIRequestAchievementData final : UIRequest {
    UIRequestAchievementData(std::string requestName, std::shared_ptr<const AchievementDataSlot> data)
        : UIRequest(std::move(requestName)), Achievement(std::move(data)) {}
    std::shared_ptr<const AchievementDataSlot> Achievement;
};
