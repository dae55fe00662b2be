#include "Leaves.h"

#include "Fields.h"

namespace protocol
{

void RangeLeaf::fields(Fields& f) { f("min", min)("max", max); }
void OptionLeaf::fields(Fields& f) { f("opt", opt); }
void TextLeaf::fields(Fields& f) { f("text", text); }
void OptionAndTextLeaf::fields(Fields& f) { f("opt", opt)("text", text); }

void AttributeRangeLeaf::fields(Fields& f) { f("@min", min)("@max", max); }
void AttributeOptionLeaf::fields(Fields& f) { f("@opt", opt); }

void TolerantRangeLeaf::fields(Fields& f) { f("min", min, OrReadAs("@min"))("max", max, OrReadAs("@max")); }
void TolerantOptionLeaf::fields(Fields& f) { f("opt", opt, OrReadAs("@opt")); }

} // namespace protocol
