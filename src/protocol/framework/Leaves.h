#pragma once

#include "JSONStruct.h"

namespace protocol
{

// Capability trees end in hundreds of tiny records that tell a range or the accepted options of one setting. They are
// types of their own with a name each, but there are only these few shapes.

struct RangeLeaf : IInboundData
{
    std::int32_t min = 0;
    std::int32_t max = 0;

protected:
    void fields(Fields& f) override;
};

struct OptionLeaf : IInboundData
{
    std::string opt;

protected:
    void fields(Fields& f) override;
};

struct TextLeaf : IInboundData
{
    std::string text;

protected:
    void fields(Fields& f) override;
};

struct OptionAndTextLeaf : OptionLeaf
{
    std::string text;

protected:
    void fields(Fields& f) override;
};

/** With the keys "@min" and "@max". */
struct AttributeRangeLeaf : RangeLeaf
{
protected:
    void fields(Fields& f) override;
};

/** With the key "@opt". */
struct AttributeOptionLeaf : OptionLeaf
{
protected:
    void fields(Fields& f) override;
};

/** Takes "@min" and "@max" where the plain keys are absent. */
struct TolerantRangeLeaf : RangeLeaf
{
protected:
    void fields(Fields& f) override;
};

/** Takes "@opt" where the plain key is absent. */
struct TolerantOptionLeaf : OptionLeaf
{
protected:
    void fields(Fields& f) override;
};

/** One leaf in one line: LEAF(CardType, "cardType", OptionLeaf).
 *  So are other records that share a shape and differ in their names only. */
#define LEAF(Class, name, Shape)                                                                             \
    struct Class : Shape                                                                                     \
    {                                                                                                        \
        explicit Class(const cJSON* node = nullptr)                                                          \
        {                                                                                                    \
            if (node) Parse(node);                                                                           \
        }                                                                                                    \
        const char* GetName() const override { return name; }                                                \
    };

} // namespace protocol
