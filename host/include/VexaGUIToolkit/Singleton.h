#pragma once

#include <QPointer>

namespace VexaGUIToolkit
{

/** The one instance of a user-interface service, made on first use. */
template <class T>
class CUiSingleton
{
public:
    static T& Instance()
    {
        static T instance;
        return instance;
    }
};

/** The one instance of a QObject class that may also be taken down and made again: derive T from this. */
template <class T>
class CObjectSingleton
{
public:
    /** The instance; made without a parent when there is none. */
    static T* Instance()
    {
        if (!holder()) holder() = new T;
        return holder();
    }
    static T* CreateInstance() { return Instance(); }

    /** The instance, or null when none lives. */
    static T* Existing() { return holder(); }

    static void DestroyInstance() { delete holder().data(); }

private:
    static QPointer<T>& holder()
    {
        static QPointer<T> instance;
        return instance;
    }
};

} // namespace VexaGUIToolkit
