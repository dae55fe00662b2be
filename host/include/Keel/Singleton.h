#pragma once

namespace Keel
{

/** The one instance of a class, made on first use. */
template <class T>
class CSingleton
{
public:
    static T& Instance()
    {
        static T instance;
        return instance;
    }

    CSingleton(const CSingleton&) = delete;
    CSingleton& operator=(const CSingleton&) = delete;

protected:
    CSingleton() = default;
    ~CSingleton() = default;
};

} // namespace Keel
