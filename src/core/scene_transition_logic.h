#pragma once

#include "engine/base/event.h"
#include "engine/routines/routine.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

class Scene;
class SceneLoading;

// How one scene takes the place of another. SceneTransition asks it to, and tells everybody what it tells.
class ISceneTransitionLogic : public std::enable_shared_from_this<ISceneTransitionLogic> {
public:
    virtual ~ISceneTransitionLogic() = default;

    Event<const std::string&> OnSceneLoadBegun;  // the old scene is about to go
    Event<const std::string&> OnSceneLoaded;     // all is done

    virtual bool HasScene(const std::string& sceneName) const;
    virtual bool IsLoadingInProgress() const = 0;
    virtual bool IsCovered() const { return false; }   // nothing of the scene can be seen or pressed
    virtual std::string CurrentSceneName() const = 0;  // empty before the first change

    // `onFail` is called if the scene can't be opened; the player is where they were then.
    virtual void LoadScene(const std::string& sceneName, std::function<void()> onComplete,
                           std::function<void()> onFail) = 0;
    void Dispose();
};

// Behind the fader, once all that runs in the old scene has come to its end.
class SceneTransitionLogicBehindFader : public ISceneTransitionLogic {
public:
    bool IsLoadingInProgress() const override { return _isLoading; }
    bool IsCovered() const override { return _isCovered; }
    std::string CurrentSceneName() const override { return _currentSceneName; }
    void LoadScene(const std::string& sceneName, std::function<void()> onComplete,
                   std::function<void()> onFail) override;

protected:
    virtual void Prepare(const std::string& /*sceneName*/) {}  // while the fader comes
    virtual Routine Exchange(std::string sceneName) = 0;       // behind it; leaves with Arrive, or the player stays

    void LeaveFormer(const std::string& sceneName);
    void Arrive(const std::string& sceneName, SceneLoading& next);  // or back

private:
    struct Ways {
        std::function<void()> onComplete, onFail;
    };
    Routine Run(std::shared_ptr<ISceneTransitionLogic> self, std::string sceneName, std::shared_ptr<Ways> ways);

    std::string _currentSceneName, _arrivedAt;
    bool _isLoading = false, _isCovered = false;
};

// Builds the next scene in the background from the first moment on.
class SceneTransitionLogicDefaultAsyncPreload final : public SceneTransitionLogicBehindFader {
protected:
    void Prepare(const std::string& sceneName) override;
    Routine Exchange(std::string sceneName) override;

private:
    std::shared_ptr<SceneLoading> _next;
};

// Builds the next scene only after the old one has gone, so that they never need memory for both.
class SceneTransitionLogicDefaultAsync : public SceneTransitionLogicBehindFader {
protected:
    Routine Exchange(std::string sceneName) override;
    virtual std::string KeyOf(const std::string& sceneName) const { return sceneName; }
};

// The same, with scenes in folders of their own, too: the catalogue tells which.
class SceneTransitionLogicCatalog final : public SceneTransitionLogicDefaultAsync {
public:
    SceneTransitionLogicCatalog();
    bool HasScene(const std::string& sceneName) const override;

protected:
    std::string KeyOf(const std::string& sceneName) const override;

private:
    std::map<std::string, std::string> _keys;  // by the names of the scenes
};
