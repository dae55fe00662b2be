#include "PictureCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void BlackListPictureCond::fields(Fields& f) { f("pictureNum", pictureNum); }

void BlackListPictureParam::fields(Fields& f)
{
    f("BlackListPictureCond", BlackListPictureCond)("cardNo", cardNo)("name", name)("sex", sex);
    f("pictureValid", pictureValid)("pictureLen", pictureLen);
}

void CheckFacePictureAbility::fields(Fields& f) { f("pictureNum", pictureNum)("checkStatus", checkStatus); }

} // namespace protocol
