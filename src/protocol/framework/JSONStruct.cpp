#include "JSONStruct.h"

#include "Fields.h"

#include <algorithm>

namespace protocol
{

void FoundKeys::add(const char* key)
{
    if (!contains(key)) keys.push_back(key);
}

bool FoundKeys::contains(std::string_view key) const
{
    return std::any_of(keys.begin(), keys.end(),
                       [key](const char* known) { return key.data() == known || key == known; });
}

bool SerializationIgnoreItemFeatures::IsIgnored(const char* key) const
{
    if (!key || !*key || ignoreMode > WriteOnlyListed) return false;
    if (ignoreList.empty()) return ignoreMode == WriteOnlyListed;
    const bool listed = std::find(ignoreList.begin(), ignoreList.end(), key) != ignoreList.end();
    return listed == (ignoreMode == LeaveOutListed);
}

namespace
{

template <class Run>
void read(const cJSON* node, FoundKeys& found, Run fields)
{
    if (!node) return;
    Fields reader(*node, found);
    fields(reader);
}

template <class Run>
cJSON* write(const SerializationIgnoreItemFeatures& ignore, Run fields)
{
    cJSON* object = cJSON_CreateObject();
    if (!object) return nullptr;
    Fields writer(*object, ignore);
    fields(writer);
    return object;
}

} // namespace

// One list of fields serves both directions, so it takes the members by reference; writing does not change them.
#define RUN_FIELDS(Base)                                                                                     \
    void Base::Parse(const cJSON* node)                                                                      \
    {                                                                                                        \
        read(node, foundKeys, [this](Fields& f) { fields(f); });                                             \
    }                                                                                                        \
    cJSON* Base::Build() const                                                                               \
    {                                                                                                        \
        return write(*this, [this](Fields& f) { const_cast<Base*>(this)->fields(f); });                      \
    }

RUN_FIELDS(IInboundData)
RUN_FIELDS(IReturnData)
RUN_FIELDS(ILPCData)

bool IInboundData::Validate(std::string&) const { return true; }

} // namespace protocol
