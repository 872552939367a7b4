#pragma once

#include "core/kept_objects.h"

#include <boost/describe/class.hpp>

// Components that the whole game reaches as `T::Instance`. An instance that has been destroyed tests as
// absent. Overrides of OnCreated and OnDestroyed call the version here first.

// The newest instance counts.
template <class T>
class StaticInstance : public Component {
    BOOST_DESCRIBE_CLASS(StaticInstance, (Component), (), (), ())
public:
    static inline Ref<T> Instance;

protected:
    void OnCreated() override { Instance = static_cast<T*>(this); }
    void OnDestroyed() override {
        if (Instance == static_cast<T*>(this)) Instance = nullptr;
    }
};

// The first instance counts; later ones stay in their scene, unregistered.
template <class T>
class Singleton : public StaticInstance<T> {
    BOOST_DESCRIBE_CLASS(Singleton, (StaticInstance<T>), (), (), ())
protected:
    void OnCreated() override {
        if (!this->Instance) StaticInstance<T>::OnCreated();
    }
};

// A Singleton whose object outlives scene changes.
template <class T>
class PersistentSingleton : public Singleton<T> {
    BOOST_DESCRIBE_CLASS(PersistentSingleton, (Singleton<T>), (), (), ())
protected:
    void OnCreated() override {
        Singleton<T>::OnCreated();
        DontDestroyOnLoadObjectsHandler::Add(this->Object());
    }
};

// The first instance counts and outlives scene changes; later ones are destroyed with their objects.
template <class T>
class SoleInstance : public StaticInstance<T> {
    BOOST_DESCRIBE_CLASS(SoleInstance, (StaticInstance<T>), (), (), ())
protected:
    void OnCreated() override {
        if (this->Instance) {
            World::Get().Destroy(this->Object());
            return;
        }
        StaticInstance<T>::OnCreated();
        DontDestroyOnLoadObjectsHandler::Add(this->Object());
    }
};
