#pragma once

#include "FoundKeys.h"

#include <cstdint>
#include <string>
#include <vector>

struct cJSON;

namespace protocol
{

class Fields;

/** Which keys a message leaves out when it is written. */
struct SerializationIgnoreItemFeatures
{
    enum Mode : std::uint32_t
    {
        LeaveOutListed = 0,
        WriteOnlyListed = 1
    };

    // Assigned by copying only: where a message has several bases, each of them assigns this shared one, and the second
    // would take what the first has emptied.
    SerializationIgnoreItemFeatures() = default;
    SerializationIgnoreItemFeatures(const SerializationIgnoreItemFeatures&) = default;
    SerializationIgnoreItemFeatures(SerializationIgnoreItemFeatures&&) = default;
    SerializationIgnoreItemFeatures& operator=(const SerializationIgnoreItemFeatures&) = default;

    std::uint32_t ignoreMode = LeaveOutListed;
    std::vector<std::string> ignoreList;

    bool IsIgnored(const char* key) const;
};

/** Root of every message: a plain record that reads itself from a JSON object and writes itself into a new one.
 *
 *  A message names each of its keys once, in fields(); Parse and Build both run that one list. Only a message whose
 *  JSON has another shape than an object of fields overrides Parse and Build themselves. */
struct IJSONStruct
{
    FoundKeys foundKeys;

    /** Takes over what the object holds. An absent key leaves its member alone, but empties a list. */
    virtual void Parse(const cJSON* node) = 0;
    /** A new tree with every key that is not ignored; the caller frees it with cJSON_Delete. */
    virtual cJSON* Build() const = 0;

protected:
    IJSONStruct() = default;
    IJSONStruct(const IJSONStruct&) = default;
    /** A message that was moved away still tells what it had found. */
    IJSONStruct(IJSONStruct&& other) noexcept : foundKeys(other.foundKeys) {}
    IJSONStruct& operator=(const IJSONStruct&) = default;
    /** Messages are deleted through their own type or through one of the three bases below. */
    ~IJSONStruct() = default;

    virtual void fields(Fields& f) = 0;
};

/** Lists move their messages as they grow. A class with a destructor has to ask for that. */
#define COPIED_AND_MOVED(Class)                                                                              \
    Class() = default;                                                                                       \
    Class(const Class&) = default;                                                                           \
    Class(Class&&) = default;                                                                                \
    Class& operator=(const Class&) = default;                                                                \
    Class& operator=(Class&&) = default;                                                                     \
    virtual ~Class() = default;

/** Base of requests and of most data records. */
struct IInboundData : virtual SerializationIgnoreItemFeatures, IJSONStruct
{
    COPIED_AND_MOVED(IInboundData)
    void Parse(const cJSON* node) override;
    cJSON* Build() const override;
    virtual const char* GetName() const = 0;
    /** Checks the fields of a request before it is sent; the text tells the first rule that fails. */
    virtual bool Validate(std::string& error) const;
};

/** Base of the records of replies. */
struct IReturnData : virtual SerializationIgnoreItemFeatures, IJSONStruct
{
    COPIED_AND_MOVED(IReturnData)
    void Parse(const cJSON* node) override;
    cJSON* Build() const override;
};

/** Base of the calls between the client framework and its components; the name is the call's method. */
struct ILPCData : virtual SerializationIgnoreItemFeatures, IJSONStruct
{
    COPIED_AND_MOVED(ILPCData)
    void Parse(const cJSON* node) override;
    cJSON* Build() const override;
    virtual const char* GetName() const { return nullptr; }
};

/** What every message class declares, beside its members: its construction and its list of fields. */
#define MESSAGE_FIELDS(Class)                                                                                \
    explicit Class(const cJSON* node = nullptr)                                                              \
    {                                                                                                        \
        if (node) Parse(node);                                                                               \
    }                                                                                                        \
                                                                                                             \
protected:                                                                                                   \
    void fields(::protocol::Fields& f) override;                                                             \
                                                                                                             \
public:

/** The same for a message with a JSON name. */
#define MESSAGE(Class, name)                                                                                 \
    MESSAGE_FIELDS(Class)                                                                                    \
    const char* GetName() const override { return name; }

} // namespace protocol
