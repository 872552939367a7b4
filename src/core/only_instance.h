#pragma once

#include "core/singleton.h"

// The first instance counts; later ones are destroyed with their objects.
template <class T>
class OnlyInstance : public StaticInstance<T> {
    BOOST_DESCRIBE_CLASS(OnlyInstance, (StaticInstance<T>), (), (), ())

protected:
    void OnCreated() override {
        if (this->Instance)
            World::Get().Destroy(this->Object());
        else
            StaticInstance<T>::OnCreated();
    }
};
